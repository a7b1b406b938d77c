using Ostrel.Game.Foundation;
using Ostrel.UI;

namespace Ostrel.Game.PreGame;

/// <summary>A panel of the login page.</summary>
/// <param name="controller">Null for a panel inside the game, which replaces all that leads to the page.</param>
internal abstract class LoginViewController(LoginScreenController? controller) : UIController
{
    protected LoginScreen LoginScreen => Controller.LoginScreen;

    protected LoginScreenController Controller => controller!;

    /// <summary>The panel lives in a view of its own within the page.</summary>
    public override void SetView(IView? view) =>
        base.SetView(view?.ComponentsMap?.GetValueOrDefault("nestedLoginView") as IView ?? view);

    public override void Start()
    {
        base.Start();
        MapSignal(GameContext.NativeStage.OnBackButton, OnBackKey);
    }

    /// <summary>After a message: the keyboard returns to where the player needs it.</summary>
    public virtual void GoOn()
    {
    }

    /// <summary>False when the panel has nothing to go back to.</summary>
    protected virtual bool GoBack() => false;

    private void OnBackKey(Action preventDefault)
    {
        if (controller?.LoginScreen.CloseError() == true || GoBack())
            preventDefault();
    }
}
