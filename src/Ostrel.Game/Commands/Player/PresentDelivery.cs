namespace Ostrel.Game.Commands;

/// <summary>Presents and messages, in a window.</summary>
public static class PresentDelivery
{
    /// <summary>Presents wait until nothing covers the screen.</summary>
    public static void Show(IReadOnlyList<PushItemData> items)
    {
        if (items.Count == 0)
            return;
        // Whoever has sent them has forgotten them by now, and their window may have to wait.
        foreach (var item in items.Where(static item => item.Claim && item.IsPresent))
            GameContext.PendingRewards.Hold(item, [item], new RewardTerms(SourceType.Reward, item.PlayerLevel));
        if (items.All(static item => item.ObjectType == ObjectType.CmMessage))
            Say(items);
        else
            GameContext.UI?.ShowViewIfPossible(UIView.PushItem, UILayerType.Alert, data: items);
    }

    /// <summary>
    /// Words alone mostly speak of faults, and those can't wait: a new player has the pilot on the screen for an hour. What is said
    /// again while nobody has read it is said once.
    /// </summary>
    private static void Say(IReadOnlyList<PushItemData> items)
    {
        if (GameContext.UI is { } ui && !ui.ViewHasTarget(UIView.PushItem, items[0].Words))
            ui.Show(UIView.PushItem, UILayerType.MaxLayer, items, target: items[0].Words);
    }
}
