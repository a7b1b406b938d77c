namespace Ostrel.Game.Foundation;

/// <summary>What this build is, where it runs, and where its server answers.</summary>
public static class AppConfig
{
    public const string ReleaseVersion = "1.0.231";

    /// <summary>The name of the UI framework in use.</summary>
    public const string UI = "devari";

    private static Uri? _server;

    /// <summary>Where the newest version of the game is to be had.</summary>
    public static string? StoreURL { get; set; }

    /// <summary>The game's page in the stores of other platforms, once it is sold there.</summary>
    public static Dictionary<AppConfigPlatform, string> StorePages { get; } = [];

    /// <summary>The licence agreement.</summary>
    public static string? EulaURL { get; set; }

    /// <summary>What becomes of the player's data.</summary>
    public static string? PrivacyURL { get; set; }

    /// <summary>Where a player finds help, unless his server names a page.</summary>
    public static string? SupportURL { get; set; }

    /// <summary>The web site of those who made the game.</summary>
    public static string? MakerURL { get; set; }

    /// <summary>The web server that holds the manual.</summary>
    public static string? ManualURL { get; set; }

    /// <summary>Unknown until the application service has looked at the device.</summary>
    public static AppConfigPlatform Platform { get; set; } = AppConfigPlatform.Unknown;

    /// <summary>
    /// The address before every endpoint's name. Passwords and sessions go there, so it must be encrypted,
    /// unless the server runs on this very machine.
    /// </summary>
    public static Uri Server
    {
        get => _server ?? throw new InvalidOperationException("The server's address is not set.");
        set
        {
            if (value.Scheme != Uri.UriSchemeHttps && !(value.Scheme == Uri.UriSchemeHttp && value.IsLoopback))
                throw new ArgumentException($"The server's address must begin with https: {value}", nameof(value));
            if (!value.AbsoluteUri.EndsWith('/'))
                throw new ArgumentException($"The server's address must end in a slash: {value}", nameof(value));
            _server = value;
        }
    }

    /// <summary>What this game and its server alone put under every batch of tasks. Never logged.</summary>
    public static string Signature { get; set; } = "";

    /// <summary>The store, videos and offer wall are there to practise with. Only the player's settings say so, never a server.</summary>
    public static bool Practice { get; set; }

    /// <summary>Every pass counts as bought: the program runs its own server, and has no store that could sell one.</summary>
    public static bool PassIsFree { get; set; }

    /// <summary>A forgotten password can be replaced by letter. The program's own server sends none.</summary>
    public static bool HasMail { get; set; } = true;

    /// <summary>The line of settings.json that is wrong, until the player has been told.</summary>
    public static int? MistakenSetting { get; set; }

    /// <summary>The game runs on our own web portal, where gems come with a bonus.</summary>
    public static bool IsPortal => Platform == AppConfigPlatform.PortalCanvas;

    public static bool IsAndroid() => Platform == AppConfigPlatform.Android;

    /// <summary>The products on sale carry the ids of that store, on the desktop too.</summary>
    public static bool IsGooglePlay() => true;

    public static bool IsAmazon() => Platform == AppConfigPlatform.Amazon;

    public static bool IsIos() => Platform == AppConfigPlatform.Ios;

    public static bool IsDesktop() => Platform == AppConfigPlatform.Desktop;

    /// <summary>The platform's name in account requests.</summary>
    public static string GetPlatformForVelmoraUrlLoader() => "android";

    public static string GetRemoteConfigURL() => Endpoint("client.remote_config");

    public static string GetLoginURL() => Endpoint("client.login");

    public static string GetUpdateURL() => Endpoint("client.update");

    public static string GetSynchronizeURL() => Endpoint("client.synchronize");

    public static string GetFriendlistURL() => Endpoint("client.friend_list");

    public static string GetFriendSyncURL() => Endpoint("ajax.friend_sync");

    public static string GetNewsURL() => Endpoint("index.news");

    public static string GetMobileLoginURL() => Endpoint("mobile.login");

    public static string GetMobileConnectURL() => Endpoint("mobile.connect");

    public static string GetMobileChooseURL() => Endpoint("mobile.choose");

    public static string GetMobileForgottenURL() => Endpoint("mobile.forgotten");

    public static string GetTrackingDeviceInfoURL() => Endpoint("tracking.device_info");

    public static string GetTrackingFinishedLoadingURL() => Endpoint("tracking.finished_loading");

    public static string GetTrackingGemPopupURL() => Endpoint("tracking.gem_pop_up");

    public static string GetTrackingAddIdObtainedURL() => Endpoint("tracking.add_id_obtained");

    public static string GetTrackingAppsFlyerIdObtainedURL() => Endpoint("tracking.appsflyer_id_obtained");

    public static string GetTrackingAppsFlyerURL() => Endpoint("tracking.appsflyer");

    public static string GetTrackingNotificationActionURL() => Endpoint("tracking.notification_action");

    private static string Endpoint(string name) => Server.AbsoluteUri + name;
}
