/*
 * Holds the state of one shop slot and answers whether it can be bought at a given moment. Update
 * copies a server record into the properties and, for a named group, fills text, texture and wait
 * from the map's definition. The questions that take a time combine this state with EndTime and
 * leave the clock to the caller. Type says whether the slot is waiting, UiType which length
 * EndTime adds.
 */
namespace Ostrel.Game.Models;

public enum TreasureHuntShopItemType
{
    None,
    Standard,
    Cooldown,
    DepletedOnCooldown,
}

public enum TreasureHuntUIType
{
    None,
    SingleReward,
    MultipleRewards,
}

/// <summary>What one slot of the hunt's shop holds. Times are seconds of the server's clock.</summary>
public sealed class TreasureHuntShopItem
{
    private const int VideoAdCooldownSeconds = 30;
    private const int VideoAdDisableBeforeEndtimeSeconds = 60;

    public int MapDefId { get; private set; }

    public int SlotId { get; private set; }

    public TreasureHuntShopItemType Type { get; private set; }

    public TreasureHuntUIType UiType { get; private set; }

    /// <summary>Purchases left.</summary>
    public int CurrentStacks { get; set; }

    public int MaxStacks { get; private set; }

    public IReadOnlyList<IReward> Rewards { get; private set; } = [];

    /// <summary>Without one it is not for sale.</summary>
    public TreasureHuntCost? Cost { get; private set; }

    public int CooldownStart { get; private set; }

    public int CooldownDuration { get; private set; }

    public int CooldownAfterBuy { get; private set; }

    /// <summary>Videos that may still shorten the wait.</summary>
    public int RemainingVideoAds { get; set; }

    public int LastVideoAdPlayTime { get; set; }

    public string? DescLoc { get; private set; }

    public string? BackgroundTexture { get; private set; }

    /// <summary>
    /// Offers last by the wait from the map's definition, other goods by the duration from the
    /// server: with a start of 1000 and a duration of 600, a single reward ends at 1600.
    /// </summary>
    public int EndTime => CooldownStart + (IsOfferType ? CooldownAfterBuy : CooldownDuration);

    /// <summary>What is sold out now is there once more before the hunt closes.</summary>
    public bool ComesAgain => EndTime < GameContext.TreasureHunt.TimeWindow?.EndTime;

    /// <summary>
    /// With -1, EndTime falls one second before the start for goods that are no offer, so IsExpired
    /// has to ask this first.
    /// </summary>
    public bool IsEndlessItem => CooldownDuration == -1;

    public bool IsUnlimitedItem => MaxStacks == -1;

    public bool IsFreeItem => Cost?.CostType == TreasureHuntCostType.Free;

    /// <summary>
    /// An unlimited item is never sold out, whatever CurrentStacks says.
    /// </summary>
    public bool IsDepleted => !IsUnlimitedItem && CurrentStacks < 1;

    public bool IsOfferType => UiType == TreasureHuntUIType.MultipleRewards;

    public bool IsInCooldown(int now) => Type is TreasureHuntShopItemType.Cooldown or TreasureHuntShopItemType.DepletedOnCooldown && now < EndTime;

    /// <summary>
    /// EndTime itself counts as expired. With an end at 1600, a Standard item in stock is available
    /// up to 1599, while one in Cooldown waits up to 1599 and is expired from 1600; unless it is
    /// endless, only new values make it available.
    /// </summary>
    public bool IsExpired(int now) => !IsEndlessItem && now >= EndTime;

    public bool IsAvailable(int now) => !IsInCooldown(now) && !IsDepleted && !IsExpired(now);

    public int CooldownLeft(int now) => Math.Max(0, EndTime - now);

    /// <summary>
    /// The last second counts too: a video at 100 blocks the next one up to 130 and frees it at
    /// 131.
    /// </summary>
    public bool HasVideoAdCooldown(int now) => LastVideoAdPlayTime + VideoAdCooldownSeconds >= now;

    /// <summary>
    /// More than a minute must be left: 61 seconds pass, 60 do not.
    /// </summary>
    public bool IsVideoAdEnabledBeforeEndTime(int now) => EndTime - now > VideoAdDisableBeforeEndtimeSeconds;

    /// <summary>A record may come in parts: what it does not name stays.</summary>
    public void Update(JsonView record)
    {
        (MapDefId, SlotId) = (record.Int("map_def_id"), record.Int("slot_id"));
        if (Names("reward"))
            Rewards = ReadRewards(record.Array("reward"));
        if (Names("cost_id"))
            Cost = new TreasureHuntCost(record.Int("cost_id"), record.Amount("cost_amount"), record.Text("cost_type"));
        // ReadGroup finds its slot by MapDefId and SlotId, so both must be set before this.
        if (Names("from_buyable_group_def_id"))
            ReadGroup(record.Int("from_buyable_group_def_id"));
        if (Names("type"))
            Type = ToType(record.Text("type"));
        if (Names("ui_type"))
            UiType = ToUiType(record.Text("ui_type"));
        // A record with the two ids and a stacks of 2 sets CurrentStacks to 2 and leaves the rest
        // as it was.
        CurrentStacks = Read("stacks", CurrentStacks);
        MaxStacks = Read("stacks_at_creation", MaxStacks);
        RemainingVideoAds = Read("video_speedups", RemainingVideoAds);
        CooldownStart = Read("generated_at", CooldownStart);
        CooldownDuration = Read("duration", CooldownDuration);

        // A null is a value here, and counts as 0.
        bool Names(string key) => record.Element.TryGetProperty(key, out _);

        int Read(string key, int before) => Names(key) ? record.Int(key) : before;
    }

    /// <summary>Goods as the shop names them, in a slot and in the receipt of a payment.</summary>
    public static List<IReward> ReadRewards(IEnumerable<JsonView> rows) =>
        [.. rows.Select(static row => new GeneratedRewardData(row.ObjectType("type"), row.Int("material_id"), row.Amount("amount")))];

    /// <summary>
    /// A missing or unknown text gives None, which IsInCooldown treats as not waiting.
    /// </summary>
    private static TreasureHuntShopItemType ToType(string? text) => text switch
    {
        "standard" => TreasureHuntShopItemType.Standard,
        "exchange_cooldown" => TreasureHuntShopItemType.Cooldown,
        "depleted_on_cooldown" => TreasureHuntShopItemType.DepletedOnCooldown,
        _ => TreasureHuntShopItemType.None,
    };

    private static TreasureHuntUIType ToUiType(string? text) => text switch
    {
        "single_reward" => TreasureHuntUIType.SingleReward,
        "group_of_rewards" => TreasureHuntUIType.MultipleRewards,
        _ => TreasureHuntUIType.None,
    };

    /// <summary>
    /// When the map or the slot has no definition, the three values of an earlier group stay.
    /// </summary>
    private void ReadGroup(int groupDefId)
    {
        var map = GameContext.Definitions.GetDefinition<TileMapDefinition>(ObjectType.Tilemap, MapDefId, logMissingDefinition: false);
        if (map?.ShopSlots.GetValueOrDefault(SlotId) is not { } slot)
            return;
        DescLoc = slot.GetDescLocFor(groupDefId);
        CooldownAfterBuy = slot.GetCooldownAfterBuy(groupDefId);
        BackgroundTexture = slot.GetBackgroundTexture(groupDefId);
    }
}
