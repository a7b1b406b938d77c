/*
 * Gives the sort key of the fleet's lists and tells whether a ship was sent within the cancel
 * time.
 */
namespace Ostrel.Game.Windows;

/// <summary>The order of both lists of the fleet: who needs the player first stands on top.</summary>
public static class FleetOrder
{
    public static int CancelTime => SettingsDefinition.RetrieveDefaultDefinition(GameContext.Definitions)?.ShipCancelTime ?? 0;

    /// <summary>
    /// Tuples compare from left to right, smallest first. Within a group, an arrival at 1600 stands
    /// above one at 1700; on a tie the higher DefId wins, then the lower ObjectId.
    /// </summary>
    public static (int Group, int Arrival, int Kind, int Id) Trip(ShipModel ship) => (
        ship.State switch
        {
            ShipState.AtDocks => GameContext.VesselsModel.GetShipCargoByObjectId(ship.ObjectId) is null ? 0 : 1,
            ShipState.ToDocks => 2,
            ShipState.Pending => 3,
            ShipState.FromDocks or ShipState.AtSea => 5,
            _ => 4,
        },
        ship.SentTimestamp + ship.TravelTime,
        -ship.DefId,
        ship.ObjectId);

    public static bool WasJustSent(ShipModel ship, int now) => now - ship.SentTimestamp <= CancelTime;
}
