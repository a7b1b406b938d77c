/*
 * Unpacks a change by its concrete type into single bookings, each of which goes through
 * UpdateChange to the inherited Book. A change of another type matches no case and books nothing.
 */
namespace Ostrel.Game.Commands;

/// <summary>Books a change as it stands, gains and costs alike.</summary>
public sealed class CollectResourcesAndXpCommand(BaseChangeData data) : BaseCommand
{
    private static readonly Logger Log = Logger.Of<CollectResourcesAndXpCommand>();

    protected override void Run()
    {
        switch (data)
        {
            case OneResourceChangeData one:
                UpdateChange(one.ObjectType, one.DefId, one.Amount);
                break;
            case TwoResourcesChangeData two:
                UpdateChange(two.ObjectType, two.DefId, two.Amount);
                UpdateChange(two.ObjectType2, two.DefId2, two.Amount2);
                break;
            case ShipCargoChangeData cargo:
                // Cargo and bonus are booked as one sum: 100 and a bonus of 20 give 120. Without a
                // cargo type the XP below can still be booked.
                if (cargo.ObjectType is not null)
                    UpdateChange(cargo.ObjectType, cargo.DefId, cargo.Amount + cargo.CargoBonus);
                if (cargo.TotalXp >= 1)
                    UpdateChange(ObjectType.Xp, 0, cargo.TotalXp);
                break;
        }
    }

    private static void UpdateChange(ObjectType? objectType, int defId, double amount)
    {
        // When Book answers false the change is only logged, and those after it are still booked.
        if (!Book(objectType, defId, amount))
            Log.Warn("Unknown update change: {0} defId: {1}", objectType, defId);
    }
}
