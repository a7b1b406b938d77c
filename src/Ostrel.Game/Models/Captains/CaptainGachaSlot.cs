namespace Ostrel.Game.Models;

/// <summary>One way to recruit in the tavern, with what the server has drawn for it.</summary>
public sealed class CaptainGachaSlot(CaptainNewGachaSlotDefinition def)
{
    public CaptainNewGachaSlotDefinition Def { get; } = def;

    /// <summary>Empty while the server's draw is awaited.</summary>
    public IReadOnlyList<CaptainShard> Shards { get; set; } = [];

    /// <summary>When it was last drawn.</summary>
    public int UpdatedAt { get; set; }

    public int PurchasedAt { get; set; }

    public int PurchasedCount { get; set; }

    public bool IsPlayingVideoAdd { get; set; }

    /// <summary>What a store calls it.</summary>
    public string ProductId => $"G{Def.DefId}";

    public bool IsTokenOffer => Def.SlotType == "token_offer";

    public bool IsChest => Def.SlotType == CaptainNewGachaSlotDefinition.Chest;

    public bool IsShard => Def.SlotType == "shard";

    public bool IsLoading => Shards.Count == 0 && !IsTokenOffer;

    public bool IsForFree => PurchasedCount < Def.FreeCount;

    /// <summary>It can be bought only so often, and outlasts rotations until it has been.</summary>
    public bool IsDontRemove => IsLimited && PurchasedCount < Def.LimitedCount;

    public bool IsSoldOut => IsLimited && PurchasedCount >= Def.LimitedCount;

    public bool IsTimedOffer => Def.StartTime >= 1 && Def.EndTime > 0;

    public bool IsVideoReward => Def.VideorewardCooldown > 0;

    /// <summary>When a video may pay for the next draw.</summary>
    public int VideoGachaTime => PurchasedAt + Def.VideorewardCooldown;

    public bool IsGemPrice => Def.PriceAmount >= 1 && Def.PriceId == Material.Gem;

    private bool IsLimited => Def.IsDisposable && Def.LimitedCount > 0;

    public List<RewardDefinition> GetRewards(int playerLevel) => [.. Def.Rewards?.Where(reward => reward.IsForLevel(playerLevel)) ?? []];
}

/// <summary>So many shards of one captain.</summary>
public readonly record struct CaptainShard(int CaptainDefId, int Amount);
