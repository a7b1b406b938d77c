/*
 * Sorts captains, gacha slots and ships for display, each method returning a new list and leaving
 * its source as it was. Both captain orders begin with ReadyFirst and differ in the keys that
 * follow; BonusOfHired and ShardsOfStranger blank out a key for the captains to whom it should not
 * apply.
 */
namespace Ostrel.Game.Windows;

/// <summary>The orders of the tavern's lists.</summary>
public static class CaptainOrder
{
    /// <summary>
    /// Among equal tiers, hired captains are grouped by bonus type and come before the rest, since
    /// a null key sorts last when descending.
    /// </summary>
    public static List<CaptainNewModel> ByRank(IEnumerable<CaptainNewModel> captains) =>
    [
        .. ReadyFirst(captains)
            .ThenByDescending(static captain => captain.Tier)
            .ThenByDescending(BonusOfHired, StringComparer.Ordinal)
            .ThenByDescending(ShardsOfStranger)
            .ThenByDescending(static captain => (captain.Rarity, captain.DefId)),
    ];

    public static List<CaptainNewModel> ByRarity(IEnumerable<CaptainNewModel> captains) =>
    [
        .. ReadyFirst(captains)
            .ThenByDescending(static captain => (captain.IsHired, ShardsOfStranger(captain), captain.Rarity))
            .ThenByDescending(BonusOfHired, StringComparer.Ordinal)
            .ThenByDescending(static captain => captain.DefId),
    ];

    /// <summary>
    /// Negating DefId puts the higher id first on a tie: with OrderId 1, ids 5 and 9 give (1, -5)
    /// and (1, -9), so 9 leads.
    /// </summary>
    public static List<CaptainGachaSlot> ByOrderId(IEnumerable<CaptainGachaSlot> slots) =>
        [.. slots.OrderBy(static slot => (slot.Def.OrderId, -slot.Def.DefId))];

    /// <summary>His own ship, then those that he can board at once, the largest first: by crew for a captain who adds to it, else by the hold.</summary>
    public static List<ShipModel> ShipsFor(CaptainNewModel captain, IEnumerable<ShipModel> ships) =>
    [
        .. ships.OrderByDescending(ship => (
            ship.ObjectId == captain.ShipId,
            ship.Cargo is null,
            ship.SlotUsage,
            captain.BonusType == CaptainNewDefinition.CrewBonus ? ship.Sailors : ship.Capacity,
            -ship.DefId)),
    ];

    private static IOrderedEnumerable<CaptainNewModel> ReadyFirst(IEnumerable<CaptainNewModel> captains) =>
        captains.OrderByDescending(static captain => (CaptainActions.IsUnlocked(captain), captain.IsHireable));

    private static string? BonusOfHired(CaptainNewModel captain) => captain.IsHired ? captain.BonusType : null;

    /// <summary>
    /// Zero for a hired captain, so his shards do not affect his place.
    /// </summary>
    private static int ShardsOfStranger(CaptainNewModel captain) => captain.IsHired ? 0 : captain.Shards;
}
