namespace Devari2D;

/// <summary>Plays one clip at a time. Any number of sources sound together.</summary>
public sealed class GAudioSource(string name) : IDisposable
{
    private IVoice? _voice;
    private bool _disposed;

    public string Name { get; } = name;

    public GAudioClip? Clip { get; set; }

    /// <summary>0 to 1; heard at once.</summary>
    public double Volume
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            if (_voice is not null)
                _voice.Volume = field;
        }
    } = 1;

    /// <summary>Begins again at the end without a gap; read when the clip starts.</summary>
    public bool Loop { get; set; }

    /// <summary>Starts the clip from its beginning.</summary>
    public void Play()
    {
        Stop();
        if (Clip is not null && !_disposed)
            _voice = Engine.Instance.Audio.Play(Name, Clip, Volume, Loop);
    }

    public void Stop()
    {
        _voice?.Dispose();
        _voice = null;
    }

    /// <summary>Stops the clip for good.</summary>
    public void Dispose()
    {
        _disposed = true;
        Stop();
    }
}
