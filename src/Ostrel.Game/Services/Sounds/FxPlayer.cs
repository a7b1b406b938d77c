namespace Ostrel.Game.Services;

/// <summary>The effects that sound now.</summary>
internal sealed class FxPlayer(double volume)
{
    private readonly List<FxSound> _fx = [];
    private double _volume = volume;
    private double _masterVolume;

    /// <summary>Two equal sounds that begin together are one, twice as loud: the second is left out.</summary>
    public void Play(string contentName, bool isSingletonSound)
    {
        if (_masterVolume == 0 || _fx.Exists(sound => sound.ContentName == contentName && (isSingletonSound || sound.IsBeginning)))
            return;
        var sound = new FxSound(contentName, _volume * _masterVolume, ended => _fx.Remove(ended));
        _fx.Add(sound);
        sound.Start();
    }

    public void StopAll()
    {
        foreach (var sound in _fx.ToArray())
            sound.Dispose();
    }

    public void SetVolume(double value)
    {
        _volume = value;
        foreach (var sound in _fx)
            sound.SetVolume(_volume * _masterVolume);
    }

    public void SetMasterVolume(double value)
    {
        _masterVolume = value;
        SetVolume(_volume);
    }
}
