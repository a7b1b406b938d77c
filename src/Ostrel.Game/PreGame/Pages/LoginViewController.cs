using Ostrel.Game.Foundation;
using Ostrel.UI;

namespace Ostrel.Game.PreGame;

/// <summary>A panel of the login page.</summary>
internal abstract class LoginViewController(LoginScreen loginScreen, LoginScreenController controller) : UIController
{
    protected LoginScreen LoginScreen { get; } = loginScreen;

    protected LoginScreenController Controller { get; } = controller;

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
        if (LoginScreen.CloseError() || GoBack())
            preventDefault();
    }
}
