/*
 * Describes one offer for recruiting captains: price, time window, limits and the pool or rewards
 * behind it. InitBy reads it all and keeps a single currency entry, from which the description,
 * product id and prices are passed on; without such an entry they are null and ForHardCurrency is
 * false. GetPool looks up the definition of each captain in the Database, so the captain
 * definitions must be loaded before it is called. LeastShards works on the pool as it was read,
 * without the filter of GetPool.
 */
namespace Ostrel.Game.Definitions;

/// <summary>A way to recruit captains, with its price and the captains it may bring.</summary>
public sealed class CaptainNewGachaSlotDefinition : Definition, IPurchaseable
{
    public const string Captain = "captain";
    public const string Chest = "chest";

    private HardCurrencyDefinition? _hardCurrency;

    public string? NameLoc { get; private set; }

    public int OrderId { get; private set; }

    public bool Active { get; private set; }

    /// <summary>Draws of one purchase.</summary>
    public int DropAmount { get; private set; }

    public int FreeCount { get; private set; }

    public string? SlotType { get; private set; }

    /// <summary>Gone once it was bought as often as the limit says.</summary>
    public bool IsDisposable { get; private set; }

    public int PriceId { get; private set; }

    public int PriceAmount { get; private set; }

    public string? UiTexture { get; private set; }

    /// <summary>Seconds from one draw paid by a video to the next.</summary>
    public int VideorewardCooldown { get; private set; }

    public int StartTime { get; private set; }

    /// <summary>The last second of it; 0 for no end.</summary>
    public int EndTime { get; private set; }

    public int LimitedCount { get; private set; }

    /// <summary>
    /// May be null, unlike the lists of most definitions here. GetPool treats null as an empty
    /// pool, and other readers have to check for it.
    /// </summary>
    public IReadOnlyList<GachaChestCaptainDefinition>? CaptainsPool { get; private set; }

    public IReadOnlyList<RewardDefinition>? Rewards { get; private set; }

    public bool ForHardCurrency => _hardCurrency is not null;

    public string? Description => _hardCurrency?.Description;

    public string? InappId => _hardCurrency?.InappId;

    public IReadOnlyList<ProductPriceDefinition>? Prices => _hardCurrency?.Prices;

    /// <summary>What one purchase brings at the least; null without a pool.</summary>
    public int? LeastShards => CaptainsPool?.Min(static entry => (int?)entry.ShardAmount) * DropAmount;

    /// <summary>Whom a player of that level can draw, with his chance among them.</summary>
    public List<GachaChestCaptainDefinition> GetPool(int playerLevel) =>
    [
        .. (CaptainsPool ?? []).Where(entry => entry.Chance > 0
            && Database.GetDefinition<CaptainNewDefinition>(ObjectType.CaptainNew, entry.CaptainDefId, logMissingDefinition: false) is { Hide: false } captain
            && captain.UnlockLevel <= playerLevel),
    ];

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        NameLoc = data.Text("name_loc");
        OrderId = data.Int("order_id");
        Active = data.Flag("active");
        DropAmount = data.Int("drop_amount");
        FreeCount = data.Int("free_count");
        SlotType = data.Text("slot_type");
        IsDisposable = data.Flag("is_disposable");
        PriceId = data.Int("price_id");
        PriceAmount = data.Int("price_amount");
        UiTexture = data.Text("ui_texture");
        VideorewardCooldown = data.Int("videoreward_cooldown");
        StartTime = data.Int("start_time");
        EndTime = data.Int("end_time");
        LimitedCount = data.Int("limited_count");
        CaptainsPool =
            data.ListOrNull("captains_pool", "captain", static item => new GachaChestCaptainDefinition(item));
        Rewards = data.ListOrNull("rewards", "reward", ReadReward);
        // Only the first currency counts and further ones are dropped. An empty list leaves the
        // field null, which is what ForHardCurrency tests.
        _hardCurrency =
            data.List("currencies", "currency", static item => new HardCurrencyDefinition(item)).FirstOrDefault();
    }

    /// <summary>
    /// An instance method, unlike the static readers that InitBy uses for the other lists, because
    /// each reward is handed the Database of this slot.
    /// </summary>
    private RewardDefinition ReadReward(JsonView data) => new(Database)
    {
        ObjectDefId = data.Int("object_def_id"),
        ObjectType = data.ObjectType("object_type"),
        Amount = data.Number("amount"),
        AmountFID = data.Int("amount_fid"),
        AmountCoef = data.Number("amount_coef"),
        MinLevel = data.Int("min_level"),
        MaxLevel = data.Int("max_level"),
        Round = data.Int("round"),
    };
}

public sealed class GachaChestCaptainDefinition(JsonView data)
{
    public int CaptainDefId { get; } = data.Int("captain_id");

    /// <summary>
    /// GetPool leaves out entries with 0 or less and passes on the number of the others as it is,
    /// without scaling it to those that remain. If the captain with 20 out of 50, 30 and 20 is
    /// hidden, the pool holds 50 and 30, so a share must be taken of 80 and not of 100.
    /// </summary>
    public int Chance { get; } = data.Int("chance");

    /// <summary>
    /// LeastShards multiplies the smallest of these amounts by DropAmount: 5, 10 and 20 with 3
    /// draws give 15. An entry counts there even if its chance is 0 or its captain is hidden. An
    /// empty pool gives null, because the minimum is taken over nullable numbers and so does not
    /// throw.
    /// </summary>
    public int ShardAmount { get; } = data.Int("shard_amount");
}
