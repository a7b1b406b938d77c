/*
 * Loops one sound from the moment its clip has loaded until it is disposed. Both the load and
 * SetMute lead to Play, which starts the sound only if the clip is there and nothing is muted, so
 * the two may come in either order.
 */
namespace Ostrel.Game.Services;

/// <summary>The sound under a theme, which never stops.</summary>
internal sealed class PersistentAmbient : IDisposable
{
    private readonly AssetHandle _assetHandle;
    private readonly GAudioSource _audioSource;
    private bool _isMuted;

    public PersistentAmbient(string name, double volume, bool mute)
    {
        _isMuted = mute;
        _audioSource = new GAudioSource("persistent ambient - " + name) { Volume = volume, Loop = true };
        _assetHandle = GameContext.AssetStorage.GetPersistentAmbient(name);
        _assetHandle.AddObserver(this, Play, Dispose);
    }

    public void SetVolume(double value) => _audioSource.Volume = value;

    public void SetMute(bool value)
    {
        if (_isMuted == value)
            return;
        _isMuted = value;
        _audioSource.Stop();
        Play();
    }

    public void Dispose()
    {
        _audioSource.Dispose();
        _assetHandle.RemoveObserver(this);
    }

    private void Play()
    {
        // A clip that arrives while muted stays silent until SetMute calls this again; unmuting
        // before it arrives leaves the start to the observer.
        if (_isMuted || _assetHandle.Asset is not GAudioClip clip)
            return;
        _audioSource.Clip = clip;
        _audioSource.Play();
    }
}
