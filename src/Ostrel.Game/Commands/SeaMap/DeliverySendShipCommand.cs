namespace Ostrel.Game.Commands;

/// <summary>Sends a ship with what a contract asks for: goods, or the sailors themselves.</summary>
public abstract class DeliverySendShipCommand(ShipModel ship, int capacityUsed, int sailorsUsed) : SendShipCommand(ship, sailorsUsed)
{
    protected int CapacityUsed { get; } = capacityUsed;

    protected abstract ObjectType? ObjectiveType { get; }

    protected abstract int MaterialId { get; }

    /// <summary>What counts towards the goal.</summary>
    protected int Amount => ObjectiveType == ObjectType.Sailor ? SailorsUsed : CapacityUsed;

    public override BaseChangeData? Cost() =>
        ObjectiveType == ObjectType.Material ? GoodsAndSailors(MaterialId, CapacityUsed) : ObjectiveType == ObjectType.Sailor ? Sailors() : null;
}
