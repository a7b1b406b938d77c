/*
 * Holds what both kinds of supplier row share: Begin fills in the fixed facts of the material and
 * maps the events, and the derived row draws the amounts and the lock. A derived Begin has to call
 * this one, or the row gets neither its name nor its click.
 */
namespace Ostrel.Game.Windows;

/// <summary>One of a supplier's materials, with what the player has and is about to get of it.</summary>
public abstract class SupplierRow : Row<SupplierMaterialDefinition>
{
    [Component] private Image imgMaterial = null!;
    [Component] private Label lblName = null!, lblLevel = null!;
    [Component] private Label? lblTime;
    [Component] private Button btnMaterial = null!;

    /// <summary>
    /// Read from the model at each use, so a redraw is enough to bring it up to date.
    /// </summary>
    protected double Owned => GameContext.MaterialModel.GetAmount(Item.OutputId);

    protected double OnTheWay => GameContext.VesselsModel.CountCommoditiesOnTheWay(Item.OutputId);

    protected override void Begin(SupplierMaterialDefinition material)
    {
        imgMaterial.Picture.ShowMaterial(material.OutputId);
        lblName.Text = Material.NameLoc(material.OutputId).Localized();
        lblTime?.Text = Utils.CreateTimeString(0, material.TravelTime);
        View.Fill(lblLevel, material.PlayerLevel);
        // The method is virtual, so a derived row's override is what the click runs.
        MapButton(btnMaterial, OnBtnMaterial);
        // Stock and sent or cancelled ships change Owned and OnTheWay, so these events redraw the
        // row.
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, Redraw);
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipSentToLocation, Redraw);
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipCanceled, Redraw);
    }

    protected virtual void OnBtnMaterial() => Tell(Index);
}
