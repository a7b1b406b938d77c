/*
 * Gathers rewards through Add or AddSingle and hands out the totals through Sum. Merged rewards go
 * into new entries of type T, so the objects passed in are not changed; the rest are handed on as
 * the same objects.
 */
namespace Ostrel.Game.Definitions;

/// <summary>Adds rewards up to one entry for each material, one for experience and one for sailors. All others stay as they are.</summary>
public sealed class TreasureHuntQuestRewardSum<T>
    where T : class, IWriteableReward, new()
{
    /// <summary>
    /// Keeps materials in the order in which they first came, which Sum passes on.
    /// </summary>
    private readonly OrderedDictionary<int, T> _materialMap = [];
    private readonly List<IReward> _other = [];
    private T? _xpReward;
    private T? _sailorsReward;

    public void Add(IEnumerable<IReward> rewards)
    {
        foreach (var reward in rewards)
            AddSingle(reward);
    }

    public void AddSingle(IReward reward)
    {
        if (reward.ObjectType == ObjectType.Material)
            _materialMap[reward.DefId] = Merge(_materialMap.GetValueOrDefault(reward.DefId), reward, reward.DefId);
        else if (reward.ObjectType == ObjectType.Xp)
            _xpReward = Merge(_xpReward, reward, defId: 0);
        else if (reward.ObjectType == ObjectType.Sailor)
            _sailorsReward = Merge(_sailorsReward, reward, defId: 0);
        else
            _other.Add(reward);
    }

    /// <summary>
    /// OfType drops an entry that is still null, so no empty experience or sailor reward appears.
    /// </summary>
    public List<IReward> Sum() => [.. _materialMap.Values, .. new[] { _xpReward, _sailorsReward }.OfType<IReward>(), .. _other];

    private static T Merge(T? entry, IReward reward, int defId)
    {
        // The first reward sets SourceType; 2 and then 3 of one material give a single entry of 5.
        entry ??= new T { ObjectType = reward.ObjectType, DefId = defId, SourceType = reward.SourceType };
        entry.Amount += reward.Amount;
        return entry;
    }
}
