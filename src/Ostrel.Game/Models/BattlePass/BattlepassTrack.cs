using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>One row of rewards along the tiers of a pass: everybody's, or the buyers'. Not every tier has a reward in it.</summary>
public sealed class BattlepassTrack(
    IReadOnlyList<BattlePassTierDefinition> tiers, Func<BattlePassTierDefinition, IReadOnlyList<RewardDefinition>?> poolOf) : IDisposable
{
    public const int NoTier = -1;

    private readonly Dictionary<int, ChestRewardProvider> _providers = [];

    /// <summary>The last tier whose reward was taken; 0 before the first.</summary>
    public int ClaimedTierId { get; set; }

    public BattlePassTierDefinition? NextTier => tiers.FirstOrDefault(tier => poolOf(tier) is not null && tier.Id > ClaimedTierId);

    public int NextTierId => NextTier?.Id ?? NoTier;

    public bool Finished => tiers.Count == 0 || ClaimedTierId >= tiers[^1].Id;

    public void IncreaseTierId() => ClaimedTierId = NextTier?.Id ?? ClaimedTierId;

    /// <summary>What a tier shows to a player of that level; null for nothing.</summary>
    public ChestReward? GetFirstReward(int tierId, int playerLevel) => tiers.FirstOrDefault(tier => tier.Id == tierId) is { } found
        ? BattlePassTierDefinition.GetRewards(poolOf(found), playerLevel, GameContext.PlayerFigures, GameContext.Definitions)?.FirstOrDefault()
        : null;

    /// <summary>The chest of a tier, which the server fills.</summary>
    public ChestRewardProvider? GetProvider(int tierId, int playerLevel)
    {
        if (!_providers.TryGetValue(tierId, out var provider) && GetFirstReward(tierId, playerLevel) is { ObjectType: { } type } first)
            (provider = _providers[tierId] = new ChestRewardProvider()).SetUIFromDef(first.DefId, type);
        return provider;
    }

    public void UpdateChestRewards(JsonView? contents)
    {
        foreach (var tier in contents?.Array("tier") ?? [])
            GetProvider(tier.Int("id"), GameContext.PlayerModel.Level)?.SetRewards(RewardRows.Read(tier.Array("reward"), idKey: "def_id"));
    }

    public void WriteChestRewards(Utf8JsonWriter json, string key)
    {
        json.WriteStartObject(key);
        json.WriteStartArray("tier");
        foreach (var (tierId, provider) in _providers)
        {
            if (provider.Rewards is not { Count: > 0 } rewards)
                continue;
            json.WriteStartObject();
            json.WriteNumber("id", tierId);
            json.WriteRewards("reward", rewards, idKey: "def_id");
            json.WriteEndObject();
        }
        json.WriteEndArray();
        json.WriteEndObject();
    }

    public void Dispose()
    {
        foreach (var provider in _providers.Values)
            provider.Dispose();
    }
}
