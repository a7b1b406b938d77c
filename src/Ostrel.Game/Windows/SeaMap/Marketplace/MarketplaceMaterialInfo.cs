namespace Ostrel.Game.Windows;

/// <summary>Says where the goods of a trade come from, to a player who has never had any.</summary>
public sealed class MarketplaceMaterialInfo : Window<MarketplaceOutputDefinition>
{
    [Component] private Image imgMaterial = null!;
    [Component] private Label lblText = null!;
    [Component] private Label? lblMaterial;

    public MarketplaceMaterialInfo() => AddTrait(KeyboardTrait.CloseStatic(["btnOk"]));

    protected override void Begin(MarketplaceOutputDefinition trade)
    {
        imgMaterial.Picture.ShowMaterial(trade.InputId);
        lblText.Text = trade.DescLoc.Localized();
        View.Fill(lblMaterial, Material.NameLoc(trade.InputId).Localized());
    }
}
