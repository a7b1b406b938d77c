using Devari2D;
using Ostrel.Game.Foundation;

namespace Ostrel.Game.Services;

/// <summary>One effect, from the moment it is asked for until its clip has ended.</summary>
internal sealed class FxSound(string contentName, double volume, Action<FxSound> onDisposed) : IDisposable
{
    private readonly AssetHandle _assetHandle = GameContext.AssetStorage.GetFxSound(contentName);
    private readonly GAudioSource _audioSource = new("fx - " + contentName) { Volume = volume };
    private int _timeout;

    public string ContentName { get; } = contentName;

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
        _timeout = SynchronizedTime.SetTimeout(Dispose, clip.Length * 1000);
    }
}
