using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;

namespace Ostrel.Game.Models;

/// <summary>
/// Whether the storehouses can take more. What ships are bringing has its room already. What a workshop makes waits there until it is
/// collected, and takes up none before: a day's work at the sawmill must not keep the fleet in port.
/// </summary>
public static class StorageRoom
{
    public static int Capacity => GameContext.GameValue.StorageCapacityTotal;

    public static double Stored => GameContext.MaterialModel.GetPlayerCommoditiesTotal();

    public static double Taken => Stored + GameContext.VesselsModel.CountCommoditiesOnTheWay();

    public static bool IsFull => Taken >= Capacity;

    /// <summary>There is room yet, but ships are bringing all that fits in.</summary>
    public static bool IsFullSoon => IsFull && Stored < Capacity;

    /// <summary>Never for a material that needs no room.</summary>
    public static bool IsFullFor(int materialId) => Material.IsCommodity(materialId) && IsFull;

    /// <summary>What must be used up before ships fetch again, if so much more comes in.</summary>
    public static double SurplusWith(double amount = 0) => Math.Floor(Taken + amount) - Capacity + 1;

    /// <summary>Whether so much more would keep the ships in port, or at least for twice as much as now.</summary>
    public static bool IsFilledBy(int materialId, double amount) =>
        Material.IsCommodity(materialId) && Taken + amount >= Capacity && amount > SurplusWith();
}
