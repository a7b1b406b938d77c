namespace Ostrel.Game.PreGame;

/// <summary>Signs the player in and remembers how, so that the next start needs no question.</summary>
public sealed class VelmoraAIRLogin
{
    internal const string DeviceIdKey = "device_id";
    private const string LoginTokenKey = "login_token";
    private const string LoginPlatformKey = "login_platform";
    private const string LanguageKey = "language";
    private const string DevicePidKey = "device_pid";

    private static readonly string[] LinkedPlatforms =
        [LoginPlatform.Facebook, LoginPlatform.MobilePlatformLogin, LoginPlatform.Portal, LoginPlatform.SignInWithApple];

    private readonly List<VelmoraURLLoader> _loginLoaders = [];
    private SessionData? _session;

    /// <summary>The client's version, sent with every request.</summary>
    public static string? ClientVersion { get; set; }

    public Action<SessionData>? OnSuccess { get; set; }

    public Action<GameError>? OnFail { get; set; }

    /// <summary>The player wants another account: the stored one is not used meanwhile, and not forgotten either.</summary>
    public bool SwappingAccounts { get; private set; }

    /// <summary>The game begins anew while the player is in his city: the next start leads back there, without the first page.</summary>
    public bool GoesOn { get; set; }

    public string? Language
    {
        get => Storage.GetItem(LanguageKey);
        set => Storage.SetItem(LanguageKey, value);
    }

    public string? SessionId => _session?.SessionId;

    public int Pid => _session?.Pid ?? 0;

    /// <summary>Opens the account without any question. It is never written to a file in the clear.</summary>
    public string? Token
    {
        get
        {
            MoveOldToken();
            return CredentialStore.Read(LoginTokenKey);
        }
    }

    /// <summary>The platform that the token belongs to.</summary>
    public string? StoredPlatform => Storage.GetItem(LoginPlatformKey);

    private static VelmoraAIRStorage Storage => VelmoraAIR.Storage;

    public bool HasToken() => !SwappingAccounts && Token is not null;

    public bool IsLoggedViaDevice() => StoredPlatform == LoginPlatform.Device;

    /// <summary>Someone has played on this machine as a guest.</summary>
    public bool HasDeviceProgress() => Storage.HasItem(DevicePidKey);

    public void ClearDeviceProgress() => Storage.RemoveItem(DevicePidKey);

    public void Device() => Begin(new DeviceIDLoader(this)).Login();

    public void LoginTokenSession() => Begin(new LoginTokenLoader(this, StoredPlatform)).Login();

    public void Portal(string username, string password) => Begin(new PortalIDLoader(this)).Login(username, password);

    public void Register(string username, string password) => Begin(new RegistrationLoader(this)).Login(username, password);

    public void Facebook() => Begin(new FacebookLoader(this)).Login();

    /// <param name="logout">Lets the player choose another account of the game service.</param>
    public void MobilePlatformLogin(bool logout = false)
    {
        if (logout || SwappingAccounts)
            LogoutMobileLogin();
        Begin(MobilePlatformLoginHandler.CreateLoader(this)).Login();
    }

    public bool IsSignInWithAppleSupported() => GameContext.SignInWithAppleService.IsSupported();

    public void SignInWithApple()
    {
        if (SwappingAccounts)
            LogoutFrom(LoginPlatform.SignInWithApple);
        Begin(new SignInWithAppleLoader(this)).Login();
    }

    /// <summary>The player wants another account, or only that his session ends.</summary>
    public void Logout(bool swappingAccounts = false) => SwappingAccounts |= swappingAccounts;

    public void CancelSwappingAccounts() => SwappingAccounts = false;

    public bool IsLinked(string platform) => Storage.GetItem(platform) == "1";

    public void SetLinked(string platform, bool value) => Storage.SetItem(platform, value ? "1" : "0");

    public bool IsAnythingLogged() => Array.Exists(LinkedPlatforms, IsLinked);

    /// <summary>From now on this token signs in, and its platform counts as linked.</summary>
    public void SetLoginToken(string? token, string? platform)
    {
        if (token is null)
        {
            CredentialStore.Delete(LoginTokenKey);
        }
        else
        {
            CredentialStore.Write(LoginTokenKey, token);
            SetPlatformLogged(platform);
        }
        Storage.SetItem(LoginPlatformKey, platform);
    }

    public void ClearToken()
    {
        CredentialStore.Delete(LoginTokenKey);
        Storage.RemoveItem(LoginTokenKey);
        Storage.RemoveItem(LoginPlatformKey);
        _session = null;
    }

    /// <summary>Drops the logins on their way.</summary>
    public void Dispose()
    {
        foreach (var loader in _loginLoaders)
            loader.Dispose();
        _loginLoaders.Clear();
    }

    public void LogoutMobileLogin()
    {
        if (IsLinked(LoginPlatform.MobilePlatformLogin))
            MobilePlatformLoginHandler.Logout(this);
    }

    /// <summary>Each login ends for itself: a late answer is never taken for that of another platform.</summary>
    private T Begin<T>(T loader)
        where T : VelmoraURLLoader
    {
        loader.OnSuccess = text => OnLoaderSuccess(loader, text);
        loader.OnFail = error =>
        {
            _loginLoaders.Remove(loader);
            OnFail?.Invoke(error);
        };
        _loginLoaders.Add(loader);
        return loader;
    }

    private void OnLoaderSuccess(VelmoraURLLoader loader, string text)
    {
        _loginLoaders.Remove(loader);
        var response = new ProcessedResponse(text);
        if (response.Error is { } error)
        {
            // It would be refused again, and the player has other ways in.
            if (loader is LoginTokenLoader && error.Id == ErrorCode.LoginValidationError)
                CredentialStore.Delete(LoginTokenKey);
            OnFail?.Invoke(error);
            return;
        }
        // The player is in: no other answer may bring a second session.
        Dispose();
        var session = new SessionData(response.Data);
        UpdateDataFromSession(session, loader.LoginPlatform);
        if (IsLinked(LoginPlatform.MobilePlatformLogin))
            MobilePlatformLoginHandler.SignInWithoutGameLogin();
        OnSuccess?.Invoke(session);
    }

    private void UpdateDataFromSession(SessionData session, string? platform)
    {
        _session = session;
        if (session.LoginToken is { } token)
            SetLoginToken(token, platform);
        else
            SetPlatformLogged(platform);
        if (!string.IsNullOrEmpty(session.DeviceId))
        {
            Storage.SetItem(DeviceIdKey, session.DeviceId);
            Storage.SetItem(DevicePidKey, Utils.NumberText(session.Pid));
        }
        if (platform == LoginPlatform.Device)
        {
            SetLinked(LoginPlatform.Facebook, false);
            SetLinked(LoginPlatform.Portal, false);
            SetLinked(LoginPlatform.MobilePlatformLogin, false);
        }
        if (!SwappingAccounts)
            return;
        foreach (var other in LinkedPlatforms)
        {
            if (other != platform)
                LogoutFrom(other);
        }
        SwappingAccounts = false;
    }

    private void LogoutFrom(string platform)
    {
        if (platform == LoginPlatform.MobilePlatformLogin)
            LogoutMobileLogin();
        if (platform == LoginPlatform.Facebook && IsLinked(platform))
            FacebookToken.Logout();
        SetLinked(platform, false);
    }

    private void SetPlatformLogged(string? platform)
    {
        if (LoginPlatform.IsMobilePlatform(platform))
            SetLinked(LoginPlatform.MobilePlatformLogin, true);
        else if (platform is LoginPlatform.Facebook or LoginPlatform.Portal or LoginPlatform.SignInWithApple)
            SetLinked(platform, true);
    }

    /// <summary>Earlier versions kept the token in the file. It leaves the file only once it is safe.</summary>
    private static void MoveOldToken()
    {
        if (Storage.GetItem(LoginTokenKey) is not { } token)
            return;
        CredentialStore.Write(LoginTokenKey, token);
        Storage.RemoveItem(LoginTokenKey);
    }
}
