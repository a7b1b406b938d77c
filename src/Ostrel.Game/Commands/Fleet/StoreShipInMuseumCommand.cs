/*
 * Moves a ship from the fleet to the museum and books the experience it is worth.
 */
using System.Globalization;

namespace Ostrel.Game.Commands;

/// <summary>Gives a ship to the museum, for good.</summary>
public sealed class StoreShipInMuseumCommand(ShipModel ship) : GuardedCommand
{
    private static readonly Logger Log = Logger.Of<StoreShipInMuseumCommand>();

    /// <summary>
    /// The fleet must use more berths than it has: with 10 berths, 11 in use will do and 10 will
    /// not. The museum needs a free place too.
    /// </summary>
    public override bool IsAllowed => ShipActions.CanGoToMuseum(ship);

    protected override void Act()
    {
        Log.Info("Store ship: {0}, defId: {1}", ship.ObjectId, ship.DefId);
        GameContext.VesselsModel.RemoveShip(ship.ObjectId);
        if (GameContext.NotificationModel.HasNotification(ship))
            GameContext.NotificationModel.RemoveNotification(ship);
        GameContext.MuseumModel.AddShip(ship);
        Book(ObjectType.Xp, 0, ship.GetMuseumXp());
        Tasks.AddTask(new StoreShipInMuseumTask(ship.ObjectId.ToString(CultureInfo.InvariantCulture)));
    }
}
