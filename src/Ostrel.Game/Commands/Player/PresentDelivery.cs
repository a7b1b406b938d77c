namespace Ostrel.Game.Commands;

/// <summary>Presents and messages, in a window that comes as soon as nothing covers the screen.</summary>
public static class PresentDelivery
{
    public static void Show(IReadOnlyList<PushItemData> items)
    {
        if (items.Count == 0)
            return;
        // Whoever has sent them has forgotten them by now, and their window may have to wait.
        foreach (var item in items.Where(static item => item.Claim && item.IsPresent))
            GameContext.PendingRewards.Hold(item, [item], new RewardTerms(SourceType.Reward, item.PlayerLevel));
        GameContext.UI?.ShowViewIfPossible(UIView.PushItem, UILayerType.Alert, data: items);
    }
}
