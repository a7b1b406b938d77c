namespace Ostrel.Game.Models;

/// <summary>One run of a challenge in a slot. Times are server seconds, and 0 is no time.</summary>
/// <param name="def">Null for the leaderboard.</param>
public class ChallengeData(ChallengeDefinition? def)
{
    private readonly Dictionary<int, ChallengeReward> _rewards = [];

    /// <summary>The server's number of this run.</summary>
    public int IncrementedId { get; set; }

    public int DefId { get; set; }

    public int SlotId { get; set; }

    public int BracketId { get; set; }

    public bool Joined { get; set; }

    public IReadOnlyList<ChallengeActionData> Actions { get; set; } = [];

    public IReadOnlyList<ChallengeMilestoneData> Milestones { get; set; } = [];

    public int StartTime { get; set; }

    public int EndTime { get; set; }

    /// <summary>From then on nobody can join.</summary>
    public int SleepTime { get; set; }

    public double Points { get; set; }

    /// <summary>The server was asked for the ranking and has not answered yet.</summary>
    public bool PlayersUpdating { get; set; }

    public int PlayersUpdatingStartTime { get; set; }

    public IReadOnlyList<ChallengePlayerData> Players { get; set; } = [];

    /// <summary>The player's own entry.</summary>
    public ChallengePlayerData Player { get; set; } = new();

    public bool IsTimeLimited => EndTime != 0;

    /// <summary>The next one to reach; the last one when all are reached.</summary>
    public ChallengeMilestoneData? CurrentMilestone =>
        Milestones.Where(milestone => milestone.RequiredTotalProgress > Points).MinBy(Threshold) ?? LastMilestone;

    public ChallengeMilestoneData? LastMilestone => Milestones.MaxBy(Threshold);

    public double LastMilestoneRequiredPoints => LastMilestone?.RequiredTotalProgress ?? 0;

    public double CurrentMilestoneRequiredPoints => CurrentMilestone?.RequiredTotalProgress ?? 0;

    public double PrevMilestoneRequiredPoints => Milestones.Select(Threshold).Where(threshold => threshold <= Points).DefaultIfEmpty().Max();

    public virtual bool HasClaimableTier => Milestones.Any(static milestone => milestone.IsClaimable);

    public bool HasClaimedAllTiers => Milestones.Count > 0 && Milestones.All(static milestone => milestone.IsClaimed);

    public virtual string? ChallengeNameLoc => def?.NameLoc;

    public virtual string? BackgroundTexture => def?.Texture;

    /// <summary>The look of the chest in which the milestones pay.</summary>
    public int UiChestDefId => def?.UiChestDefId ?? 0;

    public virtual ChallengeType Type => def?.Type ?? ChallengeType.None;

    /// <summary>The prizes of a group challenge.</summary>
    public IReadOnlyList<ChallengeEveryoneMilestoneDefinition> Tiers => def?.EveryoneMilestones ?? [];

    public virtual bool HasDefinition => def is not null;

    /// <summary>A pause is no news.</summary>
    public bool ShouldSetAsChanged => Type != ChallengeType.Cooldown;

    public bool IsInPast(int now) => IsTimeLimited && now >= EndTime;

    public bool IsInPresent(int now) => StartTime >= 1 && now >= StartTime && !IsInPast(now);

    public bool IsInFuture(int now) => StartTime > 0 && now < StartTime;

    public bool JoinAvailable(int now) => !Joined && IsInPresent(now) && (SleepTime < 1 || now < SleepTime);

    public void SetReward(int milestoneId, ChallengeReward reward) => _rewards[milestoneId] = reward;

    public ChallengeReward? GetReward(int milestoneId) => _rewards.GetValueOrDefault(milestoneId);

    /// <summary>Its milestone cannot be claimed any more, whichever way the reward was taken.</summary>
    public void SetRewardTaken(int milestoneId)
    {
        GetReward(milestoneId)?.Taken = true;
        if (GetMilestone(milestoneId) is { } milestone)
            (milestone.IsClaimed, milestone.IsClaimable) = (true, false);
    }

    public ChallengeMilestoneData? GetMilestone(int milestoneId) => Milestones.FirstOrDefault(milestone => milestone.Id == milestoneId);

    public ChallengeEveryoneMilestoneDefinition? GetEveryoneMilestoneByPlayerData(ChallengePlayerData playerData) =>
        def?.GetEveryoneMilestone(playerData.Rank, playerData.TopPercents);

    private static double Threshold(ChallengeMilestoneData milestone) => milestone.RequiredTotalProgress;
}
