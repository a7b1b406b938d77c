/*
 * Mans an outpost: the objective counts only sailors, so its material id is 0, and the goods
 * offered for a ship never reach the send command.
 */
namespace Ostrel.Game.Commands;

public sealed class OutpostErrand(OutpostModel place, bool olderFlow) : DeliveryErrand<OutpostModel>(place, olderFlow)
{
    public override Objective Objective => new(ObjectType.Sailor, 0, Place.Progress, Place.ProgressOnTheWay, Place.GoalProgress);

    protected override SendShipCommand CreateSendCommand(ShipModel ship, int goods, int sailors) => new OutpostSendShipCommand(ship, Place, sailors);

    protected override BaseCommand CreateClaimCommand() => new OutpostConfirmCommand(Place);
}
