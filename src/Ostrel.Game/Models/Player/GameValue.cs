/*
 * Keeps the city's limits, which start from the login data and grow as buildings are placed or
 * upgraded. The constructor subscribes to both building events, and OnBuildingsGrown folds the
 * reported buildings into the limits and announces each one that changed. Ship slots and boat
 * level follow the best single building, whereas storage adds up over the buildings. Dispose ends
 * the subscriptions.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>What the buildings of the city allow: boats, ships and room for goods.</summary>
public sealed class GameValue : ContextEventDispatcher, ISavedModel, IDisposable
{
    // Levels of the player at which the game stops explaining itself.
    public const int BuildingMenuLevel = 5;
    /// <summary>
    /// Compared with a strict "greater than", so the level alone shows the button from level 6 on.
    /// </summary>
    public const int DepotButtonLevel = 5;
    public const int WorkshopInfoTooltip = 5;
    public const int ShipContextTooltipLevel = 5;

    private readonly EventMap _eventMap = new();

    public GameValue()
    {
        _eventMap.Map(GameContext.BuildablesModel, BuildablesModelEvent.BuildingPlacementFinished, OnBuildingsGrown);
        _eventMap.Map(GameContext.BuildablesModel, BuildablesModelEvent.BuildingsUpgraded, OnBuildingsGrown);
    }

    public int BoatLevel { get; private set; }

    /// <summary>How many ships may be in service.</summary>
    public int ShipSlots { get; private set; }

    /// <summary>
    /// The room without the bonus. With 250 here and a bonus of 15 per cent, the total adds 37.5
    /// rounded down to 37 and gives 287.
    /// </summary>
    public int StorageCapacity { get; private set; }

    /// <summary>In per cent.</summary>
    public int StorageCapacityBonus { get; private set; }

    /// <summary>0 while the city has no store.</summary>
    public int StorageCapacityTotal => StorageCapacity + (int)Math.Floor(StorageCapacityBonus / 100.0 * StorageCapacity);

    public double XpMultiplier { get; private set; }

    /// <summary>The player has come far enough, or has more ships than places for them.</summary>
    public bool ShowDepotButton() => GameContext.PlayerModel.Level > DepotButtonLevel || GameContext.VesselsModel.TotalShips > ShipSlots;

    /// <summary>
    /// Overwrites the values without raising events, so a listener hears only of later changes.
    /// </summary>
    public void Init(JsonView login)
    {
        BoatLevel = login.Int("boat_level");
        ShipSlots = login.Int("ship_slot_max");
        StorageCapacity = login.Int("mat_slot_max");
        XpMultiplier = login.Amount("xp_multiplier");
    }

    public void Write(Utf8JsonWriter json)
    {
        json.WriteNumber("boat_level", BoatLevel);
        json.WriteNumber("ship_slot_max", ShipSlots);
        json.WriteNumber("mat_slot_max", StorageCapacity);
    }

    /// <summary>
    /// The bonus is kept apart from the base capacity, so a new percentage replaces the old one
    /// instead of adding to it.
    /// </summary>
    public void SetStorageCapacityBonus(int percent)
    {
        StorageCapacityBonus = percent;
        DispatchEvent(new GameValueEvent(GameValueEvent.StorageCapacityChanged));
    }

    public void Dispose() => _eventMap.Clear();

    /// <summary>The room of the levels below is counted already.</summary>
    private static int StorageGained(BuildingModel building) =>
        building.StorageCapacity - (building.Definition.GetLevelDefinition(GameContext.SynchronizedTime.Timestamp, building.Level - 1)?.StorageCapacity ?? 0);

    private void OnBuildingsGrown(BuildablesModelEvent grown)
    {
        // Starting from the present values means that a weaker building cannot lower the slots or
        // the boat level.
        var (shipSlots, boatLevel, storageGained) = (ShipSlots, BoatLevel, 0);
        foreach (var building in grown.Buildings)
        {
            shipSlots = Math.Max(shipSlots, building.ShipSlots);
            boatLevel = Math.Max(boatLevel, building.BoatLevel);
            // Only the step from the level below is added: a building that goes from room for 100
            // to room for 150 adds 50. If the level below has no definition, the building's whole
            // capacity counts.
            storageGained += StorageGained(building);
        }
        // Each value is stored before its event goes out, so listeners read the new one. The
        // limits are handled in turn, so a listener to the slots event still sees the old boat
        // level and storage.
        if (shipSlots > ShipSlots)
        {
            ShipSlots = shipSlots;
            DispatchEvent(new GameValueEvent(GameValueEvent.ShipSlotsChanged));
        }
        if (boatLevel > BoatLevel)
        {
            BoatLevel = boatLevel;
            DispatchEvent(new GameValueEvent(GameValueEvent.BoatLevelChanged));
        }
        if (storageGained != 0)
        {
            StorageCapacity += storageGained;
            DispatchEvent(new GameValueEvent(GameValueEvent.StorageCapacityChanged));
        }
    }
}

public sealed class GameValueEvent(EventType<GameValueEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<GameValueEvent> BoatLevelChanged = new("GameValueEvent.BOAT_LEVEL_CHANGED");
    public static readonly EventType<GameValueEvent> StorageCapacityChanged = new("GameValueEvent.STORAGE_CAPACITY_CHANGED");
    public static readonly EventType<GameValueEvent> ShipSlotsChanged = new("GameValueEvent.SHIP_SLOTS_CHANGED");
}
