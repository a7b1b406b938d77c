/*
 * Redraws the block for a chosen slot from the slot's objective and the load that the errand in
 * the list's context has worked out. DeliveryBar draws the bar, and the numbers are set here.
 */
namespace Ostrel.Game.Windows;

/// <summary>What the chosen slot still wants, and what the chosen ship or those under way bring.</summary>
public sealed class EndlessContractorRequirementRenderer : EndlessSlotRow
{
    [Component] private IHaveText lblDeliverNumber = null!, lblProgressNumber = null!, lblBonusAmount = null!;
    [Component] private Image imgProgress = null!;

    protected override void Begin(EndlessContractorViewData data) => DeliveryLines.FillBonusTooltip(View);

    protected override void Draw(EndlessContractorViewData data)
    {
        var (objective, load) = (EndlessContractorSendShipDelegate.ObjectiveOf(data.Requirement), Errand.Load);
        ShowStates("default", CaptainUse.Cargo);
        imgProgress.Picture.ShowReward(objective.Type, objective.MaterialId);
        lblProgressNumber.Text = Utils.FormatNumber(Math.Max(0, objective.Remaining));
        new DeliveryBar(View).Show(objective, load);
        View.Fill(lblBonusAmount, objective.MaterialKoef);
        // With a ship chosen this is its load, such as "+120", or blank when it would bring
        // nothing. Without one it is the amount under way, as long as something remains.
        View.Fill(
            lblDeliverNumber,
            Errand.Ship is not null ? load.Total >= 1 ? "+" + Utils.FormatNumber(load.Total) : ""
            : objective is { OnTheWay: > 0, Remaining: > 0 } ? Utils.FormatNumber(objective.OnTheWay)
            : "");
    }
}
