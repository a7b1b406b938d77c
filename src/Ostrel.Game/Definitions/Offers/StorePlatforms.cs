namespace Ostrel.Game.Definitions;

/// <summary>Where something is sold, and under which id.</summary>
internal static class StorePlatforms
{
    /// <summary>The id in the store of this build.</summary>
    public static string? InappId(this JsonView data)
    {
        if (AppConfig.IsIos())
            return data.Text("apple_inapp_id");
        if (AppConfig.IsAmazon())
            return data.Text("amazon_inapp_id");
        return AppConfig.IsGooglePlay() ? data.Text("google_inapp_id") : null;
    }

    /// <summary>Whether the list names the running platform; an empty one names all.</summary>
    public static bool IsActive(string? platforms)
    {
        if (Definition.GetValueArray(platforms) is not { } names)
            return true;
        return names.Contains("all")
            || names.Contains("mobile")
            || (names.Contains("all_except_ios") && AppConfig.Platform != AppConfigPlatform.Ios)
            || (NameOf(AppConfig.Platform) is { } name && names.Contains(name));
    }

    private static string? NameOf(AppConfigPlatform platform)
    {
        if (platform == AppConfigPlatform.FacebookCanvas)
            return "facebook";
        if (platform == AppConfigPlatform.PortalCanvas)
            return "portal";
        if (platform == AppConfigPlatform.Android)
            return "android";
        if (platform == AppConfigPlatform.Ios)
            return "ios";
        return platform == AppConfigPlatform.Amazon ? "amazon" : null;
    }
}
