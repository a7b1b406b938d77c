/*
 * Shows one milestone's chest as a popup, filled once in Begin from the contractor and an index.
 * Open is the way in for the milestone rows and the newer send window, and it keeps the index
 * within the list.
 */
namespace Ostrel.Game.Windows;

/// <param name="Index">Of the milestone, from 0.</param>
public sealed record MilestoneChest(GlobalContractorModel Contractor, int Index);

/// <summary>What the chest of a milestone may hold, and how many contracts fill it.</summary>
public sealed class GlobalContractorChest : Window<MilestoneChest>
{
    [Component] private Label lblTitle = null!, lblFilled = null!;
    [Component] private BoundsImage imgChest = null!;
    [Component] private ListControl lstRewards = null!;

    public GlobalContractorChest() => AddTrait(KeyboardTrait.CloseStatic());

    /// <summary>
    /// After all of 5 milestones are claimed, the confirmed level is 5, and the cap turns it into
    /// index 4, the last chest. The list needs at least one milestone.
    /// </summary>
    public static void Open(GlobalContractorModel contractor, int index) =>
        GameContext.UI.Show(UIView.GlobalContractorChest, UILayerType.Popup, new MilestoneChest(contractor, Math.Min(index, contractor.Milestones.Count - 1)));

    protected override void Begin(MilestoneChest chest)
    {
        var (contractor, index) = chest;
        var milestone = contractor.Milestones[index];
        // The confirmed level counts claimed chests, so at level 2 the indexes 0 and 1 are taken.
        var isTaken = index < contractor.MilestoneConfirmedLevel;
        View.CurrentState = index == contractor.Milestones.Count - 1 ? "LAST" : "default";
        View.Fill(lblTitle, index + 1);
        // A taken chest is reported as such before the contracts left are looked at. With none
        // left it is full but not yet claimed.
        lblFilled.Text = isTaken ? "SEND_CHEST_TAKEN".Localized()
            : contractor.ObjectivesUntil(index) is > 0 and var left ? "SEND_CHEST_FILLS".Localized(left)
            : "SEND_CHEST_FULL".Localized();
        imgChest.Picture.ShowChest(milestone.Chest, isOpen: isTaken);
        lstRewards.Show<LevelupReward>(milestone.Rewards.Select(static reward => new GeneratedRewardData(ObjectType.From(reward.Type), reward.DefId, reward.Amount)));
    }
}
