using Ostrel.Game.App;
using Ostrel.Game.Scenes;
using Ostrel.Game.Windows;

namespace Ostrel.Game;

/// <content>What the game runs on: clock, server, data, screen and device.</content>
public static partial class GameContext
{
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

    public static ContentSettings ContentSettings => _slots!.ContentSettings!;

    public static GridSettings GridSettings => _slots!.GridSettings!;

    public static LightSettings LightSettings => _slots!.LightSettings!;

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

    /// <summary>The look of the city outside events, for those who know no scene.</summary>
    public static string DefaultCitySuffix => ThemeLoader.DefaultCitySuffix;

    /// <summary>The atlas of the islands that look different in this season, for those who know no scene; null on ordinary days.</summary>
    public static string? DressedIslands => _slots?.ThemeLoader?.DressedIslands;

    /// <summary>Null until the player may enter the city.</summary>
    public static CityScreen? CityScreen => _slots!.CityScreen;

    /// <summary>Null until the player may enter the city.</summary>
    public static MapScreen? MapScreen => _slots!.MapScreen;
    /// <summary>Made after the city has been entered.</summary>
    public static EffectsScreen? EffectsScreen => _slots!.EffectsScreen;

    public static IVideoRewardsService VideoService => _slots!.VideoService!;

    public static ISignInWithAppleService SignInWithAppleService => _slots!.SignInWithAppleService!;

    public static IOfferwallService OfferwallService => _slots!.OfferwallService!;

    public static IAppTrackingTransparencyService AppTrackingTransparencyService => _slots!.AppTrackingTransparencyService!;

    public static IPaymentService PaymentService => _slots!.PaymentService!;

    public static IIronSourceFacade IronSourceFacade => _slots!.IronSourceFacade!;

    public static IAppsFlyerTrackingService AppsFlyerService => _slots!.AppsFlyerService!;

    public static IFacebookService FacebookService => _slots!.FacebookService!;

    public static HostWebViewService WebViewService => _slots!.WebViewService!;

    /// <summary>Null until a hunt is announced.</summary>
    public static ITreasureHuntScreen? TreasureHuntScreen => _slots!.TreasureHuntScreen;
}
