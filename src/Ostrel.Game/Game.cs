using Ostrel.Game.App;
using Ostrel.Game.PreGame;
using Ostrel.Game.Scenes;
using Ostrel.Game.Windows;

namespace Ostrel.Game;

/// <summary>
/// The root of the game. It starts the client, builds the scenes when that has succeeded, and starts everything anew after a
/// logout, for another account or another language.
/// </summary>
public sealed class Game : GProject, ILumoRootComponent, IDisposable
{
    /// <summary>In milliseconds. A picture that cannot be had must not keep the player outside.</summary>
    private const int LongestWaitForPictures = 8000;

    private const int FramesBehindPage = 3;

    /// <summary>Seconds. Whoever waits longer for the next season sees the loading page.</summary>
    private const double LongestStill = 3;

    /// <summary>Seconds in which the display counts from 0 to what the player has.</summary>
    private const double CountingTime = 1;

    private static readonly Logger Log = Logger.Of<Game>();

    private readonly GameStage _stage;
    private readonly IPlayerDocumentSink? _documents;
    private PlayerStateRecorder? _recorder;
    private GNode? _cityNode;
    private GNode? _mapNode;
    private GNode? _treasureHuntHolder;
    private GNode? _effectsNode;
    private TreasureHuntWatcher? _treasureHuntWatcher;

    /// <summary>Where the player was when the season ended.</summary>
    private (bool IsSea, double X, double Y, double Zoom)? _lastView;

    /// <param name="documents">Where the city is saved; null with a server that keeps it by the tasks alone.</param>
    public Game(IPlayerDocumentSink? documents = null)
    {
        Instance = this;
        _documents = documents;
        _stage = new GameStage(Engine);
        _stage.OnResize.Add(OnResize);
        Engine.OnError.Add(OnUncaughtException);
        Engine.Context.OnBrowserMissing.Add(OuterUI.ShowBrowserMissing);
        ErrorCode.LocalizeKey = static key =>
            GameContext.Exists && GameContext.Localization is { } texts && texts.Has(key) ? texts.GetValue(key) : null;
        GPrototypeFactory.Init(GPrototypeHelper.Classes());
        WindowBindings.Init();
    }

    /// <summary>For whoever logs the player out or starts the game anew.</summary>
    public static Game? Instance { get; private set; }

    /// <summary>A session has ended, or the next is loaded and not drawn yet: nobody would see a pause.</summary>
    public UISignal0 OnBetweenSessions { get; } = new();

    public override void Init() => Start();

    /// <summary>Starts the client. A session that runs ends first.</summary>
    public void Start()
    {
        _recorder?.Finish();
        EndSession();
        TimeUtils.Init<LumoTimer>(new HostTime(Engine));
        GameContext.SetValue(_stage);
        LogstashInit.Init(DeviceIDToken.GetDeviceId(), OuterUI.ShowErrorScreen);
        GameContext.SetValue(new MobileAppService(_stage, GoOnAnew));
        OuterUI.Language = VelmoraAIR.Login.Language ??= MobileAppService.GetLanguage(Capabilities.Language);
        GameContext.AppService.Tracking.StartLoading();
        AppInit.Init(StartSteps.AddTo, OnInitComplete);
    }

    /// <summary>Ends the session. With a message the player sees why, and starts anew from there.</summary>
    public void Logout(string? message = null, bool swappingAccounts = false)
    {
        Log.Debug("LOGOUT");
        _recorder?.Finish();
        VelmoraAIR.Login.Logout(swappingAccounts);
        if (message is null)
            SynchronizedTime.NextFrame(Restart);
        else
            OuterUI.ShowErrorScreen(null, message);
    }

    /// <summary>The player closes the window: what he has done last still reaches the server.</summary>
    public void Finish()
    {
        _recorder?.Finish();
        var finished = false;
        SendLastTasks(() => finished = true);
        while (!finished)
        {
            Engine.MainThread.Pump(Engine.ReportError);
            Engine.Update(1);
            Thread.Sleep(1);
        }
    }

    void ILumoRootComponent.OnUncaughtException(Exception cause) => OnUncaughtException(cause);

    public void Dispose()
    {
        EndSession();
        Engine.OnError.Remove(OnUncaughtException);
        Engine.Context.OnBrowserMissing.Remove(OuterUI.ShowBrowserMissing);
        if (Instance == this)
            Instance = null;
    }

    private void SendLastTasks(Action done)
    {
        if (_recorder is null && GameContext.CommunicationStack is { } stack)
            stack.Finish(done);
        else
            done();
    }

    /// <summary>Whoever is in his city comes back to it without being asked.</summary>
    private void GoOnAnew()
    {
        VelmoraAIR.Login.GoesOn = _cityNode is not null;
        Restart();
    }

    /// <summary>To the player the picture stands still for a moment, and the season is another.</summary>
    private void BeginSeason()
    {
        // The lagoon lasts no longer than its festival.
        _lastView = BaseScreen.CurrentScreen is { } screen and not TreasureHuntScreen ? (screen is MapScreen, screen.CameraX, screen.CameraY, screen.CameraZoom) : null;
        Engine.StillUntil = Engine.Time + LongestStill;
        GameContext.SoundService.RingOn();
        GoOnAnew();
    }

    private void Restart() => SendLastTasks(() => SynchronizedTime.NextFrame(Start));

    private void OnInitComplete()
    {
        Log.Debug("onInitComplete:AppVersion {0}", AppConfig.ReleaseVersion);
        if (!GameContext.Features.IsEnabled(Feature.UIScale))
            GameContext.UIFramework.MaxDeviceScale = 1;
        GameContext.UIFramework.TweenDataEnabled = GameContext.Features.IsEnabled(Feature.TweenUI);
        var ui = new UIService(_stage, GameContext.UIFactory);
        GameContext.SetValue(ui);
        GameContext.SetValue(new ScreenInteractionService(_stage, ui));
        GameContext.UIFramework.AnswerClick = GameContext.SoundService.AnswerClick;
        _cityNode = new GNode();
        Engine.Root.AddChild(_cityNode);
        GameContext.StartControl(_cityNode.AddComponent<CityScreen>());
        _mapNode = new GNode();
        Engine.Root.AddChild(_mapNode);
        _mapNode.AddComponent<MapScreen>();
        _treasureHuntHolder = new GNode();
        Engine.Root.AddChild(_treasureHuntHolder);
        _treasureHuntWatcher = new TreasureHuntWatcher();
        _treasureHuntWatcher.OnEnabled.Add(ToggleTreasureHunt);
        ToggleTreasureHunt(false, _treasureHuntWatcher.IsEnabled);
        // Before the interface: sparks and flakes must not hide a word.
        _effectsNode = new GNode();
        Engine.Root.AddChild(_effectsNode);
        _effectsNode.AddComponent<EffectsScreen>().Start();
        Engine.Root.AddChild(ui.Root.Node);
        OuterUI.Raise();
        Engine.IsHurried = true;
        EnterWhenLoaded(_cityNode, SynchronizedTime.GetTimer() + LongestWaitForPictures);
    }

    /// <summary>The loading page stays until the scenes have their pictures: nobody wants to see houses fall into an empty city.</summary>
    private void EnterWhenLoaded(GNode city, int latest)
    {
        // The session may have ended.
        if (_cityNode != city)
            return;
        if (GameContext.AssetStorage.IsLoading && SynchronizedTime.GetTimer() < latest)
            SynchronizedTime.NextFrame(() => EnterWhenLoaded(city, latest));
        else
            Enter(GameContext.UI);
    }

    private void Enter(UIService ui)
    {
        Engine.IsHurried = false;
        ui.ShowView(UIView.MainHud, UILayerType.MainHud);
        GameContext.ModelsController.GoToCity();
        OnResize();
        ReturnToLastView();
        GameContext.SoundService.SetVolume(1);
        _recorder = _documents is null ? null : new PlayerStateRecorder(_documents);
        GameContext.CommunicationStack.Start();
        _ = new AnswerSeeker(_documents);
        _ = new SeasonEnd(BeginSeason);
        GameContext.AppsFlyerService.InitAppsFlyer(GameContext.PlayerModel.Pid);
        GameContext.SharedDispatcher.AppInitFinished.Dispatch();
        if (GameContext.PlayerModel.DeleteWillOccureAt is > 0 and var deletion)
            ui.Show(UIView.DeleteAccountAnouncement, UILayerType.MaxLayer, deletion);
        OnBetweenSessions.Dispatch();
        TakeAway(PreloaderScreen.Instance, FramesBehindPage);
    }

    private void ReturnToLastView()
    {
        if (_lastView is not var (isSea, x, y, zoom))
            return;
        _lastView = null;
        if (isSea)
            GameContext.ModelsController.GoToMap(null);
        BaseScreen.CurrentScreen!.SetCameraToPosition(x, y, zoom);
    }

    /// <summary>The scene of a hunt that has ended stays as it is, for the next one.</summary>
    private void ToggleTreasureHunt(bool wasEnabled, bool isEnabled)
    {
        if (wasEnabled || !isEnabled)
            return;
        if (GameContext.TreasureHuntScreen is { } screen)
            screen.Reload();
        else
            _treasureHuntHolder!.AddComponent<TreasureHuntScreen>();
    }

    private void OnResize(int width, int height) => OnResize();

    private void OnResize()
    {
        _cityNode?.GetComponent<CityScreen>()?.OnResize();
        _mapNode?.GetComponent<MapScreen>()?.OnResize();
        _treasureHuntHolder?.GetComponent<TreasureHuntScreen>()?.OnResize();
        _effectsNode?.GetComponent<EffectsScreen>()?.OnResize();
    }

    private void EndSession()
    {
        if (!GameContext.Exists)
            return;
        AppInit.Cancel();
        Engine.IsHurried = false;
        _recorder = null;
        _treasureHuntWatcher?.Dispose();
        _treasureHuntWatcher = null;
        GameContext.Dispose(DisposeDevari);
        OnBetweenSessions.Dispatch();
    }

    private void DisposeDevari()
    {
        OuterUI.Dispose();
        _cityNode?.Dispose();
        _cityNode = null;
        _mapNode?.Dispose();
        _mapNode = null;
        _treasureHuntHolder?.Dispose();
        _treasureHuntHolder = null;
        _effectsNode?.Dispose();
        _effectsNode = null;
        GTextureManager.DisposeAll();
    }

    /// <summary>The scene and the counters need a frame or two to be complete.</summary>
    private void TakeAway(PreloaderScreen? page, int frames)
    {
        if (PreloaderScreen.Instance != page)
            return;
        if (frames > 0)
        {
            SynchronizedTime.NextFrame(() => TakeAway(page, frames - 1));
            return;
        }
        PreloaderScreen.DisposeInstance();
        if (Engine.Time < Engine.StillUntil)
            Engine.StillUntil = Engine.Time + CountingTime;
    }

    /// <summary>What goes wrong during the start ends it; later it is only reported.</summary>
    private static void OnUncaughtException(Exception error)
    {
        if (AppInit.Running)
            AppInit.Cancel();
        Log.Verbose(LogLevel.Fatal, "HostUncaught MESSAGE: {0} \n STACKTRACE: {1}", error, [LogTag.Uncaught], parameters: [error.Message, error.StackTrace]);
    }
}
