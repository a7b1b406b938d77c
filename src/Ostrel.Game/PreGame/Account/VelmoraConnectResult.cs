namespace Ostrel.Game.PreGame;

/// <summary>What became of linking another way to sign in.</summary>
public sealed class VelmoraConnectResult(JsonView data, string platform)
{
    private readonly string? _status = data.Text("status");

    /// <summary>The account that is open now.</summary>
    public VelmoraConnectResultAccount? ActualResult { get; } = Read(data, "actual_player");

    /// <summary>The account that the other way to sign in leads to already.</summary>
    public VelmoraConnectResultAccount? ConnectedResult { get; } = Read(data, "connected_player");

    /// <summary>Where a player finds help when the game cannot settle it.</summary>
    public string? FreshDeskURL { get; } = data.Text("freshdesk_url");

    public string Platform { get; } = platform;

    public bool IsOK => _status == "ok";

    public bool IsConflict => _status == "conflict";

    public bool IsUnableToResolve => _status == "unable_to_resolve";

    public int ActualResultPID => ActualResult?.Pid ?? 0;

    public bool IsFacebookPlatform => Platform == LoginPlatform.Facebook;

    public bool IsPortalPlatform => Platform == LoginPlatform.Portal;

    public bool IsGooglePlayPlatform => Platform == LoginPlatform.GooglePlay || (IsMobilePlatform && AppConfig.IsAndroid());

    public bool IsIOSPlatform => Platform == LoginPlatform.Ios || (IsMobilePlatform && AppConfig.IsIos());

    public bool IsSignInWithApplePlatform => Platform == LoginPlatform.SignInWithApple || (IsMobilePlatform && AppConfig.IsIos());

    private bool IsMobilePlatform => Platform == LoginPlatform.MobilePlatformLogin;

    private static VelmoraConnectResultAccount? Read(JsonView data, string key) =>
        data.Object(key) is { } account ? new VelmoraConnectResultAccount(account) : null;
}
