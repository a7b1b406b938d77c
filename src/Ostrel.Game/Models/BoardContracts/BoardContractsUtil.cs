/*
 * Stateless helpers that build a chest's texture name and level text, and put rewards in display
 * order for both kinds of chest content.
 */
namespace Ostrel.Game.Models;

/// <summary>How the board's chests are shown.</summary>
public static class BoardContractsUtil
{
    public static string? GetChestTexture(BoardContractCycleChestDefinition? chest, bool closed) =>
        chest is null ? null : chest.ChestImage + (closed ? "_closed" : "");

    public static string FormatChestLevel(int level) => GameContext.Localization.GetValue("SPBC006", [level]);

    /// <summary>The rarest first, experience last.</summary>
    public static List<IReward> SortRewards(IEnumerable<IReward> rewards) => [.. rewards.OrderBy(Rank)];

    /// <summary>
    /// Lower comes first, and what is not named here gets 3, just ahead of experience. Equal ranks,
    /// such as two ships, keep their incoming order.
    /// </summary>
    private static int Rank(IReward reward) =>
        reward.ObjectType == ObjectType.Material && reward.DefId == Material.Gem ? 0
        : reward.ObjectType == ObjectType.Material && reward.DefId == Material.Chevron ? 1
        : reward.ObjectType == ObjectType.Captain ? 2
        : reward.ObjectType == ObjectType.Xp ? 4
        : 3;
}
