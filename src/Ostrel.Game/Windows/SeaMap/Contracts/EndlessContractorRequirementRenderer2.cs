/*
 * Draws a slot's name, picture and progress, and sends the slot's id through the list's signal
 * when tapped. The window that owns the list then makes the choice.
 */
namespace Ostrel.Game.Windows;

/// <summary>One slot of an endless contractor's objective. A tap chooses it, unless enough is on its way.</summary>
public sealed class EndlessContractorRequirementRenderer2 : Row<EndlessObjectiveRequirementData>
{
    [Component] private ProgressBar pbProgress = null!;
    [Component] private Label lblProgress = null!, lblRequirement = null!;
    [Component] private Image imgRequirement = null!;
    [Component] private Button btnRequirement = null!;

    protected override void Begin(EndlessObjectiveRequirementData slot) => MapButton(btnRequirement, OnBtnRequirement);

    protected override void Draw(EndlessObjectiveRequirementData slot)
    {
        var objective = EndlessContractorSendShipDelegate.ObjectiveOf(slot);
        View.CurrentState = slot.IsCompleteWithOnTheWay ? "COMPLETE" : "default";
        imgRequirement.Picture.ShowReward(objective.Type, objective.MaterialId);
        View.Fill(lblRequirement, RewardName.Of(objective.Type, objective.MaterialId));
        // The long factor keeps the product from overflowing an int, and a goal below 1 gives 0
        // instead of a division by zero. Covered 30 of 40 gives 75.
        View.Fill(lblProgress, objective.Goal < 1 ? 0 : objective.Covered * 100L / objective.Goal);
        pbProgress.Max = Math.Max(1, objective.Goal);
        pbProgress.Value = objective.Covered;
    }

    private void OnBtnRequirement()
    {
        // A slot with enough done or on its way stays visible but ignores the tap.
        if (!Item.IsCompleteWithOnTheWay)
            Tell(Item.SlotId);
    }
}
