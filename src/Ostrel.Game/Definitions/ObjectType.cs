/*
 * Works as an enumeration with text names: a private constructor and static fields make one object
 * for each kind, so kinds can be compared with == and used as dictionary keys. The constructor
 * enters each kind in ByName and gives it the next free Number. From turns a name into its kind,
 * and ToString gives the name back. Count and Number let other code keep arrays with one slot for
 * each kind. InitialQueue links many of the kinds to data files, but not all of them.
 */
namespace Ostrel.Game.Definitions;

/// <summary>The kind of a record, a reward, a place or a cargo. The name is the one of the data files and of the server.</summary>
public sealed class ObjectType
{
    // Filled by the constants below, so it stands before them.
    private static readonly Dictionary<string, ObjectType> ByName = new(StringComparer.Ordinal);

    /// <summary>
    /// Gets Number 0, and each following field the next one in the order of the text, so BuildArea
    /// has 19. Inserting or moving a field shifts the numbers of others, so a Number must not be
    /// saved or sent; the name is what stays the same.
    /// </summary>
    public static readonly ObjectType Achievement = new("achievement");
    public static readonly ObjectType Building = new("building");
    public static readonly ObjectType BuildingRuin = new("ruin");
    public static readonly ObjectType Boat = new("boat");
    /// <summary>
    /// The names mix camel case and underscores, and the lookup is exact, so they must be kept to
    /// the letter: "boatcargo" would find nothing.
    /// </summary>
    public static readonly ObjectType BoatCargo = new("boatCargo");
    public static readonly ObjectType Ship = new("ship");
    public static readonly ObjectType ShipCargo = new("shipCargo");
    public static readonly ObjectType Hometown = new("hometown");
    public static readonly ObjectType Contractor = new("contractor");
    public static readonly ObjectType Marketplace = new("marketplace");
    public static readonly ObjectType Outpost = new("outpost");
    public static readonly ObjectType SocialContractor = new("social_contract");
    public static readonly ObjectType Upgradeable = new("upgradeable");
    public static readonly ObjectType Shipwreck = new("wreck");
    public static readonly ObjectType Dealer = new("dealer");
    public static readonly ObjectType GlobalContractor = new("global_contractor");
    public static readonly ObjectType Crossroad = new("crossroad");
    public static readonly ObjectType Material = new("material");
    public static readonly ObjectType MaterialLocation = new("material_location");
    public static readonly ObjectType BuildArea = new("buildArea");
    public static readonly ObjectType LevelUp = new("levelUp");
    public static readonly ObjectType Music = new("music");
    public static readonly ObjectType GridSettings = new("gridSettings");
    public static readonly ObjectType LightSettings = new("lightSettings");
    public static readonly ObjectType SpecialPack = new("specialPack");
    /// <summary>
    /// Has no row in InitialQueue, so GetFilename gives null for it and Create throws. The same
    /// goes for Sailor.
    /// </summary>
    public static readonly ObjectType Xp = new("xp");
    public static readonly ObjectType Sailor = new("sailor");
    public static readonly ObjectType Product = new("product");
    public static readonly ObjectType Offerwall = new("offerwall");
    public static readonly ObjectType OfferwallBarrel = new("offerwall_barrel");
    public static readonly ObjectType ContentSettings = new("contentSettings");
    public static readonly ObjectType Event = new("event");
    public static readonly ObjectType Barrel = new("barrel");
    public static readonly ObjectType VideoRewardBarrel = new("videoreward_barrel");
    public static readonly ObjectType MuseumShip = new("museum_ship");
    public static readonly ObjectType MuseumLevel = new("museum_level");
    public static readonly ObjectType Captain = new("captain");
    public static readonly ObjectType CaptainNew = new("captain_new");
    public static readonly ObjectType CaptainNewRarity = new("captain_new_rarity");
    public static readonly ObjectType CaptainNewGachaSlot = new("captain_new_gacha_slot");
    public static readonly ObjectType Gift = new("gift");
    public static readonly ObjectType Shiptreasure = new("treasure");
    public static readonly ObjectType Supplier = new("supplier");
    public static readonly ObjectType Fog = new("fog");
    public static readonly ObjectType MapEditorLocation = new("map_editor_location");
    public static readonly ObjectType VintageOffer = new("vintage_offer");
    public static readonly ObjectType MerchantOffer = new("merchant_offer");
    public static readonly ObjectType ItemsOffer = new("items_offer");
    public static readonly ObjectType ItemsOfferCargo = new("items_offerCargo");
    public static readonly ObjectType LostTreasure = new("lost_treasure");
    public static readonly ObjectType PersonalGuide = new("personal_guide");
    public static readonly ObjectType Settings = new("settings");
    public static readonly ObjectType CaptainRarity = new("captain_rarity");
    public static readonly ObjectType Equation = new("equation");
    public static readonly ObjectType Particle = new("particle");
    public static readonly ObjectType ProductionRecipe = new("production_recipe");
    public static readonly ObjectType ShipPath = new("ship_path");
    public static readonly ObjectType BoatPath = new("boat_path");
    public static readonly ObjectType Videoreward = new("videoreward");
    public static readonly ObjectType Leaderboard = new("leaderboard");
    public static readonly ObjectType Battlepass = new("battlepass");
    /// <summary>
    /// A kind apart from SpecialPack: this one has its records in the file "pack_new", while
    /// SpecialPack has no row in InitialQueue.
    /// </summary>
    public static readonly ObjectType SpecialPackNew = new("specialPackNew");
    public static readonly ObjectType SpecialPackPriceGroup = new("specialPackPriceGroup");
    public static readonly ObjectType BoardContractor = new("board_contractor");
    public static readonly ObjectType BoardContractMaterialVariable = new("board_contract_material_variable");
    public static readonly ObjectType BoardContractCycle = new("board_contract_cycle");
    public static readonly ObjectType PrestigePoint = new("prestige_point");
    public static readonly ObjectType Chest = new("chest");
    public static readonly ObjectType Chestset = new("chestset");
    public static readonly ObjectType EndlessContractor = new("endless_contractor");
    public static readonly ObjectType Subscription = new("subscription");
    public static readonly ObjectType Tilemap = new("tilemap");
    public static readonly ObjectType TilemapLandProperties = new("tilemap_land_properties");
    public static readonly ObjectType TilemapShopBuyable = new("tilemap_shop_buyable");
    public static readonly ObjectType DecorationSlot = new("decoration");
    public static readonly ObjectType Quest = new("quest");
    public static readonly ObjectType UiChest = new("ui_chest");
    public static readonly ObjectType ShipStatsCalculation = new("ship_stats_calculation");
    public static readonly ObjectType Challenge = new("challenge");
    public static readonly ObjectType ChallengeSlot = new("challenge_slot");
    public static readonly ObjectType ContentVersion = new("content_version");
    public static readonly ObjectType DecorationSkinGeneral = new("decoration_skin");
    public static readonly ObjectType DecorationSkinTimeLimited = new("decoration_skin_timelimited");
    public static readonly ObjectType CmMessage = new("cm_message");
    /// <summary>
    /// An entry with a Number of its own, so it takes a slot in tables sized by Count. InitialQueue
    /// answers with it for an unknown file, whereas From answers null for an unknown name, so
    /// callers have to test for the one that fits.
    /// </summary>
    public static readonly ObjectType NullType = new("");
    public static readonly ObjectType ShipBracket = new("ship_bracket");
    public static readonly ObjectType Refresheable = new("refresheable");

    private readonly string _name;

    private ObjectType(string name)
    {
        _name = name;
        // Read before the Add, so the numbers run from 0 to Count - 1 and fit an array of that
        // length; read after it, the last kind would fall outside.
        Number = ByName.Count;
        // Add throws on a name already taken, so a doubled name makes the class fail at its first
        // use and two kinds can never share a name.
        ByName.Add(name, this);
    }

    /// <summary>
    /// Final once the static fields are set, since the constructor is private and runs only for
    /// them.
    /// </summary>
    public static int Count => ByName.Count;

    /// <summary>Position among all kinds, for tables in arrays.</summary>
    internal int Number { get; }

    /// <summary>Whether ships sail there as to a place of the sea map. Global contractors and crossroads have rules of their own.</summary>
    public bool IsMapLocation =>
        this == Upgradeable || this == Shipwreck || this == Shiptreasure || this == Marketplace
        || this == Contractor || this == SocialContractor || this == Dealer || this == Outpost
        || this == Supplier || this == EndlessContractor || this == Refresheable;

    /// <summary>
    /// Exact match, case included; null for null and for an unknown name. A leaderboard reward with
    /// a misspelt type therefore has a null kind, and its reader has to expect that.
    /// </summary>
    public static ObjectType? From(string? name) =>
        name is not null && ByName.TryGetValue(name, out var type) ? type : null;

    /// <summary>
    /// The name as the data and the server write it, which From takes back to the same object.
    /// </summary>
    public override string ToString() => _name;
}
