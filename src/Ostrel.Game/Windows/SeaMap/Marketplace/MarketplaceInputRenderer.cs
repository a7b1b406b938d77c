/*
 * Draws one row of goods from the errand's offer: locked or not, name, picture and stock. The base
 * handles the tap and the highlight.
 */
namespace Ostrel.Game.Windows;

/// <summary>Goods that the player can bring to market, with his stock of them.</summary>
public sealed class MarketplaceInputRenderer : MarketplaceRow<MaterialVO>
{
    [Component] private Label? lblName;
    [Component] private Image imgMaterial = null!;
    [Component] private Image? imgCaptain;
    [Component] private IHaveText lblMaterialNumber = null!;

    protected override void Draw(MaterialVO input)
    {
        base.Draw(input);
        var offer = MarketData.Errand.Offer;
        var locked = offer.MissingContractors.GetValueOrDefault(input.Id);
        View.CurrentState = locked ? "LOCKED" : "UNLOCKED";
        lblName?.Text = input.NameLoc.Localized();
        imgMaterial.Picture.ShowMaterial(input.Id);
        imgMaterial.SetGrey(locked);
        // Only the first trade of these goods is asked. The captain shows if he adds at least one
        // unit to its load, and stays hidden when the goods have no trades.
        imgCaptain?.Visible = offer.OutputsByMaterial.GetValueOrDefault(input.Id) is [var first, ..] && MarketData.Errand.LoadFor(first).Bonus >= 1;
        View.Fill(lblMaterialNumber, Utils.FormatNumber(input.Amount));
    }
}
