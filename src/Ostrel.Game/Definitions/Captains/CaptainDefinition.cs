/*
 * Describes a captain by figures from the data and works out from a player's level what he brings
 * and costs. InitBy must run first; it also keeps the private multipliers and roundings, which
 * GetBonusAmount and GetPriceAmount later hand to the Economy of the Database. VisibleInShop
 * combines the hide flag, the player's active events and the captains already hired, where an
 * EventId of 0 ties the captain to no event. The player's level and figures come in as arguments
 * and are not stored.
 */
namespace Ostrel.Game.Definitions;

/// <summary>A captain for hire in the tavern.</summary>
public sealed class CaptainDefinition : Definition, IPickedItemDefinition, INotification
{
    /// <summary>
    /// Values of BonusType. GetBonusAmount has a formula for the first two only; the others bring
    /// the fixed amount of the data, or 0.
    /// </summary>
    public const string CapacityFlat = "capacity_flat";
    public const string CrewFlat = "crew_flat";
    public const string SailorsFlat = "sailors_flat";
    public const string MaterialProfitPct = "material_profit_pct";
    public const string XpProfitPct = "xp_profit_pct";

    /// <summary>
    /// 0 means that there is no fixed amount, and GetBonusAmount then goes by BonusType.
    /// </summary>
    private int _bonusAmount;
    private double _bonusMulti;
    private int _bonusRound;
    private double _priceMulti;
    private int _priceRound;

    public int Rarity { get; private set; }

    public int Chance { get; private set; }

    public string? BonusType { get; private set; }

    public int BonusObjectId { get; private set; }

    public string? NameLoc { get; private set; }

    public int Charges { get; private set; }

    public string? Texture { get; private set; }

    public bool Hide { get; private set; }

    public int EventId { get; private set; }

    public int PriceId { get; private set; }

    /// <summary>Below 1 the price follows the player's level.</summary>
    public int Price { get; private set; }

    /// <summary>From 1 on the captain is hired for gems only.</summary>
    public int GemPrice { get; private set; }

    public int VersionId { get; private set; }

    public NotificationType NotifType => NotificationType.Alert;

    public int NotifId => DefId;

    public int NotifEventId => EventId;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Rarity = data.Int("rarity");
        Chance = data.Int("chance");
        BonusType = data.Text("bonus_type");
        BonusObjectId = data.Int("bonus_object_id");
        NameLoc = data.Text("name_loc");
        Charges = data.Int("charges");
        Texture = data.Text("texture");
        Hide = data.Flag("hide");
        EventId = data.Int("event_id");
        PriceId = data.Int("price_id");
        Price = data.Int("price");
        GemPrice = data.Int("gem_price");
        VersionId = data.Int("version");
        _bonusAmount = data.Int("bonus_amount");
        _bonusMulti = data.Number("bonus_multi");
        _bonusRound = data.Int("bonus_round");
        _priceMulti = data.Number("price_multi");
        _priceRound = data.Int("price_round");
    }

    /// <summary>
    /// The first arm looks at no type, so it has to stay first: a fixed amount other than 0 wins
    /// over the formulas. With a bonus_amount of 5 a capacity_flat captain brings 5 at every level;
    /// with 0 his level, multiplier and rounding decide.
    /// </summary>
    public int GetBonusAmount(int playerLevel) => BonusType switch
    {
        _ when _bonusAmount != 0 => _bonusAmount,
        CapacityFlat => Database.Economy.GetBonusAmountCapacityFlatCaptain(playerLevel, _bonusMulti, _bonusRound),
        CrewFlat => Database.Economy.GetBonusAmountCrewFlatCaptain(playerLevel, _bonusMulti, _bonusRound),
        _ => 0,
    };

    /// <summary>
    /// Looks at neither Price nor GemPrice, so the caller has to choose between those and this
    /// amount.
    /// </summary>
    public int GetPriceAmount(int playerLevel) =>
        Database.Economy.GetPriceAmountCaptain(playerLevel, _priceMulti, _priceRound);

    /// <summary>Whether the tavern may offer the captain.</summary>
    /// <param name="evenIfHired">It does not matter whether he serves the player already.</param>
    public bool VisibleInShop(IPlayerFigures player, bool evenIfHired = false) =>
        !Hide && (EventId == 0 || player.ActiveEvents.Contains(EventId)) && (evenIfHired || !player.HiredCaptains.Contains(DefId));
}

/// <summary>One of several things of which a draw picks one by weight.</summary>
public interface IPickedItemDefinition
{
    /// <summary>
    /// A weight, so it has a meaning only next to those of the other things in the same draw.
    /// </summary>
    int Chance { get; }
}
