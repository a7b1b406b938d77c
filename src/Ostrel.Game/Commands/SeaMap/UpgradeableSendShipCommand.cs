/*
 * Sends a ship to fetch goods from an upgradeable source, whose present goal, factor and crew go
 * along in the task.
 */
namespace Ostrel.Game.Commands;

public sealed class UpgradeableSendShipCommand(ShipModel ship, UpgradeableModel upgradeable, int capacityUsed, int sailorsUsed)
    : SendShipCommand(ship, sailorsUsed)
{
    /// <summary>
    /// PlayerLevel is the one held by the source, while the base stamps the voyage with the
    /// player's own level.
    /// </summary>
    protected override BaseTask CreateTask() => new SendShipUpgradeableTask
    {
        ObjectId = Ship.ObjectId,
        UpgradeableDefId = upgradeable.DefId,
        UpgradeableAmount = upgradeable.GoalProgress,
        UpgradeableMaterialKoef = upgradeable.MaterialKoef,
        UpgradeableSailors = upgradeable.Sailors,
        PlayerLevel = upgradeable.PlayerLevel,
        Amount = capacityUsed,
    };

    protected override BaseShipData CreateVoyage() => new() { MapLocation = upgradeable, MapLocationLevel = upgradeable.Level, CapacityUsed = capacityUsed };
}
