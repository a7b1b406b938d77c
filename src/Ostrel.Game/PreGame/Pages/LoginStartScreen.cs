/*
 * Offers the ways into the game and passes each press to LoginScreen, or to the controller for the
 * e-mail panel. Start shows and wires the sign-ins that fit the platform and hides the rest. While
 * accounts are being swapped btnClose appears too, and both it and the back key give up the swap
 * and play on.
 */
namespace Ostrel.Game.PreGame;

/// <summary>The first panel: play at once, or sign in with an account.</summary>
internal sealed class LoginStartScreen(LoginScreenController controller) : LoginViewController(controller)
{
    [Component]
    private Button? btnFacebook;

    [Component]
    private Button? btnGooglePlay;

    [Component]
    private Button? btnGameCenter;

    [Component]
    private Button? btnSignInWithApple;

    [Component]
    private Button btnPlay = null!;

    [Component]
    private Button btnPortal = null!;

    [Component]
    private Button btnClose = null!;

    public override void Start()
    {
        base.Start();
        MapButton(btnFacebook, LoginScreen.FbLogin);
        MapButton(btnPlay, LoginScreen.Play);
        MapButton(btnPortal, Controller.OpenPortalLogin);
        MapButton(btnClose, StayWithTheAccount);
        var login = VelmoraAIR.Login;
        Offer(btnGooglePlay, AppConfig.IsAndroid(), LoginScreen.MobilePlatformLogin);
        Offer(btnGameCenter, AppConfig.IsIos(), LoginScreen.MobilePlatformLogin);
        Offer(
            btnSignInWithApple,
            AppConfig.IsIos() && login.IsSignInWithAppleSupported() && GameContext.RemoteConfig.SignInWithAppleEnabled,
            LoginScreen.SignInWithApple);
        // CONTINUE needs progress on this device or a token, and no swap under way. A player with
        // a token who is swapping accounts therefore gets the default state.
        View!.CurrentState = !login.SwappingAccounts && (login.HasDeviceProgress() || login.HasToken()) ? "CONTINUE" : ParsingContext.DefaultState;
        btnClose.Visible = login.SwappingAccounts;
    }

    public override void GoBack()
    {
        // The button is visible only during a swap, so its visibility tells whether there is
        // anything to go back to.
        if (btnClose.Visible)
            StayWithTheAccount();
    }

    private void Offer(Button? button, bool isAvailable, Action signIn)
    {
        button?.Visible = isAvailable;
        if (isAvailable)
            MapButton(button, signIn);
    }

    private void StayWithTheAccount()
    {
        // The swap is cancelled before Play, which looks at the login to choose between the linked
        // account and the guest.
        VelmoraAIR.Login.CancelSwappingAccounts();
        LoginScreen.Play();
    }
}
