namespace Ostrel.Game.Platform;

/// <summary>
/// The game's life on the machine: it is silent while the player is away, and then goes on where it was. Only a server far away
/// may have closed his session meanwhile, so that the game begins anew.
/// </summary>
public sealed class MobileAppService : IDisposable
{
    private const double BackgroundReloadTime = 300;

    private static readonly Logger Log = Logger.Of<MobileAppService>();

    private readonly AppMonitor _appMonitor;
    private readonly Action _restart;
    private HostPushNotificationService? _pushNotificationService;

    /// <param name="restart">Starts the whole game anew.</param>
    public MobileAppService(IStage stage, Action restart)
    {
        _appMonitor = new AppMonitor(stage);
        _restart = restart;
        AppConfig.Platform = AppConfigPlatform.Desktop;
    }

    public HostTrackingService Tracking { get; } = new();

    /// <summary>The player is back, and the game goes on where it was.</summary>
    public UISignal0 OnActivated { get; } = new();

    public UISignal0 OnDeactivated { get; } = new();

    public bool IsActive => _appMonitor.IsActive;

    /// <summary>Whether 3D models may be drawn. A desktop never takes its graphics away from a running game.</summary>
    public bool Render => true;

    /// <summary>A notch takes a piece of the screen. A window on a desktop is always whole.</summary>
    public bool IsIPhoneX => false;

    private static bool IsSessionKept => AppConfig.Server is { IsLoopback: true };

    /// <summary>The code of the game's language for the name of a system's, English where there is no translation.</summary>
    public static string GetLanguage(string systemLanguage) =>
        GameLanguages.All.FirstOrDefault(language => language.EnglishName == systemLanguage)?.Code ?? GameLanguages.Default;

    /// <summary>Opens the news, at those of one record if it is named.</summary>
    public void OpenNews(int? defId = null) => GameContext.UI.Show(UIView.NewsWindow, UILayerType.News, defId);

    public void Reload() => SynchronizedTime.NextFrame(_restart);

    /// <summary>Once in a session, when the server asks for it.</summary>
    public void RequestPushNotificationToken(string deviceId)
    {
        if (_pushNotificationService is not null)
            return;
        _pushNotificationService = new HostPushNotificationService(deviceId);
        _pushNotificationService.Initialize();
    }

    public void WatchOn()
    {
        _appMonitor.Activate.Add(OnActivate);
        _appMonitor.Deactivate.Add(OnDeactivate);
    }

    /// <summary>While the player signs in elsewhere, his absence is none.</summary>
    public void WatchOff()
    {
        _appMonitor.Activate.Remove(OnActivate);
        _appMonitor.Deactivate.Remove(OnDeactivate);
    }

    public void Dispose()
    {
        OnActivated.RemoveAll();
        OnDeactivated.RemoveAll();
        _appMonitor.Dispose();
        _pushNotificationService?.Dispose();
    }

    private void OnDeactivate()
    {
        GameContext.IronSourceFacade?.OnApplicationPause(true);
        GameContext.GameSettings?.PauseMusicAndFx();
        OnDeactivated.Dispatch();
    }

    private void OnActivate()
    {
        if (_appMonitor.DeactivatedTime > BackgroundReloadTime && !IsSessionKept)
        {
            Log.Info("MobileAppService.onActivate() - reloading app");
            Reload();
            return;
        }
        OnActivated.Dispatch();
        GameContext.IronSourceFacade?.OnApplicationPause(false);
        GameContext.GameSettings?.UnpauseMusicAndFx();
    }
}
