/*
 * Turns one JSON row into a reward that ChallengesModel can keep in its list of late rewards. Read
 * fills the fields that say what the reward was earned for, and their private setters keep them
 * fixed from then on. The typed Equals compares only challenge type, challenge id and milestone
 * id, so a row sent again with another amount still matches the listed one.
 */
namespace Ostrel.Game.Models;

/// <summary>What the player has earned at a milestone, or by his place in a group.</summary>
public sealed class ChallengeReward : TreasureHuntQuestReward
{
    /// <summary>The incremented id of the challenge that earned it.</summary>
    public int ForChallengeId { get; private init; }

    public int ForChallengeDefId { get; private init; }

    public int ForMilestoneId { get; private init; }

    public double ForProgress { get; private init; }

    public ChallengeType ForChallengeType { get; private init; }

    public int ForRank { get; private init; }

    public double EveryoneTypeTopPercens { get; private init; }

    public int AchievedAt { get; private init; }

    /// <summary>
    /// Not part of Equals, so SetLateRewardTaken can find the listed reward through an equal copy;
    /// once set, GetLateRewards skips the reward although it stays listed.
    /// </summary>
    public bool Taken { get; set; }

    public string? AvatarUrl { get; private init; }

    public static ChallengeReward Read(JsonView data) => new()
    {
        ObjectType = ObjectType.From(data.Element.GetStringField("reward_type")),
        DefId = data.Element.GetIntField("reward_id"),
        Amount = data.Element.GetFloatField("reward_amount"),
        ForChallengeId = data.Element.GetIntField("for_challenge_id"),
        ForChallengeDefId = data.Int("for_challenge_def_id"),
        ForMilestoneId = data.Int("for_milestone_id"),
        ForProgress = data.Amount("for_progress"),
        ForChallengeType = ChallengesUtils.ToChallengeType(data.Element.GetStringField("from_challenge_type")),
        ForRank = data.Int("for_rank"),
        EveryoneTypeTopPercens = data.Amount("everyone_type_top_percents"),
        AchievedAt = data.Int("achieved_at"),
        Taken = data.Element.GetBoolField("taken"),
        AvatarUrl = data.Text("player_image_url"),
    };

    /// <summary>Whether both stand for the same claim, taken or not.</summary>
    public bool Equals(ChallengeReward? value) =>
        value is not null && (value.ForChallengeType, value.ForChallengeId, value.ForMilestoneId) == (ForChallengeType, ForChallengeId, ForMilestoneId);
}
