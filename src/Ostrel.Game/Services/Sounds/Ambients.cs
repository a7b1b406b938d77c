/*
 * Plays one ambient sound at a time in a circle of timers: Wait sets a random pause,
 * PlayNextAmbient draws an awake sound and asks for its clip, Play sounds it, and OnSoundComplete
 * either repeats it or ends it and waits again. The AmbientTurns are handed in, so what has been
 * heard is remembered beyond this object. Muting breaks the circle, and unmuting begins it anew
 * with a fresh pause.
 */
namespace Ostrel.Game.Services;

/// <summary>Sounds heard now and then: a gull, a bell. One is drawn after the other from those that do not rest.</summary>
internal sealed class Ambients : IDisposable
{
    /// <summary>Seconds before the first sound and between two.</summary>
    private const int MinDelay = 2;
    private const int MaxDelay = 8;

    private readonly IReadOnlyList<AmbientData> _ambients;
    private readonly AmbientTurns _turns;
    private AmbientData _data = null!;
    private AssetHandle? _assetHandle;
    private GAudioSource? _audioSource;
    private double _volume;
    private bool _isMuted;
    private int _timesToPlay;

    public Ambients(IReadOnlyList<AmbientData> ambients, AmbientTurns turns, double volume, bool mute)
    {
        _ambients = ambients;
        _turns = turns;
        _volume = volume;
        _isMuted = mute;
        Wait();
    }

    public void SetVolume(double value)
    {
        _volume = value;
        _audioSource?.Volume = value;
    }

    public void SetMute(bool value)
    {
        if (_isMuted == value)
            return;
        _isMuted = value;
        Dispose();
        Wait();
    }

    /// <summary>
    /// Either timer may be pending, so both are removed. SetMute calls this too and then waits
    /// again, so the object has to stay usable afterwards.
    /// </summary>
    public void Dispose()
    {
        GameContext.SynchronizedTime.RemoveTrigger(OnSoundComplete);
        GameContext.SynchronizedTime.RemoveTrigger(PlayNextAmbient);
        End();
    }

    private void Wait()
    {
        if (!_isMuted)
            GameContext.SynchronizedTime.AddTrigger(PlayNextAmbient, Utils.RandomNumber(MinDelay, MaxDelay));
    }

    private void PlayNextAmbient()
    {
        var awake = _ambients.Where(_turns.IsAwake).ToList();
        if (awake.Count == 0)
        {
            Wait();
            return;
        }
        _data = awake[Utils.RandomNumber(0, awake.Count - 1)];
        // Only awake sounds are drawn, so the upper bound is at least 1. With a RepeatCount of 3
        // and one play noted, LeftOf gives 2.
        _timesToPlay = Utils.RandomNumber(1, _turns.LeftOf(_data));
        _assetHandle = GameContext.AssetStorage.GetFxSound(_data.AmbientName);
        _assetHandle.AddObserver(this, Play, OnSoundComplete);
    }

    private void Play()
    {
        var clip = (GAudioClip)_assetHandle!.Asset!;
        _audioSource?.Dispose();
        _audioSource = new GAudioSource("ambient - " + _data.AmbientName) { Clip = clip, Volume = _volume };
        _audioSource.Play();
        _timesToPlay--;
        _turns.Note(_data, clip.Length);
        GameContext.SynchronizedTime.AddTrigger(OnSoundComplete, clip.Length + FxSound.Grace);
    }

    private void OnSoundComplete()
    {
        // When a clip did not load there is no source, because End cleared the last one: nothing
        // is repeated, whatever number was drawn.
        if (_timesToPlay > 0 && _audioSource is not null)
        {
            Play();
            return;
        }
        End();
        Wait();
    }

    private void End()
    {
        _audioSource?.Dispose();
        _audioSource = null;
        _assetHandle?.RemoveObserver(this);
        _assetHandle = null;
    }
}
