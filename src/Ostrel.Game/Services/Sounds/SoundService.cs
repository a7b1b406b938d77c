namespace Ostrel.Game.Services;

/// <summary>All that is heard: effects by their names and themes by their definitions, as loud as the player likes it.</summary>
public sealed class SoundService : IDisposable
{
    private readonly GameSettingsModel _gameSettings;
    private readonly EventMap _eventMap = new();
    private readonly FxPlayer _fxPlayer;
    private readonly MusicPlayer _musicPlayer;
    private int _askedFor;

    /// <summary>Silent until <see cref="SetVolume"/> is called, so that nothing sounds behind the loading page.</summary>
    public SoundService(GameSettingsModel gameSettings)
    {
        _gameSettings = gameSettings;
        _fxPlayer = new FxPlayer(gameSettings.FxVolumeValue);
        var memory = ProgramMemory.Of<Memory>();
        _musicPlayer = memory.Music ?? new MusicPlayer(gameSettings.MusicVolumeValue);
        memory.Music = null;
        _eventMap.Map(gameSettings, GameSettingsModelEvent.MusicToggle, OnMusicToggled);
        _eventMap.Map(gameSettings, GameSettingsModelEvent.FxToggle, OnFxToggled);
        _eventMap.Map(gameSettings, GameSettingsModelEvent.MusicVolumeChanged, OnMusicVolumeChanged);
        _eventMap.Map(gameSettings, GameSettingsModelEvent.FxVolumeChanged, OnFxVolumeChanged);
        _eventMap.Map(gameSettings, GameSettingsModelEvent.MusicAndFxToggled, OnMusicAndFxToggled);
    }

    /// <summary>A click on a button is always heard: where its work has no sound of its own, by the usual one.</summary>
    public void AnswerClick(Action work)
    {
        var before = _askedFor;
        work();
        if (_askedFor == before)
            PlayFx(FxKey.UiClicked);
    }

    /// <summary>Any number of effects sound together; a singleton is left out while one of the same name sounds.</summary>
    public void PlayFx(string? soundName, bool isSingletonSound = false)
    {
        _askedFor++;
        if (_gameSettings.FxOn && !string.IsNullOrEmpty(soundName))
            _fxPlayer.Play(soundName, isSingletonSound);
    }

    /// <summary>Changes to the music and the ambient sounds of a definition.</summary>
    public void PlayMusic(int defId)
    {
        if (GameContext.Definitions.GetDefinition<MusicDefinition>(ObjectType.Music, defId) is { } definition)
            _musicPlayer.Play(definition, mute: !_gameSettings.MusicOn);
    }

    /// <summary>The volume over all others, from 0 to 1.</summary>
    public void SetVolume(double value)
    {
        _musicPlayer.SetMasterVolume(value);
        _fxPlayer.SetMasterVolume(value);
    }

    /// <summary>The next session follows at once: what sounds now ends by itself, and the music when the next begins.</summary>
    public void RingOn()
    {
        // A fade ends with the session's clock, and would leave its music on.
        _musicPlayer.StopFading();
        ProgramMemory.Of<Memory>().Music = _musicPlayer;
    }

    public void Dispose()
    {
        _eventMap.Clear();
        if (ProgramMemory.Of<Memory>().Music == _musicPlayer)
            return;
        _fxPlayer.StopAll();
        _musicPlayer.Stop();
    }

    private void OnMusicToggled(GameSettingsModelEvent toggled) => _musicPlayer.Mute(!_gameSettings.MusicOn);

    private void OnFxToggled(GameSettingsModelEvent toggled)
    {
        if (!_gameSettings.FxOn)
            _fxPlayer.StopAll();
    }

    private void OnMusicVolumeChanged(GameSettingsModelEvent changed) => _musicPlayer.SetVolume(_gameSettings.MusicVolumeValue);

    private void OnFxVolumeChanged(GameSettingsModelEvent changed) => _fxPlayer.SetVolume(_gameSettings.FxVolumeValue);

    private void OnMusicAndFxToggled(GameSettingsModelEvent toggled)
    {
        OnFxToggled(toggled);
        OnMusicToggled(toggled);
    }

    private sealed class Memory
    {
        public MusicPlayer? Music { get; set; }
    }
}
