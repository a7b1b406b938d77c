/*
 * Sends sailors to an outpost, with fractions of a sailor dropped: 7.9 becomes 7.
 */
namespace Ostrel.Game.Commands;

public sealed class OutpostSendShipCommand(ShipModel ship, OutpostModel outpost, double sailorsUsed)
    : SendShipCommand(ship, (int)Math.Floor(sailorsUsed))
{
    /// <summary>
    /// The base also stores this as the voyage's PlayerLevel.
    /// </summary>
    protected override int VoyageLevel => outpost.MedianLevel;

    protected override BaseTask CreateTask() => new OutpostSendShipTask
    {
        ObjectId = Ship.ObjectId,
        OutpostId = outpost.DefId,
        SailorsSent = SailorsUsed,
        MedianLevel = VoyageLevel,
    };

    protected override BaseShipData CreateVoyage() => new() { MapLocation = outpost };

    /// <summary>
    /// Never null, unlike the base's cost, even for 0 sailors.
    /// </summary>
    public override BaseChangeData? Cost() => Sailors();
}
