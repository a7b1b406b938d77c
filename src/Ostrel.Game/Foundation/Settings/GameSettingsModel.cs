namespace Ostrel.Game.Foundation;

/// <summary>The player's settings, which the server keeps, and the switches of the map editor, which nobody keeps.</summary>
public sealed class GameSettingsModel : ContextEventDispatcher
{
    /// <summary>What sound is switched on with when it was turned down to nothing.</summary>
    private const int AudibleVolume = 50;

    private bool _fxOn;
    private bool _musicOn;
    private int _fxVolume;
    private int _musicVolume;
    private double _cityScale;
    private double _mapScale;
    private bool _gemConfirmation;
    private bool _clouds;
    private bool _snow;
    private bool _fastShips;
    private bool _pausedMusicAndFx;

    public GameSettingsModel(JsonView settings)
    {
        _fxOn = settings.Flag("fx");
        _musicOn = settings.Flag("music");
        _fxVolume = settings.Int("fxVolume");
        _musicVolume = settings.Int("musicVolume");
        _cityScale = settings.Number("scale") / 1000;
        _mapScale = settings.Number("mapScale") / 1000;
        _gemConfirmation = settings.Flag("gemConfirmation");
        _clouds = settings.Flag("clouds");
        _snow = settings.Flag("snow");
        _fastShips = settings.Flag("fastShips");
    }

    /// <summary>Something that the server keeps has changed since it was saved.</summary>
    public bool Changed { get; set; }

    /// <summary>Whether effects are heard now. Saved is <see cref="FxChosen"/>.</summary>
    public bool FxOn
    {
        get => _fxOn && !_pausedMusicAndFx;
        set
        {
            if (_fxOn == value)
                return;
            if (value && _fxVolume == 0)
                FxVolume = AudibleVolume;
            Store(ref _fxOn, value, GameSettingsModelEvent.FxToggle);
        }
    }

    /// <summary>Whether music is heard now. Saved is <see cref="MusicChosen"/>.</summary>
    public bool MusicOn
    {
        get => _musicOn && !_pausedMusicAndFx;
        set
        {
            if (_musicOn == value)
                return;
            if (value && _musicVolume == 0)
                MusicVolume = AudibleVolume;
            Store(ref _musicOn, value, GameSettingsModelEvent.MusicToggle);
        }
    }

    /// <summary>The player's choice, whether or not the game is paused.</summary>
    public bool FxChosen => _fxOn;

    /// <inheritdoc cref="FxChosen"/>
    public bool MusicChosen => _musicOn;

    /// <summary>In percent.</summary>
    public int FxVolume
    {
        get => _fxVolume;
        set => Store(ref _fxVolume, value, GameSettingsModelEvent.FxVolumeChanged);
    }

    /// <summary>In percent.</summary>
    public int MusicVolume
    {
        get => _musicVolume;
        set => Store(ref _musicVolume, value, GameSettingsModelEvent.MusicVolumeChanged);
    }

    public double FxVolumeValue => _fxVolume / 100.0;

    public double MusicVolumeValue => _musicVolume / 100.0;

    /// <summary>The zoom of the city.</summary>
    public double CityScale
    {
        get => _cityScale;
        set => Store(ref _cityScale, value);
    }

    /// <summary>The zoom of the sea map.</summary>
    public double MapScale
    {
        get => _mapScale;
        set => Store(ref _mapScale, value);
    }

    /// <summary>Ask before gems are spent.</summary>
    public bool GemConfirmation
    {
        get => _gemConfirmation;
        set => Store(ref _gemConfirmation, value, GameSettingsModelEvent.GemsConfirmationToggle);
    }

    public bool Clouds
    {
        get => _clouds;
        set => Store(ref _clouds, value);
    }

    public bool Snow
    {
        get => _snow;
        set => Store(ref _snow, value, GameSettingsModelEvent.SnowChanged);
    }

    /// <summary>Ships move faster in the port.</summary>
    public bool FastShips
    {
        get => _fastShips;
        set => Store(ref _fastShips, value);
    }

    public bool MapEditor { get; set; }

    public bool FogEdit { get; set; }

    public bool FogVisible { get; set; } = true;

    public bool LocationRemove { get; set; }

    /// <summary>Silence while the game is in the background; the player's choices stay.</summary>
    public void PauseMusicAndFx() => SetPause(true);

    public void UnpauseMusicAndFx() => SetPause(false);

    private void SetPause(bool paused)
    {
        _pausedMusicAndFx = paused;
        DispatchEvent(new GameSettingsModelEvent(GameSettingsModelEvent.MusicAndFxToggled));
    }

    private void Store<T>(ref T field, T value, EventType<GameSettingsModelEvent>? announced = null)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Changed = true;
        if (announced is { } type)
            DispatchEvent(new GameSettingsModelEvent(type));
    }
}
