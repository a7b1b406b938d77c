/*
 * Lists the possible rewards of a prestige chest without repeating a look. Initialize goes through
 * them in the definition's order, asks LookOf for a key, keeps the first reward for each pair of
 * type and key, and sorts the rest of the way with SortRewards.
 */
namespace Ostrel.Game.Models;

/// <summary>The chest of a prestige cycle: each picture once.</summary>
public sealed class BoardContractPrestigeCycleChestContent(BoardContractCycleChestDefinition? definition) : IBoardContractCycleChestContent
{
    public IReadOnlyList<IReward> Guaranteed { get; private set; } = [];

    public IReadOnlyList<IReward>? Random => null;

    public BoardContractCycleChestDefinition? Definition => definition;

    public bool IsPrestigeType => true;

    public void Initialize(double xpNext)
    {
        // The filter fills this set as it runs, so the query must be enumerated just once, as
        // SortRewards does. The amount shown is that of the first reward with a look.
        var shown = new HashSet<(ObjectType?, object)>();
        Guaranteed = BoardContractsUtil.SortRewards((definition?.PossibleRewards ?? [])
            .Where(reward => LookOf(reward) is { } look && shown.Add((reward.ObjectType, look)))
            .Select(static reward => new BoardContractCycleChestContentRewardItem(reward.ObjectType, reward.DefId, reward.Amount)));
    }

    /// <summary>What tells it from the others of its kind; null for what has no picture.</summary>
    private static object? LookOf(BoardContractCycleChestRewardDefinition reward)
    {
        var (type, definitions) = (reward.ObjectType, GameContext.Definitions);
        if (type == ObjectType.Captain)
            return definitions.GetDefinition<CaptainDefinition>(type, reward.DefId, logMissingDefinition: false)?.Texture;
        if (type == ObjectType.Ship)
            return definitions.GetDefinition<ShipDefinition>(type, reward.DefId)?.Texture;
        if (type == ObjectType.Material)
            return reward.DefId;
        // The type itself is the key here, so of two experience rewards of 100 and 500 only the
        // first stays.
        return type == ObjectType.Sailor || type == ObjectType.Xp ? type : null;
    }
}
