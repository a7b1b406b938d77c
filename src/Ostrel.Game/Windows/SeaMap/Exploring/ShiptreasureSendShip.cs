/*
 * Adds the pictures of the place and its gift to the shared salvage window, and on each drawing
 * reports missing sailors before the base draws the rest.
 */
namespace Ostrel.Game.Windows;

public sealed class ShiptreasureSendShip : BaseSalvageSendShip<ShiptreasureModel>
{
    [Component] private Image imgShipTreasure = null!, imgGift = null!;

    protected override void Begin(SalvageErrand errand)
    {
        base.Begin(errand);
        imgGift.Picture.Show(Thumbnail.UI, Data.UiTexture);
        imgShipTreasure.Picture.Show(Thumbnail.MapLocation, Data.Texture);
    }

    protected override void Draw(SalvageErrand errand)
    {
        // Here a shortage is reported even before a ship is chosen.
        OpensBuySailors.Report(errand.Costs.SailorsMissing);
        base.Draw(errand);
    }
}
