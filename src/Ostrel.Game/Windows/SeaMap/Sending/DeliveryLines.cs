/*
 * Writes a contract's progress as text and bar, with a line below for what is coming, all from the
 * errand's load and the objective at the moment of the call, so Show must be repeated after a
 * change.
 */
namespace Ostrel.Game.Windows;

/// <summary>The older windows' account of a contract: what is wanted, and what the chosen ship or those under way bring.</summary>
public sealed class DeliveryLines(IView view) : ViewPart(view)
{
    private readonly DeliveryBar _bar = new(view);

    [Component] private Image imgProgress = null!;
    [Component] private Label lblProgressNumber = null!, lblDeliver = null!, lblDeliverNumber = null!, lblBonusAmount = null!;

    public static string ProgressText(Objective objective) => $"{Utils.FormatNumber(objective.Covered)}/{Utils.FormatNumber(objective.Goal)}";

    /// <summary>Says what the factor of a contract means.</summary>
    public static void FillBonusTooltip(IView view)
    {
        // A layout without this tooltip or its label is left as it is.
        if (view.Find<IView>("bonusTooltip")?.Find<Label>("mainText") is { } tip)
            (tip.Width, tip.WordWrap, tip.Text) = (500, true, "SEND_FACTOR_TIP".Localized());
    }

    public void Show(Errand errand, Objective objective)
    {
        var load = errand.Load;
        imgProgress.Picture.ShowReward(objective.Type, objective.MaterialId);
        lblProgressNumber.Text = ProgressText(objective);
        View.Fill(lblBonusAmount, objective.MaterialKoef);
        _bar.Show(objective, load);
        // Without a ship, 40 on the way reads as a plain 40 under DST024; with a ship that would
        // load 40, it is +40 under DST011.
        var (caption, sign, amount) = errand.Ship is null ? ("DST024", "", objective.OnTheWay) : ("DST011", "+", load.Total);
        // Amounts below 1 hide both labels, as does any stage but Open.
        lblDeliver.Visible = lblDeliverNumber.Visible = errand.Stage == Stage.Open && amount >= 1;
        lblDeliver.Text = caption.Localized();
        View.Fill(lblDeliverNumber, sign + Utils.FormatNumber(amount));
    }
}
