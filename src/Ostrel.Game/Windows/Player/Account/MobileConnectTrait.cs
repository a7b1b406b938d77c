/*
 * Shows which sign-ins are linked to the city and starts linking another. The platform buttons go
 * through ConnectPlatform, which adds a time limit; Facebook goes through AccountLinking, and an
 * e-mail address through the ConnectAccount dialog. Platform and Facebook answers meet in
 * HandleAccountConnect or OnConnectError, both of which first return the view to idle. A
 * successful link reloads the game, while a conflict opens the dialog in which the player picks a
 * city.
 */
using Ostrel.Game.PreGame;

namespace Ostrel.Game.Windows;

/// <summary>The account in the settings: which ways to sign in lead to this city, linking another, logging out.</summary>
public sealed class MobileConnectTrait : BaseViewController
{
    /// <summary>How many seconds a platform's sign-in may take.</summary>
    private const int ConnectTimeout = 120;
    private const string Connecting = "CONNECTING";

    [Component] private Button btnLogout = null!, btnFacebook = null!;
    [Component] private Button? btnPortal, btnGooglePlaySignIn, btnGameCenterSignIn, btnSignInWithApple;
    [Component] private UIGroup grpMainHUD = null!;
    [Component] private ToggleButton btnMainHUD = null!;
    [Component] private Label lblPlayerName = null!;

    public MobileConnectTrait() => AddTrait(new LanguageButtonTrait());

    private static VelmoraAIRLogin Login => VelmoraAIR.Login;

    public override void Start()
    {
        base.Start();
        MapButton(btnLogout, static () => Game.Instance?.Logout(swappingAccounts: true));
        MapButton(btnFacebook, OnBtnFacebook);
        MapButton(btnPortal, OnBtnPortal);
        MapButton(btnGooglePlaySignIn, () => ConnectPlatform(VelmoraAIR.Connect.MobilePlatformConnect));
        MapButton(btnGameCenterSignIn, () => ConnectPlatform(VelmoraAIR.Connect.MobilePlatformConnect));
        MapButton(btnSignInWithApple, () => ConnectPlatform(VelmoraAIR.Connect.SignInWithApple));
        grpMainHUD.Visible = GameContext.SessionData.IsTester;
        MapToggle(btnMainHUD, true, static shown => GameContext.UI.LayerVisible(UILayerType.MainHud, shown));
        lblPlayerName.Text = GameContext.PlayerModel.Pid;
        UpdateMobileLoginStates();
    }

    /// <summary>
    /// A sign-in the player cancelled himself needs no message and is passed over in silence.
    /// Errors without a case of their own show the message they bring.
    /// </summary>
    private static void HandleConnectError(GameError error)
    {
        switch (error.Id)
        {
            case GameError.NetworkFailure:
                GameContext.UI.Show(UIView.ErrorScreen, UILayerType.MaxLayer, new ErrorScreenData("SPCLMA004".Localized(), "SPCLMA016".Localized(), ReloadApp: false));
                break;
            case ErrorCode.UserCancelledAction or ErrorCode.UserCancelledActionGp1 or ErrorCode.UserCancelledActionGp2:
                break;
            case ErrorCode.OperationDisabledCancelledIos:
                OuterUI.ShowErrorScreenWithData("SPCLMA021".Localized(), "SPCLMA027".Localized(), reloadApp: false);
                break;
            default:
                OuterUI.ShowErrorScreen(null, error.Message);
                break;
        }
    }

    /// <summary>
    /// Reached when the player keeps the city he is playing, for which the dialog itself does not
    /// reload. Without a dialog there is nothing to wait for.
    /// </summary>
    private static void RestartAfter(ConnectAccount? dialog) => dialog?.SignalFinishedDeviceConnect.Add(GameContext.AppService.Reload);

    private void UpdateMobileLoginStates()
    {
        // The game service is a single link for both systems: it is shown as Game Center on iOS
        // and as Google Play on Android.
        var (anything, gameService) = (Login.IsAnythingLogged(), Login.IsLinked(LoginPlatform.MobilePlatformLogin));
        SetState(anything ? "CONNECTED" : ParsingContext.DefaultState);
        SetState(Login.IsLinked(LoginPlatform.Facebook) ? "FB_CONNECTED" : "FB_DISCONNECTED");
        if (AppConfig.IsIos())
        {
            // An existing Apple link is shown even if the feature is switched off; the offer to
            // link needs both support on the device and the remote setting. If neither applies, no
            // state is set.
            if (Login.IsLinked(LoginPlatform.SignInWithApple))
                SetState("SIGN_IN_WITH_APPLE_CONNECTED");
            else if (Login.IsSignInWithAppleSupported() && GameContext.RemoteConfig.SignInWithAppleEnabled)
                SetState("SIGN_IN_WITH_APPLE_DISCONNECTED");
            SetState(gameService ? "IOS_CONNECTED" : "IOS_DISCONNECTED");
        }
        SetState(!AppConfig.IsAndroid() ? "GP_HIDDEN" : gameService ? "GP_CONNECTED" : "GP_DISCONNECTED");
        // The order matters: a linked address always shows as connected. It is offered only while
        // nothing at all is linked, so with Facebook alone the entry is hidden.
        SetState(Login.IsLinked(LoginPlatform.Portal) ? "PORTAL_CONNECTED" : anything ? "PORTAL_HIDDEN" : "PORTAL_DISCONNECTED");
        // The first page opens a city with an address also without asking for it.
        SetState(Login.IsLinked(LoginPlatform.Portal) || GameContext.PlayerModel.HasPortalAccount ? "HAS_ADDRESS" : "NO_ADDRESS");
    }

    /// <summary>An answer may come when the settings have been closed.</summary>
    private void SetState(string state)
    {
        if (Started)
            View.CurrentState = state;
    }

    /// <summary>
    /// Every end of an attempt comes through here. Removing the trigger keeps an attempt that is
    /// already answered from reporting a timeout later.
    /// </summary>
    private void Idle()
    {
        UnmapTrigger(OnConnectMobileTimeout);
        SetState("IDLE");
    }

    private void OnBtnFacebook()
    {
        SetState(Connecting);
        AccountLinking.Facebook(HandleAccountConnect, OnConnectError);
    }

    private void OnBtnPortal()
    {
        SetState(Connecting);
        var dialog = AccountLinking.OpenDialog();
        dialog?.ConnectPortal();
        // Closing the dialog ends the attempt, whether it linked something or the player gave up.
        dialog?.OnClosed.Add(_ => Idle());
        RestartAfter(dialog);
    }

    private void ConnectPlatform(Action request)
    {
        SetState(Connecting);
        // A trigger left from an earlier press is removed, so the new attempt gets its full 120
        // seconds.
        UnmapTrigger(OnConnectMobileTimeout);
        MapTrigger(OnConnectMobileTimeout, ConnectTimeout);
        // The handlers have to be in place before the request starts, or an immediate answer would
        // go to those of an earlier one.
        AccountLinking.Expect(HandleAccountConnect, OnConnectError);
        request();
    }

    private void HandleAccountConnect(VelmoraConnectResult result)
    {
        GameContext.AppService.WatchOn();
        Idle();
        // Follow returns a dialog only for a conflict; after a plain success it has already asked
        // for the reload, and RestartAfter does nothing.
        RestartAfter(AccountLinking.Follow(result));
    }

    private void OnConnectError(GameError error)
    {
        Idle();
        HandleConnectError(error);
        // The links are read afresh, so the buttons show what is really linked after the failed
        // attempt.
        UpdateMobileLoginStates();
    }

    /// <summary>The request goes on: a late answer still counts.</summary>
    private void OnConnectMobileTimeout()
    {
        Idle();
        OuterUI.ShowErrorScreen(null, "SPCLMA011".Localized() + "\nTimeout");
    }
}
