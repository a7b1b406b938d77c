namespace Ostrel.Game.PreGame;

/// <summary>Where a player can have his account, under the names that are stored.</summary>
public static class LoginPlatform
{
    /// <summary>A guest: the account belongs to this machine.</summary>
    public const string Device = "DEVICE";
    public const string Facebook = "FACEBOOK";

    /// <summary>An e-mail address and a password.</summary>
    public const string Portal = "PORTAL";

    /// <summary>The game service of the phone's platform.</summary>
    public const string MobilePlatformLogin = "MOBILE_PLATFORM_LOGIN";
    public const string SignInWithApple = "SIGN_IN_WITH_APPLE";

    /// <summary>Two other names of the game service.</summary>
    public const string GooglePlay = "google_play";

    /// <inheritdoc cref="GooglePlay"/>
    public const string Ios = "ios";

    public static bool IsMobilePlatform(string? name) => name is MobilePlatformLogin or GooglePlay or Ios;
}
