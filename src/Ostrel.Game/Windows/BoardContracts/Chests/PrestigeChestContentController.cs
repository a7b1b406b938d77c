namespace Ostrel.Game.Windows;

/// <summary>The look into the chest of a prestige cycle: a picture of everything that may be in it.</summary>
public sealed class PrestigeChestContentController(IView view, Action onClose) : ChestContentController(view, onClose)
{
    [Component] private ListControl lstRewards = null!;

    protected override void ShowRewards(IBoardContractCycleChestContent content)
    {
        var rows = content.Guaranteed.Chunk(PrestigeChestContentRewardRenderer.ItemsPerRow).ToList();
        lstRewards.Show<PrestigeChestContentRewardRenderer>(rows);
        View.CurrentState = rows.Count switch
        {
            <= 1 => "ONE_ROW",
            2 => "TWO_ROWS",
            3 => "THREE_ROWS",
            _ => "MORE_ROWS",
        };
    }
}
