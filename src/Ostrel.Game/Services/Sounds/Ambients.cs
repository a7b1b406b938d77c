using Devari2D;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;

namespace Ostrel.Game.Services;

/// <summary>Sounds heard now and then: a gull, a bell. One is drawn after the other, and each rests after it was heard often enough.</summary>
internal sealed class Ambients : IDisposable
{
    /// <summary>Seconds between two sounds.</summary>
    private const int MinDelay = 2;
    private const int MaxDelay = 8;

    /// <summary>After so many draws without a sound that is not resting, the last one is heard all the same.</summary>
    private const int MostDraws = 100;

    private readonly IReadOnlyList<AmbientData> _ambients;
    private AmbientData _data = null!;
    private AssetHandle? _assetHandle;
    private GAudioSource? _audioSource;
    private double _volume;
    private bool _isMuted;
    private int _timesToPlay;

    public Ambients(IReadOnlyList<AmbientData> ambients, double volume, bool mute)
    {
        _ambients = ambients;
        _volume = volume;
        _isMuted = mute;
        PlayNextAmbient();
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
        Halt();
        Play();
    }

    public void Dispose()
    {
        Halt();
        _assetHandle?.RemoveObserver(this);
        _assetHandle = null;
    }

    private void PlayNextAmbient()
    {
        Draw();
        var last = _assetHandle;
        _assetHandle = GameContext.AssetStorage.GetFxSound(_data.AmbientName ?? "");
        if (last != _assetHandle)
            last?.RemoveObserver(this);
        _assetHandle.AddObserver(this, Play, Dispose);
    }

    private void Draw()
    {
        for (var draw = 0; draw < MostDraws; draw++)
        {
            _data = _ambients[Utils.RandomNumber(0, _ambients.Count - 1)];
            if (_data.TimesPlayed >= _data.RepeatCount)
            {
                if (SynchronizedTime.LocalTime < _data.LastTimePlayed + _data.Delay)
                    continue;
                _data.TimesPlayed = 0;
            }
            if (_data.RepeatCount <= 0)
                continue;
            _timesToPlay = Utils.RandomNumber(1, _data.RepeatCount - _data.TimesPlayed);
            _data.TimesPlayed += _timesToPlay;
            return;
        }
    }

    private void Play()
    {
        if (_isMuted || _assetHandle?.Asset is not GAudioClip clip)
            return;
        _audioSource?.Dispose();
        _audioSource = new GAudioSource("ambient - " + _data.AmbientName) { Clip = clip, Volume = _volume };
        _audioSource.Play();
        _timesToPlay--;
        GameContext.SynchronizedTime.AddTrigger(OnSoundComplete, clip.Length);
    }

    private void OnSoundComplete()
    {
        if (_timesToPlay > 0)
        {
            Play();
            return;
        }
        _data.LastTimePlayed = SynchronizedTime.LocalTime;
        GameContext.SynchronizedTime.AddTrigger(PlayNextAmbient, Utils.RandomNumber(MinDelay, MaxDelay));
    }

    private void Halt()
    {
        GameContext.SynchronizedTime.RemoveTrigger(OnSoundComplete);
        GameContext.SynchronizedTime.RemoveTrigger(PlayNextAmbient);
        _audioSource?.Dispose();
        _audioSource = null;
    }
}
