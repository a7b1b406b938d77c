/*
 * Describes a challenge and finds the prize for a final result. InitBy reads the fields and has
 * ReadMilestones sort the rewards. GetEveryoneMilestone looks at the rank first: 1 to 3 are
 * searched among the exact milestones, and any other rank goes by the top share of the player.
 * Either search may end in null, which means no prize.
 */
using System.Text.Json;

namespace Ostrel.Game.Definitions;

public sealed class ChallengeDefinition : Definition
{
    public ChallengeType Type { get; private set; }

    public string? NameLoc { get; private set; }

    public string? Texture { get; private set; }

    public int UiChestDefId { get; private set; }

    /// <summary>Rewards by final rank: single ranks first, then the top shares from the smallest on.</summary>
    public IReadOnlyList<ChallengeEveryoneMilestoneDefinition> EveryoneMilestones { get; private set; } = [];

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        // An unknown type is no error here, as ToChallengeType turns it into None.
        Type = ChallengesUtils.ToChallengeType(data.Element.GetStringField("type"));
        NameLoc = data.Element.GetStringField("name_loc", mandatory: false);
        Texture = data.Element.GetStringField("image", mandatory: false);
        UiChestDefId = data.Element.GetIntField("ui_chest_def_id", mandatory: false);
        EveryoneMilestones = ReadMilestones(data);
    }

    /// <summary>The first three have a place of their own; everybody else counts by the top share that he is in.</summary>
    public static bool IsExactRank(int rank) => rank is >= 1 and <= 3;

    /// <summary>The prize of a result. A place among the first three that has none gets none.</summary>
    public ChallengeEveryoneMilestoneDefinition? GetEveryoneMilestone(int rank, double topPercents) =>
        IsExactRank(rank) ? GetEveryMilestoneByExactRank(rank) : GetEveryMilestoneByPercents(topPercents);

    /// <summary>The smallest top share that still holds the player.</summary>
    public ChallengeEveryoneMilestoneDefinition? GetEveryMilestoneByPercents(double topPercents) =>
        EveryoneMilestones.Where(milestone => milestone.IsPercentual && topPercents <= milestone.RequiredTopPercents)
            .MinBy(milestone => milestone.RequiredTopPercents);

    /// <summary>
    /// GetEveryoneMilestone comes here with ranks 1 to 3 only, so a milestone for an exact rank of
    /// 4 would be found by a direct call alone.
    /// </summary>
    public ChallengeEveryoneMilestoneDefinition? GetEveryMilestoneByExactRank(int rank) =>
        EveryoneMilestones.FirstOrDefault(milestone => milestone.IsExact && milestone.RequiredExactRank == rank);

    /// <summary>
    /// False sorts before true, so the negated IsExact puts the exact ranks first, and each group
    /// then sorts by its own number. Exact 2, top 10, exact 1 and top 5 become exact 1, exact 2,
    /// top 5 and top 10. A milestone with another RankType is sorted among the shares, but neither
    /// search returns it.
    /// </summary>
    private static IReadOnlyList<ChallengeEveryoneMilestoneDefinition> ReadMilestones(JsonView data) =>
    [
        .. data.CheckedList("everyone_milestones", "milestone",
            static item => new ChallengeEveryoneMilestoneDefinition(item.Element))
            .OrderBy(milestone => !milestone.IsExact)
            .ThenBy(milestone => milestone.IsExact ? milestone.RequiredExactRank : milestone.RequiredTopPercents),
    ];
}

public sealed class ChallengeEveryoneMilestoneDefinition(JsonElement data)
{
    public const string ExactRank = "exact";
    public const string PercentualRank = "percentual";

    public int DefId { get; } = data.GetIntField("def_id", mandatory: false);

    /// <summary>
    /// The bound itself belongs to the share. With milestones for 5, 10 and 50, a player at 7 or at
    /// exactly 10 gets the one for 10, and a player at 60 gets none.
    /// </summary>
    public double RequiredTopPercents { get; } = data.GetFloatField("required_top_percents", mandatory: false);

    public int RewardChestId { get; } = data.GetIntField("reward_chest_id", mandatory: false);

    public string? RankType { get; } = data.GetStringField("rank_type", mandatory: false);

    /// <summary>
    /// Matters only if RankType is exact; for the other milestones RequiredTopPercents is used,
    /// both in sorting and in searching.
    /// </summary>
    public int RequiredExactRank { get; } = data.GetIntField("required_exact_rank", mandatory: false);

    public string? Texture { get; } = data.GetStringField("texture", mandatory: false);

    public bool IsExact => RankType == ExactRank;

    public bool IsPercentual => RankType == PercentualRank;
}
