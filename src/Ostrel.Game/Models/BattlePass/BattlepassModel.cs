using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>The pass of one event, and how far the player has collected its rewards. Past its last tier a buyer earns bonus chests.</summary>
public sealed class BattlepassModel : IDisposable
{
    public const int NotPurchased = 0;
    public const int IsPurchased = 1;

    /// <summary>It is too near its end to be sold.</summary>
    public const int Disabled = 2;

    /// <summary>What a video, or the bought pass, makes of everybody's reward.</summary>
    public const int RewardMultiplier = 2;

    private readonly Dictionary<int, ChestRewardProvider> _bonusProviders = [];

    public BattlepassModel(BattlepassDefinition definition)
    {
        Definition = definition;
        Standard = new BattlepassTrack(Tiers, static tier => tier.StandardRewards);
        Extra = new BattlepassTrack(Tiers, static tier => tier.ExtraRewards);
    }

    public BattlepassDefinition Definition { get; }

    public BattlepassTrack Standard { get; }

    /// <summary>For buyers.</summary>
    public BattlepassTrack Extra { get; }

    /// <summary>One of the three constants; anything else is a purchase on its way.</summary>
    public int Purchased { get; set; }

    /// <summary>How many bonus chests were taken.</summary>
    public int ClaimedBonusTierId { get; private set; }

    public bool IsBought => Purchased == IsPurchased;

    public double Points => GameContext.MaterialModel.GetAmount(CollectedMaterialId);

    public int DefId => Definition.DefId;

    public int EventId => Definition.EventId;

    public int CollectedMaterialId => Definition.CollectedMaterialId;

    public int RewardMaterialId => Definition.RewardMaterialId;

    public int TimeBeforeEventEnd => Definition.TimeBeforeEventEnd;

    public int BonusTierGoalAmount => Definition.BonusTierGoalAmount;

    /// <summary>0 for no limit.</summary>
    public int BonusTierMaxRewardsCount => Definition.BonusTierMaxRewardsCount;

    public IReadOnlyList<BattlePassTierDefinition> Tiers => Definition.Tiers ?? [];

    public bool GotBonusChest => BonusTierGoalAmount > 0;

    public bool FinishedBonusChest => BonusTierMaxRewardsCount >= 1 && ClaimedBonusTierId >= BonusTierMaxRewardsCount;

    public int NextBonusTierId => FinishedBonusChest ? BonusTierMaxRewardsCount : ClaimedBonusTierId + 1;

    public double TotalTiersAmount => Definition.TotalTiersAmount;

    public void UpdateData(JsonView row)
    {
        Purchased = row.SavedInt("purchased");
        Standard.ClaimedTierId = row.SavedInt("claimed_standard_tier");
        Extra.ClaimedTierId = row.SavedInt("claimed_extra_tier");
        ClaimedBonusTierId = row.SavedInt("claimed_bonus_tier");
        UpdateChestRewards(row);
    }

    public void UpdateChestRewards(JsonView row)
    {
        Standard.UpdateChestRewards(row.Object("standard_rewards"));
        Extra.UpdateChestRewards(row.Object("extra_rewards"));
    }

    public void Write(Utf8JsonWriter json)
    {
        json.WriteStartObject();
        json.WriteNumber("def_id", DefId);
        json.WriteNumber("purchased", Purchased);
        json.WriteNumber("claimed_standard_tier", Standard.ClaimedTierId);
        json.WriteNumber("claimed_extra_tier", Extra.ClaimedTierId);
        json.WriteNumber("claimed_bonus_tier", ClaimedBonusTierId);
        Standard.WriteChestRewards(json, "standard_rewards");
        Extra.WriteChestRewards(json, "extra_rewards");
        json.WriteEndObject();
    }

    /// <summary>Null for the bonus chests, and for a name that is none of the three.</summary>
    public BattlepassTrack? GetTrack(string? type) => type switch
    {
        BattlepassesModel.Standard => Standard,
        BattlepassesModel.Extra => Extra,
        _ => null,
    };

    public int NextTierOf(string? type) => GetTrack(type)?.NextTierId ?? NextBonusTierId;

    /// <summary>Whether the next reward of that kind may be taken with so many points.</summary>
    public bool CanClaim(string? type, double collectedAmount)
    {
        if (type != BattlepassesModel.Standard && Purchased != IsPurchased)
            return false;
        return type == BattlepassesModel.Bonus
            ? CountBonusChests(collectedAmount) > 0
            : GetTrack(type)?.NextTier?.GoalAmount <= collectedAmount;
    }

    /// <summary>Not after its event has ended under an open window.</summary>
    public bool CanClaimNow(string type) => GameContext.Battlepasses.Battlepass == this && CanClaim(type, Points);

    /// <summary>What the player would get on one track of a tier. Of ships, captains and chests there is always one.</summary>
    public ChestReward? RewardOf(string type, int tierId)
    {
        var reward = GetTrack(type)!.GetFirstReward(tierId, GameContext.PlayerModel.Level);
        if (reward is { ObjectType: var kind } && type == BattlepassesModel.Standard && IsBought
            && kind != ObjectType.Captain && kind != ObjectType.Chest && kind != ObjectType.Ship)
        {
            reward.Amount *= RewardMultiplier;
        }
        return reward;
    }

    public bool AnyCollectableReward(double collectedAmount)
    {
        return IsEarned(BattlepassesModel.Standard) || IsEarned(BattlepassesModel.Extra) || CanClaim(BattlepassesModel.Bonus, collectedAmount);

        // A tier that asks for nothing is not worth a badge.
        bool IsEarned(string type) => CanClaim(type, collectedAmount)
            && Tiers.Any(tier => tier.Id >= GetTrack(type)!.NextTierId && tier.GoalAmount != 0 && tier.GoalAmount <= collectedAmount);
    }

    public void IncreaseBonusTierId() => ClaimedBonusTierId = NextBonusTierId;

    public ChestRewardProvider GetBonusProvider(int tierId, int playerLevel)
    {
        if (!_bonusProviders.TryGetValue(tierId, out var provider))
        {
            provider = _bonusProviders[tierId] = new ChestRewardProvider();
            provider.SetCustomNameLoc(Definition.BonusChestNameLoc);
            provider.SetCustomUITexture(Definition.BonusChest);
        }
        if (GetBonusRewards(playerLevel) is [_, ..] rewards)
            provider.SetRewards(rewards);
        return provider;
    }

    /// <summary>The chests past the last tier that so many points have earned and the player has not taken.</summary>
    public int CountBonusChests(double points) => Math.Max(0, Definition.GetBonusChestCount(points) - ClaimedBonusTierId);

    /// <summary>All that so many points earn and the player has not taken.</summary>
    public IReadOnlyList<IReward> GetUntaken(double points)
    {
        if (points == 0)
            return [];
        var forAll = GetUntaken(BattlepassesModel.Standard, points);
        return IsBought
            ? [.. forAll, .. GetUntaken(BattlepassesModel.Extra, points), .. Enumerable.Repeat(GetBonusRewards(GameContext.PlayerModel.Level), CountBonusChests(points)).SelectMany(static chest => chest)]
            : [.. forAll];
    }

    public void Dispose()
    {
        Standard.Dispose();
        Extra.Dispose();
        foreach (var provider in _bonusProviders.Values)
            provider.Dispose();
    }

    private List<ChestReward> GetBonusRewards(int playerLevel) =>
        BattlePassTierDefinition.GetRewards(Definition.BonusRewards, playerLevel, GameContext.PlayerFigures, GameContext.Definitions) ?? [];

    private IEnumerable<IReward> GetUntaken(string type, double points)
    {
        var track = GetTrack(type)!;
        return Tiers.Where(tier => tier.Id > track.ClaimedTierId && tier.GoalAmount <= points).SelectMany(tier => RewardOf(type, tier.Id) switch
        {
            null => [],
            { } chest when chest.ObjectType == ObjectType.Chest => track.GetProvider(tier.Id, GameContext.PlayerModel.Level)?.Rewards ?? [],
            { } reward => [reward],
        });
    }
}
