/*
 * Opens the subscription offer once the app has initialised, or when the player reaches the
 * offer's level, provided the model agrees. If something covers the screen, ShowPopup listens for
 * views being hidden and asks everything again each time.
 */
namespace Ostrel.Game.Windows;

/// <summary>Opens the subscription's offer by itself now and then, but never over another window.</summary>
public sealed class SubscriptionHUDControl : HudTrait
{
    public override void Start()
    {
        base.Start();
        MapSignal(GameContext.SharedDispatcher.AppInitFinished, ShowPopup);
        MapSignal(GameContext.SharedDispatcher.AppDisposeStarted, Stop);
        // Without an offer the comparison with null is false, and no listener is added.
        if (GameContext.PlayerModel.Level < GameContext.Subscription.Avail?.PlayerLevel)
            MapListener(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, OnLevelChanged);
    }

    private void OnLevelChanged(PlayerModelEvent changed)
    {
        if (GameContext.Subscription.Avail?.PlayerLevel == changed.CurrentLevel)
            ShowPopup();
    }

    private void OnHideView(UIServiceEvent hidden) => ShowPopup();

    private void ShowPopup()
    {
        var ui = GameContext.UI;
        if (!GameContext.Subscription.ShowPopup(GameContext.SynchronizedTime.Timestamp))
            return;
        if (ui.IsSomethingCoveringScreen())
        {
            MapListener(ui, UIServiceEvent.HideView, OnHideView);
            return;
        }

        // Removed before the offer opens, so that closing a later window does not bring it up
        // again.
        UnmapListener(ui, UIServiceEvent.HideView, OnHideView);
        new SubscriptionShownCommand().Execute();
        ShipShop.OpenSubscription();
    }
}
