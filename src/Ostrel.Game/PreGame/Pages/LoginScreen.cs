namespace Ostrel.Game.PreGame;

/// <summary>The page on which the player chooses how to enter: as this machine's guest or with an account.</summary>
public sealed class LoginScreen : OuterUIScreen
{
    /// <summary>The state of a panel while an answer is awaited.</summary>
    public const string Locked = "LOCKED";

    /// <summary>Its state at all other times.</summary>
    public const string Unlocked = "UNLOCKED";

    private const int LongestLock = 20000;
    private const string Error = "ERROR";

    private static readonly Logger Log = Logger.Of<LoginScreen>();

    private readonly Action<SessionData> _onSession;
    private readonly LoginScreenController _control;
    private int _timeoutId = -1;

    [Component]
    private NestedView nestedLoginView = null!;

    [Component]
    private IHaveText lblErrorText = null!;

    [Component]
    private Button btnErrorClose = null!;

    [Component]
    private Button btnQuit = null!;

    public LoginScreen(Action<SessionData> onSession)
        : base("login")
    {
        _onSession = onSession;
        _control = new LoginScreenController(this);
        if (View is null)
            return;
        btnErrorClose.OnTriggered.Add(() => CloseError());
        // In the whole screen, and on some desktops, the window has no button for that.
        btnQuit.OnTriggered.Add(static () => Engine.Instance.Context.Window.Close());
        _control.SetCreated();
        _control.SetView(View);
        _control.SetStarted(true);
        _control.Start();
        PreloaderScreen.Instance?.ShowProgress(false);
        if (AppConfig.MistakenSetting is not { } line)
            return;
        AppConfig.MistakenSetting = null;
        SetError(GameContext.Localization.GetValue("START_SETTINGS", [line]));
    }

    private static VelmoraAIRLogin Login => VelmoraAIR.Login;

    /// <summary>With the account that the player has linked, or else as this machine's guest.</summary>
    public void Play()
    {
        InitLogin();
        if (Login.HasToken() && !Login.IsLoggedViaDevice())
        {
            Login.LoginTokenSession();
            return;
        }
        Log.Info("Login device - start.");
        Login.Device();
    }

    public void FbLogin()
    {
        Log.Info("Login facebook - start.");
        InitLogin();
        Login.Facebook();
    }

    public void MobilePlatformLogin()
    {
        InitLogin();
        Login.MobilePlatformLogin();
    }

    public void SignInWithApple()
    {
        InitLogin();
        Login.SignInWithApple();
    }

    public void PortalLogin(string name, string password)
    {
        Log.Info("Login portal - start.");
        InitLogin();
        Login.Portal(name, password);
    }

    /// <param name="onFail">The panel says itself what was wrong.</param>
    public void Register(string name, string password, Action<GameError> onFail)
    {
        Login.OnSuccess = OnLoginSuccess;
        Login.OnFail = onFail;
        Login.Register(name, password);
    }

    /// <summary>The stored login is no longer good: here is why, and then the form for e-mail accounts.</summary>
    public void SignInAgain(string message)
    {
        _control.OpenPortalLogin();
        SetError(message);
    }

    /// <summary>A message over the page. Until it is closed nothing else can be pressed.</summary>
    public void SetError(string? message)
    {
        ClearTimeout();
        View!.CurrentState = Error;
        lblErrorText.Text = message;
        nestedLoginView.CurrentState = Locked;
    }

    /// <summary>False when there is no message to close.</summary>
    public bool CloseError()
    {
        if (!View!.IsCurrentState(Error))
            return false;
        View.ChangeStateToDefault();
        Unlock();
        _control.GoOn();
        return true;
    }

    public override void Dispose()
    {
        if (View is null)
            return;
        ClearTimeout();
        _control.Stop();
        _control.SetStarted(false);
        _control.SetDisposed();
        PreloaderScreen.Instance?.ShowProgress(true);
        base.Dispose();
    }

    private void Unlock()
    {
        ClearTimeout();
        nestedLoginView.CurrentState = Unlocked;
    }

    /// <summary>After a while the player may try again, or do something else. An answer that comes after all still counts.</summary>
    private void InitLogin()
    {
        ClearTimeout();
        _timeoutId = SynchronizedTime.SetTimeout(Unlock, LongestLock);
        nestedLoginView.CurrentState = Locked;
        Login.OnSuccess = OnLoginSuccess;
        Login.OnFail = OnError;
    }

    private void OnLoginSuccess(SessionData session)
    {
        Log.Info("Login success.");
        Dispose();
        _onSession(session);
    }

    private void OnError(GameError error)
    {
        switch (error.Id)
        {
            case ErrorCode.UserCancelledActionGp1 or ErrorCode.UserCancelledActionGp2:
                Unlock();
                break;
            case ErrorCode.GoToStore:
                MobileLoginErrorScreen.OpenGoToStoreError();
                Log.Info("Login error - unsupported mobile version");
                break;
            case ErrorCode.UserCancelledAction:
                SetError(error.Message);
                Log.Info("Login error - login cancelled");
                break;
            case GameError.NetworkFailure:
                SetError(GameContext.Localization.GetValue("START_NO_NETWORK"));
                break;
            case ErrorCode.LoginValidationError:
                SignInAgain(error.Message);
                break;
            case ErrorCode.OperationDisabledCancelledIos:
                SetError(GameContext.Localization.GetValue("SPCLMA027"));
                break;
            default:
                SetError(error.Message);
                Log.Warn("Login error.{0}", error.Message);
                break;
        }
    }

    private void ClearTimeout()
    {
        SynchronizedTime.ClearTimeout(_timeoutId);
        _timeoutId = -1;
    }
}
