/*
 * Describes a subscription: its advantages, the ships it brings at different levels and the ways
 * to pay for it. InitBy reads it all from one JSON view, and the ship and price rows read
 * themselves in their constructors. The lookups then search those lists in the order of the data,
 * take the first match and give null when there is none or the list itself is null.
 */
namespace Ostrel.Game.Definitions;

/// <summary>Advantages for a paid time.</summary>
public sealed class SubscriptionDefinition : Definition, IPurchaseable
{
    public string? NameLoc { get; private set; }

    public string? Description { get; private set; }

    /// <summary>Per cent of the store's room.</summary>
    public int StorageBonus { get; private set; }

    public IReadOnlyList<int>? CaptainDefIds { get; private set; }

    public bool CollectAll { get; private set; }

    public bool ShowPopup { get; private set; }

    /// <summary>Seconds.</summary>
    public int ShowPopupDelay { get; private set; }

    public int PlayerLevel { get; private set; }

    public IReadOnlyList<SubscriptionShipDefinition>? Ships { get; private set; }

    public IReadOnlyList<SubscriptionPriceDefinition>? PricesNew { get; private set; }

    /// <summary>
    /// Null because the store id, like the prices, belongs to the single entries of PricesNew; take
    /// one of those when something is to be bought.
    /// </summary>
    public string? InappId => null;

    public IReadOnlyList<ProductPriceDefinition>? Prices => null;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        NameLoc = data.Text("name_loc");
        Description = data.Text("description");
        StorageBonus = data.Int("storage_bonus");
        // A missing key gives null, which keeps it apart from a list that is present in the data.
        CaptainDefIds = data.Has("captain_def_ids") ? data.Ids("captain_def_ids") : null;
        CollectAll = data.Flag("collect_all");
        ShowPopup = data.Flag("show_popup");
        ShowPopupDelay = data.Int("show_popup_delay");
        PlayerLevel = data.Int("player_level");
        Ships = data.ListOrNull("ships", "ship", static item => new SubscriptionShipDefinition(item));
        PricesNew = data.ListOrNull("prices_new", "price_new", static item => new SubscriptionPriceDefinition(item));
    }

    public SubscriptionPriceDefinition? GetPriceDef(int priceDefId) =>
        PricesNew?.FirstOrDefault(price => price.DefId == priceDefId);

    /// <summary>
    /// Should several prices be free, the first one in the data wins.
    /// </summary>
    public SubscriptionPriceDefinition? GetFreePriceDef() => PricesNew?.FirstOrDefault(price => price.IsFree);

    /// <summary>
    /// Both ends of a ship's range count. If ranges overlap, order decides: with 1 to 20 listed
    /// before 15 to -1, level 17 gets the first ship and level 21 the second.
    /// </summary>
    public SubscriptionShipDefinition? GetShip(int playerLevel) => Ships?.FirstOrDefault(ship =>
        playerLevel >= ship.MinLevel && (ship.MaxLevel == -1 || playerLevel <= ship.MaxLevel));
}

public sealed class SubscriptionShipDefinition(JsonView data)
{
    public int MinLevel { get; } = data.Int("min_level");

    /// <summary>-1 for no upper end.</summary>
    public int MaxLevel { get; } = data.Int("max_level");

    public int ShipDefId { get; } = data.Int("ship_def_id");
}

/// <summary>One way to pay: free, in gems, or else in real money.</summary>
public sealed class SubscriptionPriceDefinition(JsonView data) : IPurchaseable
{
    public int DefId { get; } = data.Int("def_id");

    /// <summary>
    /// Independent of GemPrice: GetFreePriceDef goes by this flag alone, so a gem price of 0 does
    /// not make an entry free.
    /// </summary>
    public bool IsFree { get; } = data.Flag("is_free");

    /// <summary>Seconds.</summary>
    public int Duration { get; } = data.Int("duration");

    public int GemPrice { get; } = data.Int("gem_price");

    public string? InappId { get; private set; } = data.InappId();

    public IReadOnlyList<ProductPriceDefinition>? Prices { get; private set; } =
        data.List("currencies", "currency", ProductPriceDefinition.Read);
}
