namespace Ostrel.Game.Windows;

/// <summary>The button of both lists of ships that unloads all at once. It belongs to the subscription, and leads others to that.</summary>
public static class CollectAllButton
{
    private static bool IsOwned =>
        GameContext.SynchronizedTime.Timestamp is var now && GameContext.Subscription.IsActive(now) && GameContext.Subscription.GetCollectAll(now);

    /// <summary>It is there as long as a subscription that unloads all runs, is on offer, or has run out.</summary>
    public static string State(bool hasCargo) =>
        IsOwned ? hasCargo ? "COLLECT_ALL_ENABLED" : "COLLECT_ALL_DISABLED"
        : GameContext.Subscription.GetCollectAll(0) ? "COLLECT_ALL_FOR_CLUB" : "NO_COLLECT_ALL";

    /// <summary>True when the ships are to be unloaded; otherwise the player is shown why not.</summary>
    public static bool Press(Button button, bool hasCargo)
    {
        if (!IsOwned)
            ShipShop.OpenSubscription();
        else if (!hasCargo)
            TextHint.ShowBelow(button, TextHint.NoCargoToCollect);
        else
            return true;
        return false;
    }
}
