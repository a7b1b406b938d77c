namespace Ostrel.Game.Services;

/// <summary>The theme of the present scene: its music, the sounds heard now and then, and the one that never stops.</summary>
internal sealed class MusicPlayer(double volume)
{
    /// <summary>The music of the last themes, which ends by itself.</summary>
    private readonly List<Music> _fading = [];
    private readonly Dictionary<int, int> _tunes = [];
    private readonly AmbientTurns _ambientTurns = new();
    private double _volume = volume;
    private double _masterVolume;
    private Music? _music;
    private Ambients? _ambients;
    private PersistentAmbient? _persistentAmbient;

    public void Play(MusicDefinition definition, bool mute)
    {
        if (_music is { } last)
        {
            _fading.Add(last);
            last.FadeOut(onEnd: () => _fading.Remove(last));
        }
        StopAmbients();
        var volume = _volume * _masterVolume;
        _music = definition.MusicNames.Count > 0 ? new Music(definition, NextTuneOf, volume, mute) : null;
        _ambients = new Ambients(definition.Ambients, _ambientTurns, volume, mute);
        if (!string.IsNullOrEmpty(definition.PersistentAmbient))
            _persistentAmbient = new PersistentAmbient(definition.PersistentAmbient, volume, mute);
    }

    public void Stop()
    {
        StopFading();
        _music?.Dispose();
        _music = null;
        StopAmbients();
    }

    public void Mute(bool value)
    {
        if (value)
            StopFading();
        _music?.SetMute(value);
        _ambients?.SetMute(value);
        _persistentAmbient?.SetMute(value);
    }

    public void SetVolume(double value)
    {
        _volume = value;
        var volume = _masterVolume * value;
        _music?.SetVolume(volume);
        _ambients?.SetVolume(volume);
        _persistentAmbient?.SetVolume(volume);
    }

    public void SetMasterVolume(double value)
    {
        _masterVolume = value;
        SetVolume(_volume);
    }

    /// <summary>The tunes of a theme take turns, so that a player who comes and goes hears all of them. Each day may begin with any.</summary>
    private string NextTuneOf(MusicDefinition theme)
    {
        var count = theme.MusicNames.Count;
        var next = _tunes.TryGetValue(theme.DefId, out var last) ? (last + 1) % count : Utils.RandomNumber(0, count - 1);
        _tunes[theme.DefId] = next;
        return theme.MusicNames[next];
    }

    public void StopFading()
    {
        foreach (var music in _fading)
            music.Dispose();
        _fading.Clear();
    }

    private void StopAmbients()
    {
        _ambients?.Dispose();
        _persistentAmbient?.Dispose();
        _ambients = null;
        _persistentAmbient = null;
    }
}
