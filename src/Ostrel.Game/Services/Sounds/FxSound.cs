namespace Ostrel.Game.Services;

/// <summary>One effect, from the moment it is asked for until its clip has ended.</summary>
internal sealed class FxSound(string contentName, double volume, Action<FxSound> onDisposed) : IDisposable
{
    /// <summary>Seconds by which a busy machine may begin a sound late. It ends by itself, so nobody hears whether it is freed later.</summary>
    public const double Grace = 0.5;

    /// <summary>Milliseconds in which an equal sound would not be heard as a second one.</summary>
    private const int Beginning = 50;

    private readonly AssetHandle _assetHandle = GameContext.AssetStorage.GetFxSound(contentName);
    private readonly GAudioSource _audioSource = new("fx - " + contentName) { Volume = volume };
    private int _timeout;
    private double _startTime = double.MaxValue;

    public string ContentName { get; } = contentName;

    public bool IsBeginning => SynchronizedTime.LocalTime < _startTime + Beginning;

    public void Start() => _assetHandle.AddObserver(this, OnSoundLoaded, Dispose);

    public void SetVolume(double value) => _audioSource.Volume = value;

    public void Dispose()
    {
        SynchronizedTime.ClearTimeout(_timeout);
        _audioSource.Dispose();
        _assetHandle.RemoveObserver(this);
        onDisposed(this);
    }

    private void OnSoundLoaded()
    {
        var clip = (GAudioClip)_assetHandle.Asset!;
        _audioSource.Clip = clip;
        _audioSource.Play();
        _startTime = SynchronizedTime.LocalTime;
        _timeout = SynchronizedTime.SetTimeout(Dispose, (clip.Length + Grace) * 1000);
    }
}
