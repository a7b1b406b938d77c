namespace Ostrel.Game.Services;

/// <summary>The music of a theme: a tune fades in, holds and fades out, and after a rest the next one begins.</summary>
internal sealed class Music : IDisposable
{
    /// <summary>No music begins or ends at once, whatever its definition says.</summary>
    private const int ShortestFade = 1;

    private readonly MusicDefinition _definition;
    private readonly Func<MusicDefinition, string> _nextTuneOf;
    private readonly GAudioSource _audioSource;
    private AssetHandle? _assetHandle;
    private double _volume;
    private bool _isMuted;
    private GTweenStep? _tween;

    public Music(MusicDefinition definition, Func<MusicDefinition, string> nextTuneOf, double volume, bool mute)
    {
        _definition = definition;
        _nextTuneOf = nextTuneOf;
        _volume = volume;
        _isMuted = mute;
        _audioSource = new GAudioSource("music - " + definition.Name);
        Begin();
    }

    /// <summary>What the fades leave of the volume, from 0 to 1.</summary>
    private double VolumeRatio
    {
        get;
        set
        {
            field = value;
            _audioSource.Volume = _volume * value;
        }
    }

    public void SetVolume(double value)
    {
        _volume = value;
        _audioSource.Volume = _volume * VolumeRatio;
    }

    /// <summary>Music that was muted goes on with the next tune, as loud as it was.</summary>
    public void SetMute(bool value)
    {
        if (_isMuted == value)
            return;
        _isMuted = value;
        Halt();
        _audioSource.Stop();
        Begin();
    }

    /// <summary>Ends softly, while the next theme already begins.</summary>
    public void FadeOut(Action onEnd)
    {
        Halt();
        _tween = Fade(GTween.Create(this), 0, _definition.FadeOutLength).OnComplete(() =>
        {
            Dispose();
            onEnd();
        });
    }

    public void Dispose()
    {
        Halt();
        _audioSource.Dispose();
    }

    private static GTweenStep Fade(GTweenStep step, double to, double seconds) =>
        step.Prop<Music>(static music => music.VolumeRatio, static (music, value) => music.VolumeRatio = value, to, seconds);

    private void Begin()
    {
        if (_isMuted)
            return;
        _assetHandle = GameContext.AssetStorage.GetMusicSound(_nextTuneOf(_definition));
        _assetHandle.AddObserver(this, Play, Rest);
    }

    private void Play()
    {
        var clip = (GAudioClip)_assetHandle!.Asset!;
        _audioSource.Volume = _volume * VolumeRatio;
        _audioSource.Clip = clip;
        _audioSource.Play();
        var hold = clip.Length * Utils.RandomNumber(_definition.LoopsMinCount, _definition.LoopsMaxCount);
        _tween = Fade(GTween.Create(this), 1, Math.Max(ShortestFade, _definition.FadeInLength)).Delay(hold);
        Fade(_tween, 0, Math.Max(ShortestFade, _definition.FadeOutLength)).OnComplete(Rest);
    }

    private void Rest()
    {
        _assetHandle!.RemoveObserver(this);
        GameContext.SynchronizedTime.AddTrigger(Begin, Utils.RandomNumber(_definition.SilenceMinLength, _definition.SilenceMaxLength));
    }

    private void Halt()
    {
        GTween.Abort(_tween);
        _assetHandle?.RemoveObserver(this);
        GameContext.SynchronizedTime.RemoveTrigger(Begin);
    }
}
