namespace Ostrel.Game.Platform;

/// <summary>The game's page in the store of its platform. A build that is sold there sets its id.</summary>
public static class MobileStoreUtil
{
    private const string AppStore = "itms-apps://itunes.apple.com";
    private const string Reviews = AppStore + "/WebObjects/MZStore.woa/wa/viewContentsUserReviews";
    private const int VersionAt = 10;

    private static readonly Logger Log = Logger.Of(typeof(MobileStoreUtil));

    public static string AppleId { get; set; } = "";

    public static string AmazonId { get; set; } = "";

    public static string GoogleId { get; set; } = "";

    /// <summary>Null or empty where the game has no page; a button that leads there is then hidden.</summary>
    public static string? StoreLink =>
        AppConfig.IsAmazon() ? "amzn://apps/android?asin=" + AmazonId
        : AppConfig.IsIos() ? GetAppleStoreURL(Capabilities.OS)
        : AppConfig.IsAndroid() ? "market://details?id=" + GoogleId
        : AppConfig.StoreURL;

    public static bool HasStore => !string.IsNullOrEmpty(StoreLink);

    public static void OpenStore()
    {
        Log.Debug("gotoRatingsNow url:{0}", StoreLink);
        Utils.OpenURL(StoreLink);
    }

    /// <param name="system">The system's name and version, as in "iPhone OS 9.3".</param>
    public static string GetAppleStoreURL(string system) => NumberText.ParseInt(system.AsSpan(Math.Min(VersionAt, system.Length))) switch
    {
        >= 11 => $"{AppStore}/app/id{AppleId}",
        >= 8 => $"{Reviews}?id={AppleId}&onlyLatestVersion=true&pageNumber=0&sortOrdering=1&type=Purple+Software",
        _ => $"{Reviews}?type=Purple+Software&id={AppleId}",
    };
}
