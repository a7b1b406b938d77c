/*
 * Shows the ship's cargo, and passes a click to the city for that cargo. Claimed cargo and removed
 * ships both lead to Draw, which either refreshes the bubble or closes it.
 */
namespace Ostrel.Game.Windows;

/// <summary>Says over a ship at her berth what she has brought. A click unloads her.</summary>
public sealed class ShipCargoInfo : Window<ShipCargoModel>
{
    [Component] private Button btnUnload = null!;
    [Component] private Image imgMaterial = null!;
    [Component] private Label lblMaterialAmount = null!;

    public ShipCargoInfo() => AddTrait(new InvisibleOnBuilder());

    protected override void Begin(ShipCargoModel cargo)
    {
        MapButton(btnUnload, () => GameContext.Control.City?.HandleUp(cargo));
        MapListener(cargo.Ship, ShipModelEvent.CargoClaimed, Redraw);
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipRemoved, Redraw);
    }

    protected override void Draw(ShipCargoModel cargo)
    {
        // The model is asked by the ship's id. Once it answers with other cargo or none, this
        // bubble is out of date.
        if (GameContext.VesselsModel.GetShipCargoByObjectId(cargo.Ship.ObjectId) != cargo)
            Close();
        else
            ShipUiUtil.UpdateShipCargoInUi(cargo.Ship, imgMaterial, lblMaterialAmount);
    }
}
