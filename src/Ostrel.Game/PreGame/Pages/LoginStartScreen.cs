using Ostrel.Game.Foundation;
using Ostrel.UI;

namespace Ostrel.Game.PreGame;

/// <summary>The first panel: play at once, or sign in with an account.</summary>
internal sealed class LoginStartScreen(LoginScreen loginScreen, LoginScreenController controller)
    : LoginViewController(loginScreen, controller)
{
    [Component]
    private Button? btnFacebook;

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
        MapButton(btnPlay, LoginScreen.LocalLogin);
        MapButton(btnPortal, Controller.OpenPortalLogin);
        MapButton(btnClose, RestartGame);
        var login = VelmoraAIR.Login;
        View!.CurrentState = !login.SwappingAccounts && login.HasDeviceProgress() ? "CONTINUE" : ParsingContext.DefaultState;
        btnClose.Visible = login.SwappingAccounts;
    }

    /// <summary>The player keeps the account he has.</summary>
    private static void RestartGame()
    {
        VelmoraAIR.Login.CancelSwappingAccounts();
        GameContext.AppService.Reload();
    }
}
