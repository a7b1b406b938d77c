using Ostrel.Game.PreGame;

namespace Ostrel.Game.Windows;

/// <summary>What every window does that gives the city a further way to sign in. An answer may come after its window has closed.</summary>
internal static class AccountLinking
{
    /// <summary>The player signs in elsewhere; however long that takes, the game does not begin anew for it.</summary>
    public static void Facebook(Action<VelmoraConnectResult> onSuccess, Action<GameError> onFail)
    {
        var app = GameContext.AppService;
        app.WatchOff();
        Expect(
            result =>
            {
                app.WatchOn();
                onSuccess(result);
            },
            error =>
            {
                app.WatchOn();
                onFail(error);
            });
        VelmoraAIR.Connect.Facebook();
    }

    /// <summary>Who hears of the next request. An answer that outlives the session is for nobody.</summary>
    public static void Expect(Action<VelmoraConnectResult> onSuccess, Action<GameError> onFail)
    {
        var ui = GameContext.UI;
        VelmoraAIR.Connect.OnSuccess = InSession(onSuccess);
        VelmoraAIR.Connect.OnFail = InSession(onFail);

        Action<T> InSession<T>(Action<T> handler) => answer =>
        {
            if (!ui.IsDisposing)
                handler(answer);
        };
    }

    /// <returns>The dialog in which the player chooses between two cities, if he has to.</returns>
    public static ConnectAccount? Follow(VelmoraConnectResult result)
    {
        if (result.IsOK)
            GameContext.AppService.Reload();
        else if (result.IsUnableToResolve)
            AskForSupport(result);
        var dialog = result.IsConflict ? OpenDialog() : null;
        dialog?.DisplayAccountChoosing(result);
        return dialog;
    }

    public static ConnectAccount? OpenDialog() => GameContext.UI.ShowView(UIView.ConnectAccount, UILayerType.Window2) as ConnectAccount;

    public static void AskForSupport(VelmoraConnectResult result) =>
        GameContext.UI.Show(UIView.SupportDialog, UILayerType.Window2, result.FreshDeskURL ?? AppConfig.SupportURL);
}
