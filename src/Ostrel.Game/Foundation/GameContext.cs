using Devari2D;
using Ostrel.Game.App;
using Ostrel.Game.Definitions;
using Ostrel.Game.Scenes;
using Ostrel.Game.Server;
using Ostrel.Game.Services;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Foundation;

/// <summary>
/// Finds every service and model of the running game. An object goes into each slot whose type it has.
/// Who builds such a class adds four lines: slot, row, accessor, and its place in the order of the teardown.
/// </summary>
public static class GameContext
{
    private static readonly Logger Log = Logger.Of(typeof(GameContext));

    private static readonly Func<Slots, object, bool>[] ClassMap =
    [
        (s, value) => Put(value, ref s.NativeStage),
        (s, value) => Put(value, ref s.SessionData),
        (s, value) => Put(value, ref s.GameSettings),
        (s, value) => Put(value, ref s.SynchronizedTime),
        (s, value) => Put(value, ref s.SharedDispatcher),
        (s, value) => Put(value, ref s.GameContextControl),
        (s, value) => Put(value, ref s.Logstash),
        (s, value) => Put(value, ref s.TestersConsole),
        (s, value) => Put(value, ref s.Definitions),
        (s, value) => Put(value, ref s.PlayerFigures),
        (s, value) => Put(value, ref s.ContentSettings),
        (s, value) => Put(value, ref s.GridSettings),
        (s, value) => Put(value, ref s.LightSettings),
        (s, value) => Put(value, ref s.Features),
        (s, value) => Put(value, ref s.Filelist),
        (s, value) => Put(value, ref s.AssetStorage),
        (s, value) => Put(value, ref s.ScreenInteraction),
        (s, value) => Put(value, ref s.SoundService),
        (s, value) => Put(value, ref s.Localization),
        (s, value) => Put(value, ref s.RemoteConfig),
        (s, value) => Put(value, ref s.LoginData),
        (s, value) => Put(value, ref s.MobileAppService),
        (s, value) => Put(value, ref s.UIFactory),
        (s, value) => Put(value, ref s.UIFramework),
        (s, value) => Put(value, ref s.UIService),
        (s, value) => Put(value, ref s.ThemeLoader),
        (s, value) => Put(value, ref s.CityScreen),
        (s, value) => Put(value, ref s.CommunicationStack),
        (s, value) => Put(value, ref s.Heartbeat),
    ];

    private static Slots? _slots;

    public static bool Exists => _slots is not null;

    /// <summary>The steps of the start are still running.</summary>
    public static bool IsStarting { get; set; }

    public static IStage NativeStage => _slots!.NativeStage!;

    public static SessionData SessionData => _slots!.SessionData!;

    public static GameSettingsModel GameSettings => _slots!.GameSettings!;

    public static SynchronizedTime SynchronizedTime => _slots!.SynchronizedTime!;

    public static SharedDispatcher SharedDispatcher => _slots!.SharedDispatcher!;

    /// <summary>The controls of the scenes.</summary>
    public static GameContextControl Control => _slots!.GameContextControl ??= new GameContextControl();

    public static LogstashLogTarget Logstash => _slots!.Logstash!;

    /// <summary>Only testers have one.</summary>
    public static TestersConsole? TestersConsole => _slots!.TestersConsole;

    public static DefinitionsDatabase Definitions => _slots!.Definitions!;

    /// <summary>The player as records and formulas see them.</summary>
    public static IPlayerFigures PlayerFigures => _slots!.PlayerFigures!;

    public static ContentSettings ContentSettings => _slots!.ContentSettings!;

    public static GridSettings GridSettings => _slots!.GridSettings!;

    public static LightSettings LightSettings => _slots!.LightSettings!;

    /// <summary>Until the player is known everything is switched off.</summary>
    public static IFeatureModel? Features => _slots!.Features;

    public static Filelist Filelist => _slots!.Filelist!;

    public static AssetStorage AssetStorage => _slots!.AssetStorage!;

    /// <summary>Hands the pointer to the scene that is shown.</summary>
    public static UIInteractionService ScreenInteraction => _slots!.ScreenInteraction!;

    public static CommunicationStack CommunicationStack => _slots!.CommunicationStack!;

    public static Heartbeat Heartbeat => _slots!.Heartbeat!;

    public static SoundService SoundService => _slots!.SoundService!;

    public static Localization Localization => _slots!.Localization!;

    public static RemoteConfig RemoteConfig => _slots!.RemoteConfig!;

    public static LoginData LoginData => _slots!.LoginData!;

    public static MobileAppService AppService => _slots!.MobileAppService!;

    public static UIFactory UIFactory => _slots!.UIFactory!;

    public static UIFramework UIFramework => _slots!.UIFramework!;

    /// <summary>The window manager, once the game has begun.</summary>
    public static UIService UI => _slots!.UIService!;

    public static ThemeLoader ThemeLoader => _slots!.ThemeLoader!;

    /// <summary>Null until the player may enter the city.</summary>
    public static CityScreen? CityScreen => _slots!.CityScreen;

    public static void SetValue(object? value)
    {
        var slots = _slots ??= new Slots();
        var found = false;
        if (value is not null)
        {
            foreach (var put in ClassMap)
                found |= put(slots, value);
        }
        if (!found)
            Log.Verbose(LogLevel.Fatal, "Mapping for {0} not declared!", tags: [LogTag.AppInit], parameters: [value]);
    }

    /// <summary>Halts the game: nothing happens by itself any more, and everything can still be read.</summary>
    public static void Stop()
    {
        if (_slots is not { } slots)
            return;
        slots.CommunicationStack?.Stop();
        slots.SynchronizedTime?.Stop();
        slots.GameContextControl?.Stop();
        slots.ScreenInteraction?.Dispose();
        Log.Info("stop() finished");
    }

    /// <summary>Ends the session, whatever part of it was built; the next value set begins a new one.</summary>
    public static void Dispose()
    {
        if (_slots is not { } slots)
            return;
        slots.SharedDispatcher?.AppDisposeStarted.Dispatch();
        Log.Info("calling dispose()");
        Stop();
        slots.GameContextControl?.Dispose();
        slots.UIService?.Dispose();
        slots.ThemeLoader?.Dispose();
        slots.AssetStorage?.Dispose();
        slots.SharedDispatcher?.Dispose();
        slots.SoundService?.Dispose();
        slots.UIFactory?.Destroy();
        slots.Heartbeat?.Dispose();
        slots.MobileAppService?.Dispose();
        slots.TestersConsole?.Dispose();
        slots.ContentSettings?.Dispose();
        ContextEventDispatcher.RemoveAll();
        GTween.AbortAll();
        CameraGroup.Cleanup();
        _slots = null;
        Log.Info("dispose() finished");
    }

    private static bool Put<T>(object value, ref T? slot)
        where T : class
    {
        if (value is not T fitting)
            return false;
        slot = fitting;
        return true;
    }

    private sealed class Slots
    {
        public IStage? NativeStage;
        public SessionData? SessionData;
        public GameSettingsModel? GameSettings;
        public SynchronizedTime? SynchronizedTime;
        public SharedDispatcher? SharedDispatcher;
        public GameContextControl? GameContextControl;
        public LogstashLogTarget? Logstash;
        public TestersConsole? TestersConsole;
        public DefinitionsDatabase? Definitions;
        public IPlayerFigures? PlayerFigures;
        public ContentSettings? ContentSettings;
        public GridSettings? GridSettings;
        public LightSettings? LightSettings;
        public IFeatureModel? Features;
        public Filelist? Filelist;
        public AssetStorage? AssetStorage;
        public UIInteractionService? ScreenInteraction;
        public SoundService? SoundService;
        public Localization? Localization;
        public RemoteConfig? RemoteConfig;
        public LoginData? LoginData;
        public MobileAppService? MobileAppService;
        public UIFactory? UIFactory;
        public UIFramework? UIFramework;
        public UIService? UIService;
        public ThemeLoader? ThemeLoader;
        public CityScreen? CityScreen;
        public CommunicationStack? CommunicationStack;
        public Heartbeat? Heartbeat;
    }
}
