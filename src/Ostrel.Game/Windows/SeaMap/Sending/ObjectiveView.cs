namespace Ostrel.Game.Windows;

/// <summary>What a place asks for, the player's stock of it, and a bar of what is covered and what the chosen ship would add.</summary>
public sealed class ObjectiveView(IView view) : ViewPart(view)
{
    private readonly DeliveryBar _bar = new(view);

    [Component] private Image? imgProgress;
    [Component] private Label? lblInStock, lblProgress, lblToDeliver;
    [Component] private IView? tipMaterial;

    public void Show(Objective objective, Load load)
    {
        imgProgress?.Picture.ShowReward(objective.Type, objective.MaterialId);
        tipMaterial?.Find<Label>("lblRequirementDesc")?.Text =
            (objective.OfSailors ? "SPDT546" : Material.DescLoc(objective.MaterialId)).Localized();
        View.CurrentState = objective.Owned > 0 ? "IN_STOCK" : "ZERO_STOCK";
        View.Fill(lblInStock, Utils.FormatNumber(Math.Floor(objective.Owned)));
        View.Fill(lblProgress, Utils.FormatNumber(objective.Covered), Utils.FormatNumber(objective.Goal));
        View.Fill(lblToDeliver, Utils.FormatNumber(Math.Max(0, objective.Remaining)));
        _bar.Show(objective, load);
    }
}
