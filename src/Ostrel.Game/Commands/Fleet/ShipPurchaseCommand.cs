/*
 * Gives ship purchases a common check, payment and delivery. UpgradeShipCommand asks CanPay in
 * IsAllowed, then calls Pay in Act with the same arguments.
 */
namespace Ostrel.Game.Commands;

/// <summary>What buying and upgrading a ship have in common.</summary>
public abstract class ShipPurchaseCommand : GuardedCommand
{
    protected static bool CanPay(bool withGems, int gemPrice, IEnumerable<PriceData> materialPrice) =>
        withGems ? CanPayGems(gemPrice) : Materials.CanAfford(materialPrice);

    protected static ShipModel Deliver(int shipDefId, string? source, int fidLevel)
    {
        var ship = GameContext.VesselsModel.AddShip(shipDefId, source)!;
        ship.FidLevel = fidLevel;
        GameContext.SoundService?.PlayFx(FxKey.ShipBought);
        return ship;
    }

    /// <summary>
    /// Checks nothing itself, so CanPay must have held for the same arguments. With gems the
    /// material price is ignored.
    /// </summary>
    protected static void Pay(bool withGems, int gemPrice, IEnumerable<PriceData> materialPrice)
    {
        if (withGems)
            Materials.SubstractGems(gemPrice);
        else
            Materials.SubstractMaterials(materialPrice);
    }
}
