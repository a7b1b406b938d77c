/*
 * Start gives the log the player id of the last login and calls MobileLogin, which shows the login
 * screen or signs in with what is stored. Success on either way arrives in SetData, which fills
 * GameContext and ends the step. A failed stored sign-in arrives in OnError, which opens a
 * matching error page or, for a refused token, signs in again by the stored platform.
 */
using Ostrel.Game.PreGame;

namespace Ostrel.Game.App;

/// <summary>Signs the player in. Whatever stands in the way has a page and a way back, so this step never fails.</summary>
public sealed class SessionInitStep() : SequenceStep("session", typeof(OuterUIInitStep), typeof(GDPRStep))
{
    private const string PlayerIdKey = "PID";

    /// <summary>A server that refuses every token is not asked for ever.</summary>
    private const int MostTokenProblems = 2;

    private static readonly Logger Log = Logger.Of<SessionInitStep>();

    /// <summary>
    /// The step holds one screen at a time: DisplayLoginScreen disposes the former one, and SetData
    /// or Cancel the last.
    /// </summary>
    private LoginScreen? _loginScreen;
    /// <summary>
    /// Counts for the whole life of the step. MobileLogin does not reset it, so coming back from an
    /// error page grants no new attempts.
    /// </summary>
    private int _tokenProblems;

    private static VelmoraAIRLogin Login => VelmoraAIR.Login;

    public override void Start()
    {
        Log.Info("Start.");
        // Lets log records name the player before the server has answered; SetData later
        // overwrites both the record and the stored id.
        if (VelmoraAIR.Storage.GetItem(PlayerIdKey) is { } playerId)
            GameContext.Logstash.Record.PlayerId = playerId;
        MobileLogin();
    }

    public override void Cancel()
    {
        Login.Dispose();
        _loginScreen?.Dispose();
    }

    private void MobileLogin()
    {
        VelmoraAIRLogin.ClientVersion = AppConfig.ReleaseVersion;
        var goesOn = Login.GoesOn;
        // The flag counts for one pass: it is read and cleared here, so the next pass on a desktop
        // shows the login screen unless it was set again.
        Login.GoesOn = false;
        // Swapping accounts shows the screen on every platform. Otherwise only a desktop without
        // the flag does; a desktop with it, or another platform, signs in as before.
        if (Login.SwappingAccounts || (AppConfig.IsDesktop() && !goesOn))
            DisplayLoginScreen();
        else
            SignInAsBefore();
    }

    private void SignInAsBefore()
    {
        // Both handlers are set before a login begins. LoginByStoredPlatform sets none for the
        // calls it makes on Login and relies on these.
        Login.OnSuccess = Guard<SessionData>(SetData);
        Login.OnFail = Guard<GameError>(OnError);
        if (Login.HasToken())
            Login.LoginTokenSession();
        else
            Login.Device();
    }

    private LoginScreen DisplayLoginScreen()
    {
        PreloaderScreen.Show();
        _loginScreen?.Dispose();
        return _loginScreen = new LoginScreen(Guard<SessionData>(SetData));
    }

    private void OnError(GameError error)
    {
        if (error.Id != ErrorCode.Maintenance)
            PreloaderScreen.Show();
        switch (error.Id)
        {
            case ErrorCode.Maintenance:
                Log.Info("Login error - global maintenance");
                MobileLoginErrorScreen.OpenGlobalMaintenanceError(MobileLogin);
                break;
            case ErrorCode.PlayerMaintenance:
                Log.Info("Login error - player maintenance");
                MobileLoginErrorScreen.OpenPersonalMaintenanceError(MobileLogin);
                break;
            case ErrorCode.PlayerBanned:
                Log.Info("Login error - player banned");
                MobileLoginErrorScreen.OpenBannedError(MobileLogin);
                break;
            // The count rises only when the id matches. The first two refusals find 0 and 1 and
            // sign in again; the third finds 2, fails the condition and falls to the default case
            // with its error page. Only the second retry is logged as a warning, since the count
            // is 1 after the first.
            case ErrorCode.LoginValidationError when _tokenProblems++ < MostTokenProblems:
                if (_tokenProblems > 1)
                    Log.Warn("Login validation error: {0} {1} platform: {2}", error.Message, error.Id, Login.StoredPlatform);
                LoginByStoredPlatform(error.Message);
                break;
            case ErrorCode.GoToStore:
                Log.Info("Login error - unsupported mobile version");
                MobileLoginErrorScreen.OpenGoToStoreError();
                break;
            case GameError.NetworkFailure:
                Log.Info("Login error - no network");
                MobileLoginErrorScreen.OpenNetworkError(MobileLogin);
                break;
            default:
                Log.Warn("SessionInitStep.onError: {0}", error.Message);
                MobileLoginErrorScreen.OpenLoginError(MobileLogin);
                break;
        }
    }

    /// <summary>The stored token is no longer good: the player signs in the way he did before.</summary>
    private void LoginByStoredPlatform(string refusal)
    {
        switch (Login.StoredPlatform)
        {
            case LoginPlatform.Device:
                Login.Device();
                break;
            case LoginPlatform.Facebook:
                Login.Facebook();
                break;
            case LoginPlatform.MobilePlatformLogin:
                Login.MobilePlatformLogin(logout: true);
                break;
            case LoginPlatform.Portal:
                // The new screen is returned so that it can be given the server's message.
                DisplayLoginScreen().SignInAgain(refusal);
                break;
            default:
                DisplayLoginScreen();
                break;
        }
    }

    private void SetData(SessionData session)
    {
        // The sign-in may have come by way of an error page or the login screen, so both are taken
        // away first.
        MobileLoginErrorScreen.Close();
        _loginScreen?.Dispose();
        _loginScreen = null;
        GameContext.SetValue(session);
        if (session.IsTester)
            GameContext.SetValue(new TestersConsole());
        Log.Info("Received session data: {0}", session);
        GameContext.SetValue(new Filelist(session));
        GameContext.Logstash.Record.PlayerId = Utils.NumberText(session.Pid);
        GameContext.Logstash.Endpoint = session.Logger;
        PreloaderScreen.Show();
        GameContext.AppService.Tracking.LoginFinished();
        VelmoraAIR.Storage.SetItem(PlayerIdKey, Utils.NumberText(session.Pid));
        // This must stay last: UIServiceInitStep waits for this step and reads the session and the
        // file list from GameContext as it starts.
        Success();
    }
}
