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
        var locked = MarketData.MissingContractors?.GetValueOrDefault(input.Id) == true;
        View.CurrentState = locked ? "LOCKED" : "UNLOCKED";
        lblName?.Text = input.NameLoc.Localized();
        imgMaterial.Picture.ShowMaterial(input.Id);
        imgMaterial.SetGrey(locked);
        imgCaptain?.Visible = MarketData.BonusCapacity >= 1
            && MarketData.OutputsByMaterial?.GetValueOrDefault(input.Id) is [var first, ..]
            && input.Amount > MarketData.ShipCapacity * first.GetInputKoef(Level, GameContext.PlayerFigures);
        View.Fill(lblMaterialNumber, Utils.FormatNumber(input.Amount));
    }
}
