/*
 * Draws one of a dealer's goods and reports a click by the row's index, leaving it to the list's
 * owner to choose the trade. Subclasses can extend the drawing but not the click.
 */
namespace Ostrel.Game.Windows;

/// <summary>One of the goods that a dealer has.</summary>
public class DealerOutputRenderer : Row<DealerTradeDefinition>
{
    [Component] private Image imgMaterial = null!;
    [Component] private Label? lblName;
    [Component] private Button? btnMaterial;

    protected sealed override void Begin(DealerTradeDefinition trade) => MapButton(btnMaterial, () => Tell(Index));

    protected override void Draw(DealerTradeDefinition trade)
    {
        var known = trade.OutputType == ObjectType.Material;
        // Output that is not a material is drawn without a type and gets an empty name.
        imgMaterial.Picture.ShowReward(known ? trade.OutputType : null, trade.OutputId);
        View.Fill(lblName, known ? Material.NameLoc(trade.OutputId).Localized() : "");
    }
}
