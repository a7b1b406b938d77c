namespace Ostrel.Game.Commands;

/// <summary>What buying and upgrading a ship have in common.</summary>
public abstract class ShipPurchaseCommand : GuardedCommand
{
    private static readonly Logger Log = Logger.Of<ShipPurchaseCommand>();

    /// <summary>Asked before anything is paid or reported; a missing ship is logged.</summary>
    protected static bool Exists(int shipDefId)
    {
        if (GameContext.Definitions.GetDefinition(ObjectType.Ship, shipDefId, logMissingDefinition: false) is not null)
            return true;
        Log.Warn("Ship {0} does not exist and cannot be bought.", shipDefId);
        return false;
    }

    protected static bool CanPay(bool withGems, int gemPrice, IEnumerable<PriceData> materialPrice) =>
        withGems ? CanPayGems(gemPrice) : Materials.CanAfford(materialPrice);

    protected static ShipModel Deliver(int shipDefId, string? source, int fidLevel)
    {
        var ship = GameContext.VesselsModel.AddShip(shipDefId, source)!;
        ship.FidLevel = fidLevel;
        GameContext.SoundService?.PlayFx(FxKey.ShipBought);
        return ship;
    }

    protected static void Pay(bool withGems, int gemPrice, IEnumerable<PriceData> materialPrice)
    {
        if (withGems)
            Materials.SubstractGems(gemPrice);
        else
            Materials.SubstractMaterials(materialPrice);
    }
}
