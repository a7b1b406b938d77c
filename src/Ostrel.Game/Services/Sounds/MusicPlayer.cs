using Ostrel.Game.Definitions;

namespace Ostrel.Game.Services;

/// <summary>The theme of the present scene: its music, the sounds heard now and then, and the one that never stops.</summary>
internal sealed class MusicPlayer(double musicVolume, double ambientVolume)
{
    private double _musicVolume = musicVolume;
    private double _ambientVolume = ambientVolume;
    private double _masterVolume;
    private Music? _music;

    /// <summary>The music of the last theme, which is still fading out.</summary>
    private Music? _lastMusic;
    private Ambients? _ambients;
    private PersistentAmbient? _persistentAmbient;

    public void Play(MusicDefinition definition, bool mute)
    {
        _lastMusic?.Dispose();
        _lastMusic = _music;
        _lastMusic?.FadeOut();
        _music = new Music(definition, _musicVolume * _masterVolume, mute);

        StopAmbients();
        if (definition.Ambients.Count > 0)
            _ambients = new Ambients(definition.Ambients, _ambientVolume * _masterVolume, mute);
        if (!string.IsNullOrEmpty(definition.PersistentAmbient))
            _persistentAmbient = new PersistentAmbient(definition.PersistentAmbient, _ambientVolume * _masterVolume, mute);
    }

    public void Stop()
    {
        _lastMusic?.Dispose();
        _music?.Dispose();
        _lastMusic = _music = null;
        StopAmbients();
    }

    public void Mute(bool value)
    {
        if (value)
            _lastMusic?.Dispose();
        _music?.SetMute(value);
        _ambients?.SetMute(value);
        _persistentAmbient?.SetMute(value);
    }

    public void SetMusicVolume(double value)
    {
        _musicVolume = value;
        _music?.SetVolume(_masterVolume * value);
    }

    public void SetAmbientVolume(double value)
    {
        _ambientVolume = value;
        _ambients?.SetVolume(_masterVolume * value);
        _persistentAmbient?.SetVolume(_masterVolume * value);
    }

    public void SetMasterVolume(double value)
    {
        _masterVolume = value;
        SetAmbientVolume(_ambientVolume);
        SetMusicVolume(_musicVolume);
    }

    private void StopAmbients()
    {
        _ambients?.Dispose();
        _persistentAmbient?.Dispose();
        _ambients = null;
        _persistentAmbient = null;
    }
}
