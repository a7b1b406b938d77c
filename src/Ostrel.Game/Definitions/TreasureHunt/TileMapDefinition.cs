/*
 * Holds one island of the hunt as InitBy reads it from JSON, and works out what its materials are
 * worth once the hunt is over. InitBy fills the lists, the single values and the two lookup maps;
 * LinkNextDefinition comes later, when TileMapDefinitionTools chains the islands by ReqTileMapId.
 * TreasureHuntTimeWindow turns the time types and times kept here into a state. PaidAfterwards
 * swaps a material listed in Leftovers for coins and passes others through unchanged, while
 * SpareOf gives 0 for a material not listed there.
 */
namespace Ostrel.Game.Definitions;

/// <summary>An island of the treasure hunt: a square grid of tiles with lands, chests, quests and a shop.</summary>
public sealed class TileMapDefinition : Definition
{
    private static readonly Logger Log = Logger.Of<TileMapDefinition>();

    private readonly Dictionary<int, TileMapChestsetPropertiesDefinition> _chestsetsPropertiesMap = [];
    private readonly Dictionary<int, ShopSlot> _shopSlots = [];

    public IReadOnlyList<PlacedLandDefinition> PlacedLands { get; private set; } = [];

    public IReadOnlyList<PlacedChestsetDefinition> PlacedChestsets { get; private set; } = [];

    public IReadOnlyList<InitMaterial> InitMaterials { get; private set; } = [];

    /// <summary>What is worth nothing once the hunt is over, and the shiploads of coins that stand for one of it then.</summary>
    public IReadOnlyList<Leftover> Leftovers { get; private set; } = [];

    public IReadOnlyList<TileMapQuestDefinition> Quests { get; private set; } = [];

    /// <summary>
    /// With 0, no event is looked up for the time window; above 0, FindActiveTileMap skips the
    /// island unless the player has this event active.
    /// </summary>
    public int EventId { get; private set; }

    /// <summary>
    /// The side of the grid, of which only a diamond is board. For 6, TileMapUtils.IsInBounds
    /// accepts rows 1 to 4 with 2, 4, 4 and 2 tiles, 12 in all, which agrees with
    /// CalculateMaxTiles.
    /// </summary>
    public int Size { get; private set; }

    public int StartPositionX { get; private set; }

    public int StartPositionY { get; private set; }

    public int MovementMaterialId { get; private set; }

    public int MovementMaterialAmount { get; private set; }

    public string? ShipModel { get; private set; }

    /// <summary>Materials whose amounts the screen shows; 0 for none.</summary>
    public int UiMaterial1Id { get; private set; }

    public int UiMaterial2Id { get; private set; }

    public int UiMaterial3Id { get; private set; }

    public int UiMaterial4Id { get; private set; }

    public int UiMaterial5Id { get; private set; }

    public string? NameLoc { get; private set; }

    /// <summary>
    /// Decides where the start comes from: CustomTime takes CustomStartTime, EventTime the event's
    /// start or 0 if no event is found, and None and InheritedTime give 0.
    /// </summary>
    public TileMapTimeType StartType { get; private set; }

    public TileMapTimeType EndType { get; private set; }

    /// <summary>Announced from then on; below 1 from its start.</summary>
    public int CountdownStartTime { get; private set; }

    public int CustomStartTime { get; private set; }

    /// <summary>
    /// Counts when EndType is CustomTime, and the window then closes EndTimeOffset earlier: 1000
    /// here ends play at 990.
    /// </summary>
    public int CustomEndTime { get; private set; }

    /// <summary>Still shown until then; below 1 until its end.</summary>
    public int SummaryEndTime { get; private set; }

    /// <summary>The island before this one; 0 for the first of a hunt.</summary>
    public int ReqTileMapId { get; private set; }

    public string? WaterTileTexture { get; private set; }

    public string? ArrowsTexture { get; private set; }

    /// <summary>How each set of chests looks and what opens it, by its id.</summary>
    public IReadOnlyDictionary<int, TileMapChestsetPropertiesDefinition> ChestsetsPropertiesMap => _chestsetsPropertiesMap;

    public IReadOnlyDictionary<int, ShopSlot> ShopSlots => _shopSlots;

    /// <summary>The island after this one.</summary>
    public TileMapDefinition? NextDefinition { get; private set; }

    /// <summary>
    /// Must have run on the islands before TileMapDefinitionTools.LinkDefinitions, which reads
    /// ReqTileMapId to find the neighbours.
    /// </summary>
    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        PlacedLands =
            data.List("placed_lands", "placed_land",
                static item => new PlacedLandDefinition(item.Int("land_def_id"), item.Int("x"), item.Int("y")));
        PlacedChestsets =
            data.List("placed_chestsets", "placed_chestset",
                static item => new PlacedChestsetDefinition(item.Int("chestset_def_id"), item.Int("x"), item.Int("y")));
        InitMaterials =
            data.List("init_materials", "init_material",
                static item => new InitMaterial(item.Int("material_id"), item.Number("amount")));
        Leftovers =
            data.List("leftovers", "leftover",
                static item => new Leftover(item.Int("material_id"), item.Number("loads")));
        // This lambda is not static because it captures defId, which each quest keeps as the id of
        // its island.
        Quests = data.List("quests", "quest", item => new TileMapQuestDefinition(item, defId));
        EventId = data.Int("event_id");
        Size = data.Int("size");
        StartPositionX = data.Int("start_position_x");
        StartPositionY = data.Int("start_position_y");
        MovementMaterialId = data.Int("movement_material_id");
        MovementMaterialAmount = data.Int("movement_material_amount");
        ShipModel = data.Text("ship_model");
        UiMaterial1Id = data.Int("ui_material1_id");
        UiMaterial2Id = data.Int("ui_material2_id");
        UiMaterial3Id = data.Int("ui_material3_id");
        UiMaterial4Id = data.Int("ui_material4_id");
        // The fifth material is optional in the data, hence the direct read with mandatory set to
        // false.
        UiMaterial5Id = data.Element.GetIntField("ui_material5_id", mandatory: false);
        NameLoc = data.Text("name_loc");
        StartType = ToTimeType(data.Text("start_type"));
        EndType = ToTimeType(data.Text("end_type"));
        CountdownStartTime = data.Int("countdown_start_time");
        CustomStartTime = data.Int("custom_start_time");
        CustomEndTime = data.Int("custom_end_time");
        SummaryEndTime = data.Int("summary_end_time");
        ReqTileMapId = data.Int("prerequired_tilemap_id");
        WaterTileTexture = data.Text("water_texture");
        ArrowsTexture = data.Text("arrow_texture");
        // Assigning by key lets a later item with the same id replace an earlier one, where Add
        // would throw.
        foreach (var properties in data.List("chestsets_properties", "chestset_properties",
            static item => new TileMapChestsetPropertiesDefinition(item)))
            _chestsetsPropertiesMap[properties.ChestsetDefId] = properties;
        foreach (var slot in data.List("shop_slots", "shop_slot", static item => new ShopSlot(item)))
            _shopSlots[slot.SlotId] = slot;
        // An absent key is only noted at debug level; loading goes on.
        foreach (var key in (ReadOnlySpan<string>)["chestsets_properties", "placed_lands", "placed_chestsets"])
        {
            if (!data.Has(key))
                Log.Debug("{0} not found on tilemap definition {1}", key, defId);
        }
    }

    /// <summary>
    /// Any other word, and null, falls to None rather than throwing.
    /// </summary>
    public static TileMapTimeType ToTimeType(string? value) => value switch
    {
        "as_top_parent_map" => TileMapTimeType.InheritedTime,
        "custom_time" => TileMapTimeType.CustomTime,
        "event_time" => TileMapTimeType.EventTime,
        _ => TileMapTimeType.None,
    };

    /// <summary>What is paid after the hunt in place of a material that was earned in it.</summary>
    public (int Material, double Amount) PaidAfterwards(int materialId, double amount, IPlayerFigures player) =>
        Leftovers.FirstOrDefault(leftover => leftover.MaterialId == materialId) is { } supply
            ? (Material.Coin, Math.Ceiling(amount * supply.Loads * player.MedianCapacity))
            : (materialId, amount);

    /// <summary>How much of a stock is paid for after the hunt: of its supplies, what did not come with this map.</summary>
    public double SpareOf(int materialId, double stock) => Leftovers.Any(supply => supply.MaterialId == materialId)
        ? Math.Max(0, stock - InitMaterials.Where(start => start.MaterialId == materialId).Sum(static start => start.Amount))
        : 0;

    public void LinkNextDefinition(TileMapDefinition value) => NextDefinition = value;
}

public sealed record PlacedLandDefinition(int LandDefId, int X, int Y);

public sealed record PlacedChestsetDefinition(int ChestsetDefId, int X, int Y);

/// <summary>
/// SpareOf adds up entries of the same material: starts of 5 and 3 leave 4 spare from a stock of
/// 12, and 0 from a stock of 6.
/// </summary>
public sealed record InitMaterial(int MaterialId, double Amount);

/// <summary>
/// PaidAfterwards multiplies the amount by Loads and the player's MedianCapacity and rounds up: 3
/// of a material at 0.5 loads and a capacity of 101 make 151.5, so 152 coins.
/// </summary>
public sealed record Leftover(int MaterialId, double Loads);
