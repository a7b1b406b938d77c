namespace Ostrel.Game.Definitions;

public sealed class BuildingLevelDefinition(JsonView data)
{
    public int LevelId { get; } = data.Int("id");

    public int Xp { get; } = data.Int("xp");

    /// <summary>Seconds.</summary>
    public int UpgradeTime { get; } = data.Int("upgrade_time");

    /// <summary>Seconds when paid with gems; 0 builds at once.</summary>
    public int GemUpgradeTime { get; } = data.Int("gem_upgrade_time");

    public int BoatLevel { get; } = data.Int("boat_level");

    public int SailorsRegen { get; } = data.Int("sailors_regen");

    public int SailorsCapacity { get; } = data.Int("sailors_cap");

    public int GemPrice { get; } = data.Int("gem_price");

    public IReadOnlyList<BuildingProductionDefinition> Production { get; } =
        data.List("prod_outputs", "prod_output", static item => new BuildingProductionDefinition(item));

    /// <summary>The level of the town hall with which the building rises by itself; 0 when the player upgrades it.</summary>
    public int TownhallLevel { get; } = data.Int("townhall_level");

    public int VisualNumero { get; } = data.Int("visual_numero");

    public int StartTime { get; } = data.Int("start_time");

    public PriceDefinition Price { get; } = ReadPrice(data);

    /// <summary>Room for goods that comes with the level.</summary>
    public int StorageCapacity
    {
        get
        {
            var capacity = 0;
            foreach (var slot in Price.Slots)
            {
                if (slot.TypeId == ObjectType.Material && slot.DefId == 0)
                    capacity += slot.Amount;
            }
            return capacity;
        }
    }

    public int ShipSlots() => Price.GetSlotCount(ObjectType.Ship);

    public int MuseumSlots() => Price.GetSlotCount(ObjectType.MuseumShip);

    /// <summary>How many neighbours may have a wish at once.</summary>
    public int SocialContracts() => Price.GetSlotCount(ObjectType.SocialContractor);

    /// <summary>Places that the level adds to those of the building's queue.</summary>
    public int QueueSlots() => Price.GetSlotCount(ObjectType.ProductionRecipe);

    public BuildingProductionDefinition? GetProductionById(int productionId) =>
        Production.FirstOrDefault(production => production.Id == productionId);

    private static PriceDefinition ReadPrice(JsonView data) => new()
    {
        RequirementTypeId = data.ObjectType("req_type"),
        RequirementDefId = data.Int("req_id"),
        RequirementLevel = data.Int("req_level"),
        PlayerLevel = data.Int("player_level"),
        PlayerLevelGem = data.Int("player_level_gem"),
        Xp = data.Int("xp"),
        GemPrice = data.Int("gem_price"),
        MaterialPrice = PriceDefinition.ReadMaterialPrice(data),
        Slots = PriceDefinition.ReadValueSlots(data),
    };
}

public sealed class BuildingProductionDefinition(JsonView data)
{
    public int Id { get; } = data.Int("id");

    public int MaterialDefId { get; } = data.Int("material_id");

    public int Amount { get; } = data.Int("amount");

    /// <summary>Seconds of one run.</summary>
    public int Time { get; } = data.Int("time");

    public IReadOnlyList<BuildingProductionInput> Inputs { get; } =
        data.List("inputs", "input", static item => new BuildingProductionInput(item.Int("id"), item.Int("amount")));
}

public sealed record BuildingProductionInput(int DefId, int Amount);

public sealed class BuildingProductionSlotDefinition(JsonView data)
{
    public int Id { get; } = data.Int("slot_id");

    public int GemPrice { get; } = data.Int("gem_price");
}
