/*
 * Shows one requirement of a contract as icon, name, stock, wanted amount and bar, and lets the
 * info button explain the material.
 */
namespace Ostrel.Game.Windows;

/// <summary>One wanted material, and how much of it is in stock.</summary>
public sealed class BoardContractsDetailRequirementsRenderer : Row<BoardContractRequirement>
{
    [Component] private IHaveText lblStorage = null!, lblProgress = null!;
    [Component] private IHaveText? lblName;
    [Component] private IHaveSkin imgMaterial = null!;
    [Component] private ProgressBar pbRequirement = null!;
    [Component] private Button? btnInfo;

    protected override void Begin(BoardContractRequirement wanted) =>
        MapButton(btnInfo, () => MaterialSource.Explain(wanted.DefId));

    protected override void Draw(BoardContractRequirement wanted)
    {
        View.CurrentState = wanted.IsCompleted ? "COMPLETE" : "default";
        imgMaterial.Picture.ShowMaterial(wanted.DefId);
        lblName?.Text = Definitions.Material.NameLoc(wanted.DefId).Localized();
        lblStorage.Text = Utils.FormatNumber(wanted.CurrentAmount);
        lblProgress.Text = Utils.FormatNumber(wanted.Amount);
        // A percentage: 3 in stock of 4 wanted gives 75. Multiplying first keeps whole-number
        // amounts from being cut to 0, and a wanted amount of 0 gives an empty bar instead of a
        // division by zero.
        pbRequirement.Value = wanted.Amount == 0 ? 0 : 100 * wanted.CurrentAmount / wanted.Amount;
    }
}
