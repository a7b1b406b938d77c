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

    /// <summary>After a message: the keyboard returns to where the player needs it.</summary>
    public virtual void GoOn()
    {
    }

    /// <summary>The key does what the button that leads back does, where there is one.</summary>
    public virtual void GoBack()
    {
    }
}
