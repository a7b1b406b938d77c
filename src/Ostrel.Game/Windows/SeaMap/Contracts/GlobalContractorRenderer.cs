namespace Ostrel.Game.Windows;

/// <summary>A milestone beside the window's one bar; the next one says how far it is.</summary>
public sealed class GlobalContractorRenderer : MilestoneRow
{
    [Component] private Label lblProgressNumber = null!;

    protected override void Draw(GlobalContractorMilestoneDefinition milestone)
    {
        base.Draw(milestone);
        lblProgressNumber.Visible = IsCurrent && !Errand.Place.MilestoneConfirmationPending;
        lblProgressNumber.Text = "PERCENT".Localized(Math.Max(1, Errand.MilestonePercent));
    }
}
