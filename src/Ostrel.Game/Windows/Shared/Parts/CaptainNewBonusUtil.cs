namespace Ostrel.Game.Windows;

/// <summary>What a captain with levels adds to a voyage: one or two icons and the amount.</summary>
public sealed class CaptainNewBonusUtil(IView view) : ViewPart(view)
{
    private const string Cargo = "hud_wooden_box";
    private const int White = -1;

    [Component] private Image? imgBonus1, imgBonus2;
    [Component] private Label? lblBonus;

    /// <summary>A captain who is not hired yet shows what he brings at his first level.</summary>
    public void SetCaptain(CaptainNewDefinition captain, int captainLevel)
    {
        var amount = captain.GetCaptainLevel(Math.Max(captainLevel, 1))?.BonusAmount ?? 0;
        var forMaterial = captain.BonusObjectId >= 1;
        // No first icon stands for that of the material.
        (string? First, string? Second, bool IsShare)? look = captain.BonusType switch
        {
            CaptainNewDefinition.CrewBonus => ("sailor", null, false),
            CaptainNewDefinition.FlatCargoBonusForContractors => ("generic_contractor", Cargo, false),
            CaptainNewDefinition.FlatCargoBonusOnMaterial when forMaterial => (null, Cargo, false),
            CaptainNewDefinition.FlatCargoBonus or CaptainNewDefinition.FlatCargoBonusOnMaterial => (Cargo, null, false),
            CaptainNewDefinition.PercBonusOnMaterial => (forMaterial ? null : Cargo, null, true),
            CaptainNewDefinition.SupplierBonus => ("supplier", null, true),
            _ => null,
        };
        if (look is not var (first, second, isShare))
            return;
        View.CurrentState = second is null ? "ONE_BONUS" : "TWO_BONUS";
        lblBonus?.Text = "+" + (isShare ? "PERCENT".Localized(amount) : Utils.FormatNumber(amount));
        imgBonus1?.Color = White;
        if (first is null)
            imgBonus1?.Picture.ShowMaterial(captain.BonusObjectId);
        else
            imgBonus1?.Picture.ShowIcon(first);
        if (second is null)
            return;
        imgBonus2?.Color = White;
        imgBonus2?.Picture.ShowIcon(second);
    }
}
