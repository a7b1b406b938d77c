using Devari2D;
using Ostrel.Game.Foundation;
using Ostrel.Game.Server;
using Ostrel.UI;

namespace Ostrel.Game.PreGame;

/// <summary>The page on which the player chooses how to enter: as this machine's guest or with an account.</summary>
public sealed class LoginScreen : OuterUIScreen
{
    /// <summary>The state of a panel while an answer is awaited.</summary>
    public const string Locked = "LOCKED";

    private const int LongestLock = 20000;
    private const string Unlocked = "UNLOCKED";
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

    public LoginScreen(Action<SessionData> onSession)
        : base("login")
    {
        _onSession = onSession;
        _control = new LoginScreenController(this);
        if (View is null)
            return;
        btnErrorClose.OnTriggered.Add(() => CloseError());
        _control.SetCreated();
        _control.SetView(View);
        _control.SetStarted(true);
        _control.Start();
        PreloaderScreen.Instance?.ShowProgress(false);
    }

    private static VelmoraAIRLogin Login => VelmoraAIR.Login;

    public void LocalLogin()
    {
        Log.Info("Login device - start.");
        InitLogin();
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

    public void Register(string name, string password)
    {
        InitLogin();
        Login.Register(name, password);
    }

    /// <summary>Straight to the page for e-mail accounts.</summary>
    public void SignIn() => _control.OpenPortalLogin();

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

    /// <summary>In words for the player. Of what went wrong on the way only the server's own are.</summary>
    public static string Explain(GameError error)
    {
        var texts = GameContext.Localization;
        switch (error)
        {
            case { Id: GameError.NetworkFailure }:
                return texts.GetValue("SPCLMA016");
            case { Id: ErrorCode.OperationDisabledCancelledIos }:
                return texts.GetValue("SPCLMA027");
            case { Id: ErrorCode.UserCancelledAction }:
                Log.Info("Login error - login cancelled");
                return error.Message;
            default:
                Log.Warn("Login error.{0}", error.Message);
                return error is ServerError { Id: not 0 } ? error.Message : texts.GetValue("SPCLMA018");
        }
    }

    public void Unlock()
    {
        ClearTimeout();
        nestedLoginView.CurrentState = Unlocked;
    }

    public void Lock()
    {
        ClearTimeout();
        _timeoutId = SynchronizedTime.SetTimeout(Unlock, LongestLock);
        nestedLoginView.CurrentState = Locked;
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

    private void InitLogin()
    {
        Lock();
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
            default:
                SetError(Explain(error));
                break;
        }
    }

    private void ClearTimeout()
    {
        SynchronizedTime.ClearTimeout(_timeoutId);
        _timeoutId = -1;
    }
}
