/*
 * Maps each data file name to the kind of its records and to a factory for an empty record of the
 * matching class. The Rows table is the source of both lookup dictionaries, which are built once,
 * when the class is first used, so a new file is entered there and not in the dictionaries. A
 * loader can go through FileNames, ask GetObjectTypeForFilename for the kind, and call Create for
 * a record before filling it with InitBy. File name and kind must each be unique in the table. The
 * two can differ: the file "pack_new" holds the kind named "specialPackNew".
 */
namespace Ostrel.Game.Definitions;

/// <summary>The files of the game data: which kind of records each holds and the class that reads them.</summary>
public static class InitialQueue
{
    /// <summary>
    /// Each row joins a file name, a kind and a factory, and nothing checks that the three belong
    /// together: a factory for the wrong class still compiles, because the factories are typed to
    /// return Definition. This field must stay above the two dictionaries, since static fields are
    /// set in the order of the text and both read it. The order of the rows is the order in which
    /// FileNames gives the names.
    /// </summary>
    private static readonly Row[] Rows =
    [
        new("buildarea", ObjectType.BuildArea, static () => new BuildareaDefinition()),
        new("boat", ObjectType.Boat, static () => new BoatDefinition()),
        new("ship", ObjectType.Ship, static () => new ShipDefinition()),
        new("building", ObjectType.Building, static () => new BuildingDefinition()),
        new("material_location", ObjectType.MaterialLocation, static () => new MaterialLocationDefinition()),
        new("material", ObjectType.Material, static () => new MaterialDefinition()),
        new("levelup", ObjectType.LevelUp, static () => new LevelupDefinition()),
        new("achievement", ObjectType.Achievement, static () => new AchievementDefinition()),
        new("hometown", ObjectType.Hometown, static () => new HometownDefinition()),
        new("contractor", ObjectType.Contractor, static () => new ContractorDefinition()),
        new("marketplace", ObjectType.Marketplace, static () => new MarketplaceDefinition()),
        new("outpost", ObjectType.Outpost, static () => new OutpostDefinition()),
        new("social_contract", ObjectType.SocialContractor, static () => new SocialContractorDefinition()),
        new("upgradeable", ObjectType.Upgradeable, static () => new UpgradeableDefiniton()),
        new("dealer", ObjectType.Dealer, static () => new DealerDefinition()),
        new("global_contractor", ObjectType.GlobalContractor, static () => new GlobalContractorDefinition()),
        new("crossroad", ObjectType.Crossroad, static () => new CrossroadDefinition()),
        new("product", ObjectType.Product, static () => new ProductDefinition()),
        new("offerwall", ObjectType.Offerwall, static () => new OfferwallDefinition()),
        new("offerwall_barrel", ObjectType.OfferwallBarrel, static () => new OfferwallBarrelDefinition()),
        new("content_settings", ObjectType.ContentSettings, static () => new ContentSettingsDefinition()),
        new("music", ObjectType.Music, static () => new MusicDefinition()),
        new("grid_settings", ObjectType.GridSettings, static () => new GridSettingsDefinition()),
        new("light_settings", ObjectType.LightSettings, static () => new LightSettingsDefinition()),
        new("event", ObjectType.Event, static () => new EventDefinition()),
        new("wreck", ObjectType.Shipwreck, static () => new ShipwreckDefinition()),
        new("videoreward", ObjectType.Videoreward, static () => new VideoRewardDefinition()),
        new("barrel", ObjectType.Barrel, static () => new BarrelDefinition()),
        new("videoreward_barrel", ObjectType.VideoRewardBarrel, static () => new VideoRewardBarrelDefinition()),
        new("museum_level", ObjectType.MuseumLevel, static () => new MuseumLevelDefinition()),
        new("captain", ObjectType.Captain, static () => new CaptainDefinition()),
        new("captain_rarity", ObjectType.CaptainRarity, static () => new CaptainRarityDefinition()),
        new("captain_new", ObjectType.CaptainNew, static () => new CaptainNewDefinition()),
        new("captain_new_rarity", ObjectType.CaptainNewRarity, static () => new CaptainNewRarityDefinition()),
        new("captain_new_gacha_slot", ObjectType.CaptainNewGachaSlot, static () => new CaptainNewGachaSlotDefinition()),
        new("equation", ObjectType.Equation, static () => new EquationDefinition()),
        new("gift", ObjectType.Gift, static () => new GiftDefinition()),
        new("treasure", ObjectType.Shiptreasure, static () => new ShiptreasureDefinition()),
        new("supplier", ObjectType.Supplier, static () => new SupplierDefinition()),
        new("map_editor_location", ObjectType.MapEditorLocation, static () => new MapEditorLocationDefinition()),
        new("vintage_offer", ObjectType.VintageOffer, static () => new VintageOfferDefinition()),
        new("merchant_offer", ObjectType.MerchantOffer, static () => new MerchantOfferDefinition()),
        new("items_offer", ObjectType.ItemsOffer, static () => new ItemsOfferDefinition()),
        new("lost_treasure", ObjectType.LostTreasure, static () => new LostTreasureDefinition()),
        new("personal_guide", ObjectType.PersonalGuide, static () => new PersonalGuideDefinition()),
        new("settings", ObjectType.Settings, static () => new SettingsDefinition()),
        new("particle", ObjectType.Particle, static () => new ParticleDefinition()),
        new("production_recipe", ObjectType.ProductionRecipe, static () => new ProductionRecipeDefinition()),
        new("chest", ObjectType.Chest, static () => new ChestDefinition()),
        new("chestset", ObjectType.Chestset, static () => new ChestsetDefinition()),
        new("ship_path", ObjectType.ShipPath, static () => new ShipPathDefinition()),
        new("boat_path", ObjectType.BoatPath, static () => new BoatPathDefinition()),
        new("board_contractor", ObjectType.BoardContractor, static () => new BoardContractorDefinition()),
        new("board_contract_material_variable", ObjectType.BoardContractMaterialVariable, static () => new BoardContractMaterialVariableDefinition()),
        new("board_contract_cycle", ObjectType.BoardContractCycle, static () => new BoardContractCycleDefinition()),
        new("leaderboard", ObjectType.Leaderboard, static () => new LeaderBoardDefinition()),
        new("battlepass", ObjectType.Battlepass, static () => new BattlepassDefinition()),
        new("pack_new", ObjectType.SpecialPackNew, static () => new SpecialPackNewDefinition()),
        new("pack_price_group", ObjectType.SpecialPackPriceGroup, static () => new SpecialPackPriceGroupDefinition()),
        new("ship_bracket", ObjectType.ShipBracket, static () => new ShipBracketDefinition()),
        new("endless_contractor", ObjectType.EndlessContractor, static () => new EndlessContractorDefinition()),
        new("subscription", ObjectType.Subscription, static () => new SubscriptionDefinition()),
        new("tilemap_land_properties", ObjectType.TilemapLandProperties, static () => new TileMapLandPropertiesDefinition()),
        new("tilemap", ObjectType.Tilemap, static () => new TileMapDefinition()),
        new("tilemap_shop_buyable", ObjectType.TilemapShopBuyable, static () => new TileMapShopBuyableDefinition()),
        new("decoration", ObjectType.DecorationSlot, static () => new DecorationSlotDefinition()),
        new("quest", ObjectType.Quest, static () => new QuestDefinition()),
        new("ui_chest", ObjectType.UiChest, static () => new UIChestDefinition()),
        new("ship_stats_calculation", ObjectType.ShipStatsCalculation, static () => new ShipStatsCalculationDefinition()),
        new("refresheable", ObjectType.Refresheable, static () => new RefresheableDefiniton()),
        new("content_version", ObjectType.ContentVersion, static () => new ContentVersionDefinition()),
        new("challenge", ObjectType.Challenge, static () => new ChallengeDefinition()),
        new("challenge_slot", ObjectType.ChallengeSlot, static () => new ChallengeSlotDefinition()),
    ];

    /// <summary>
    /// Compared by exact characters, so "Ship" does not find "ship" and gets NullType from
    /// GetObjectTypeForFilename. ToDictionary throws on a repeated key, so two rows with one file
    /// name make the class fail at its first use instead of hiding one of them.
    /// </summary>
    private static readonly Dictionary<string, Row> ByFileName = Rows.ToDictionary(row => row.FileName, StringComparer.Ordinal);
    /// <summary>
    /// A kind can have one file only, by the same throw. Kinds are compared as objects, which works
    /// because ObjectType keeps a single instance for each name.
    /// </summary>
    private static readonly Dictionary<ObjectType, Row> ByType = Rows.ToDictionary(row => row.Type);

    /// <summary>The file names, without ".json".</summary>
    public static IEnumerable<string> FileNames => Rows.Select(row => row.FileName);

    /// <summary>The kind of the file's records; <see cref="ObjectType.NullType"/> for a file that the game does not know.</summary>
    public static ObjectType GetObjectTypeForFilename(string fileName) =>
        ByFileName.TryGetValue(fileName, out var row) ? row.Type : ObjectType.NullType;

    /// <summary>
    /// Null for a kind without a row, such as Xp or Fog. BuildArea gives "buildarea" here, while
    /// the kind's own name is "buildArea", so use this and not ToString to get from a kind to its
    /// file.
    /// </summary>
    public static string? GetFilename(ObjectType type) => ByType.TryGetValue(type, out var row) ? row.FileName : null;

    /// <summary>
    /// Makes a new, still empty record of the class that belongs to the kind; the caller has to run
    /// InitBy on it to fill in the data.
    /// </summary>
    internal static Definition Create(ObjectType type, DefinitionsDatabase database)
    {
        // The indexer throws KeyNotFoundException for a kind without a row, NullType included, so
        // the kind of an unknown file must be sorted out before this call.
        var record = ByType[type].Create();
        // Set before the record is handed out, so that InitBy and later calls already find the
        // database in place.
        record.Database = database;
        return record;
    }

    /// <summary>
    /// Create is a function and not a finished record because each call must give a separate
    /// object: records keep their data in their own properties, and a shared one would be
    /// overwritten by the next InitBy.
    /// </summary>
    private sealed record Row(string FileName, ObjectType Type, Func<Definition> Create);
}
