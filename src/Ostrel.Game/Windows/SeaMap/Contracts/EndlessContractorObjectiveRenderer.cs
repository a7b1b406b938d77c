namespace Ostrel.Game.Windows;

/// <summary>One slot to choose from; a tick stands for one that needs no more ships.</summary>
public sealed class EndlessContractorObjectiveRenderer : Row<EndlessObjectiveRequirementData>
{
    [Component] private Image imgMaterial = null!;
    [Component] private Label lblName = null!;
    [Component] private Button btnMaterial = null!;

    protected override void Begin(EndlessObjectiveRequirementData slot) => MapButton(btnMaterial, () => Tell(slot));

    protected override void Draw(EndlessObjectiveRequirementData slot)
    {
        View.CurrentState = slot.IsCompleteWithOnTheWay ? "COMPLETE" : "default";
        imgMaterial.Picture.ShowReward(slot.ObjectiveTypeId, slot.ObjectiveDefId);
        View.Fill(lblName, RewardName.Of(slot.ObjectiveTypeId, slot.ObjectiveDefId));
    }
}
