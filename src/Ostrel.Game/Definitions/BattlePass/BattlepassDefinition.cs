namespace Ostrel.Game.Definitions;

/// <summary>Tiers of rewards for what is collected during an event.</summary>
public sealed class BattlepassDefinition : Definition, IPurchaseable
{
    public string? NameLoc { get; private set; }

    public string? Description { get; private set; }

    public int EventId { get; private set; }

    /// <summary>The points that lead from tier to tier.</summary>
    public int CollectedMaterialId { get; private set; }

    public int RewardMaterialId { get; private set; }

    /// <summary>Points for each chest after the last tier; 0 for no such chests.</summary>
    public int BonusTierGoalAmount { get; private set; }

    /// <summary>0 for no limit.</summary>
    public int BonusTierMaxRewardsCount { get; private set; }

    public string? BonusChest { get; private set; }

    public string? BonusChestNameLoc { get; private set; }

    public int NewsDefId { get; private set; }

    /// <summary>So many seconds before the event's end it can no longer be bought.</summary>
    public int TimeBeforeEventEnd { get; private set; }

    public string? InappId { get; private set; }

    public IReadOnlyList<BattlePassTierDefinition>? Tiers { get; private set; }

    public IReadOnlyList<ProductPriceDefinition>? Prices { get; private set; }

    public IReadOnlyList<RewardDefinition>? BonusRewards { get; private set; }

    /// <summary>The points that reach the last tier.</summary>
    public int TotalTiersAmount => Tiers is [.., var last] ? last.GoalAmount : 0;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        NameLoc = data.Text("name_loc");
        Description = data.Text("description");
        EventId = data.Int("event_id");
        CollectedMaterialId = data.Int("collected_material_id");
        RewardMaterialId = data.Int("reward_material_id");
        BonusTierGoalAmount = data.Int("bonus_tier_goal_amount");
        BonusTierMaxRewardsCount = data.Int("bonus_tier_max_rewards_count");
        BonusChest = data.Text("bonus_chest");
        BonusChestNameLoc = data.Text("bonus_chest_name_loc");
        NewsDefId = data.Int("news_def_id");
        TimeBeforeEventEnd = data.Int("time_before_event_end");
        InappId = data.InappId();
        Tiers = data.ListOrNull("tiers", "tier", item => new BattlePassTierDefinition(item, Database));
        Prices = data.ListOrNull("prices", "price", ProductPriceDefinition.Read);
        BonusRewards = BattlePassTierDefinition.ReadRewards(data, "bonus_rewards", Database);
    }

    public BattlePassTierDefinition? GetTierById(int tierId) => Tiers?.FirstOrDefault(tier => tier.Id == tierId);

    /// <summary>The points that lie between a tier and the one before it.</summary>
    public int GetGoalAmountForTierId(int tierId)
    {
        if (GetTierById(tierId) is not { } tier)
            return 0;
        return tierId > 1 ? tier.GoalAmount - (GetTierById(tierId - 1)?.GoalAmount ?? 0) : tier.GoalAmount;
    }

    public bool IsPoints(IReward reward) => reward.ObjectType == ObjectType.Material && reward.DefId == CollectedMaterialId;

    /// <summary>The chests past the last tier that so many points have earned, taken or not.</summary>
    public int GetBonusChestCount(double points)
    {
        if (BonusTierGoalAmount <= 0)
            return 0;
        var count = (int)Math.Max(0, (points - TotalTiersAmount) / BonusTierGoalAmount);
        return BonusTierMaxRewardsCount > 0 ? Math.Min(count, BonusTierMaxRewardsCount) : count;
    }

    /// <summary>The ship that the bought pass brings to a player of that level.</summary>
    public RewardDefinition? GetShipExtraReward(int playerLevel) =>
        Tiers?.SelectMany(tier => tier.ExtraRewards ?? [])
            .FirstOrDefault(reward => reward.ObjectType == ObjectType.Ship && reward.IsForLevel(playerLevel));
}

public sealed class BattlePassTierDefinition(JsonView data, DefinitionsDatabase database)
{
    public int Id { get; } = data.Int("id");

    public int DefId { get; } = data.Int("def_id");

    /// <summary>All the points up to this tier; 0 when it is never reached.</summary>
    public int GoalAmount { get; } = data.Int("goal_amount");

    public IReadOnlyList<RewardDefinition>? StandardRewards { get; } = ReadRewards(data, "standard_rewards", database);

    /// <summary>For those who bought the pass.</summary>
    public IReadOnlyList<RewardDefinition>? ExtraRewards { get; } = ReadRewards(data, "extra_rewards", database);

    /// <summary>What a player of that level gets from one of the lists.</summary>
    public static List<ChestReward>? GetRewards(IReadOnlyList<RewardDefinition>? pool, int playerLevel, IPlayerFigures player, DefinitionsDatabase definitions)
    {
        if (pool is null)
            return null;
        var rewards = RewardDefinition.GetChestRewards(pool, playerLevel, player);
        foreach (var reward in rewards)
        {
            // The captain is as good as those on offer in the tavern.
            if (reward.ObjectType == ObjectType.Captain
                && definitions.GetDefinition<CaptainDefinition>(ObjectType.Captain, reward.DefId) is { } captain)
                reward.BonusAmount = captain.GetBonusAmount(player.CaptainRotationLevel);
        }
        return rewards;
    }

    internal static List<RewardDefinition>? ReadRewards(JsonView data, string key, DefinitionsDatabase database) =>
        data.ListOrNull(key, "reward", item => RewardDefinition.Read(item, database, RewardKeys.DefId | RewardKeys.Formula | RewardKeys.Levels));
}
