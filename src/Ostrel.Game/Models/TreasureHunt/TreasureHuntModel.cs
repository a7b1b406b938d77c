namespace Ostrel.Game.Models;

/// <summary>The map of the treasure hunt that the player is on. Commands move its ship, take the fuel and tell of it.</summary>
public sealed class TreasureHuntModel(MaterialModel materials) : ContextEventDispatcher
{
    public const int MaxTravelDistance = 1;

    /// <summary>The ship sees so many tiles far.</summary>
    public const int NoFogShipMargin = 1;

    /// <summary>Named for a tile off the board.</summary>
    private const int DefaultFuelCost = 1;
    private const string ShipResourceName = "Ocean_Explorer";

    private TileMapDefinition? _map;

    public bool Initialized => _map is not null;

    /// <summary>By x and y; only the cells of the board hold one.</summary>
    public TreasureHuntTile?[][] Tiles { get; private set; } = [];

    public int Size => Tiles.Length;

    /// <summary>Where the ship is.</summary>
    public IsoPoint LastShipPosition { get; private set; }

    public IsoPoint PrevShipPosition { get; private set; }

    public TreasureHuntTimeWindow? TimeWindow { get; private set; }

    public int CurrentMapDefId => _map?.DefId ?? 0;

    public int MovementMaterialId => _map?.MovementMaterialId ?? 0;

    public string? NameLoc => _map?.NameLoc;

    public string? ArrowsTexture => _map?.ArrowsTexture;

    public string ShipModel => _map?.ShipModel is { Length: > 0 } name ? name : ShipResourceName;

    /// <summary>The ship's picture in windows.</summary>
    public string ShipModelShop => ShipModel + "_SHOP";

    /// <summary>The materials that the display counts, one for each of its five places; 0 leaves a place empty.</summary>
    public IReadOnlyList<int> UiMaterialIds { get; private set; } = [0, 0, 0, 0, 0];

    /// <summary>The player has sailed further than to the first tile, or opened a chest.</summary>
    public bool HasSetOut => _map is not null
        && (Math.Abs(LastShipPosition.X - _map.StartPositionX) + Math.Abs(LastShipPosition.Y - _map.StartPositionY) > MaxTravelDistance
            || Array.Exists(Tiles, static column => Array.Exists(column, static tile => tile is { IsUsed: true })));

    /// <summary>The fuel and keys that the player has beyond those that came with the map.</summary>
    public IEnumerable<(int MaterialId, double Amount)> SpareSupplies => _map?.Leftovers
        .Select(supply => (supply.MaterialId, Amount: _map.SpareOf(supply.MaterialId, materials.GetAmount(supply.MaterialId))))
        .Where(static spare => spare.Amount > 0) ?? [];

    public double FuelAmount => materials.GetAmount(MovementMaterialId);

    public void Initialize(TreasureHuntInitData data)
    {
        (_map, Tiles, TimeWindow) = (data.Map, data.Tiles, data.TimeWindow);
        PrevShipPosition = LastShipPosition = data.ShipPosition;
        UiMaterialIds = [_map.UiMaterial1Id, _map.UiMaterial2Id, _map.UiMaterial3Id, _map.UiMaterial4Id, _map.UiMaterial5Id];
    }

    /// <summary>Null off the board.</summary>
    public TreasureHuntTile? TileAt(int x, int y) => TileMapUtils.IsInBounds(x, y, Size) ? Tiles[x][y] : null;

    public void SetLastShipPosition(IsoPoint value) => (PrevShipPosition, LastShipPosition) = (LastShipPosition, value);

    /// <summary>Answers how many tiles it has uncovered.</summary>
    public int SetNoFogAround(int tileX, int tileY)
    {
        var count = 0;
        for (var x = tileX - NoFogShipMargin; x <= tileX + NoFogShipMargin; x++)
        {
            for (var y = tileY - NoFogShipMargin; y <= tileY + NoFogShipMargin; y++)
            {
                if (TileAt(x, y) is not { HasFog: true } tile)
                    continue;
                tile.HasFog = false;
                count++;
            }
        }
        return count;
    }

    public bool IsInTravelDistance(int x, int y) => TileMapUtils.InTravelDistance(LastShipPosition, new IsoPoint(x, y), MaxTravelDistance);

    public bool CanNavigateToTileAt(int x, int y) => TileAt(x, y) is { IsObstacle: false, IsLinkedObstacle: false, IsChest: false };

    public bool IsObstacleAt(int x, int y) => TileAt(x, y) is { IsObstacle: true } or { IsLinkedObstacle: true };

    public bool IsChestTileAt(int x, int y) => TileAt(x, y) is { IsChest: true };

    /// <summary>Where the chest of the island lies, or lay, that covers the tile; null for one without.</summary>
    public IsoPoint? TreasureOfIslandAt(int x, int y)
    {
        if (TileAt(x, y)?.Land is not { } land)
            return null;
        foreach (var at in new TileMapIterator(Size))
        {
            if (Tiles[at.X][at.Y] is { ChestsetProps: not null } tile && tile.Land == land)
                return at;
        }
        return null;
    }

    /// <summary>Those that are still closed.</summary>
    public int CountChests() => Tiles.Sum(static column => column.Count(static tile => tile is { IsChest: true }));

    public bool HasFuelFor(int x, int y) => materials.GetPlayerMaterial(MovementMaterialId)?.Amount >= CalculateFuelCostFor(x, y);

    public int CalculateFuelCostFor(int x, int y) => TileAt(x, y) is null ? DefaultFuelCost : _map!.MovementMaterialAmount;

    public TileMapState CalculateState(int now) => TimeWindow?.CalculateState(now) ?? TileMapState.Hidden;

    /// <summary>Once the hunt is over: takes the spare supplies, and answers the coins that are to be paid for them.</summary>
    public IReadOnlyList<IReward> ExchangeSupplies()
    {
        List<IReward> coins = [];
        foreach (var (supply, amount) in SpareSupplies)
        {
            materials.RemoveMaterialPlayer(supply, amount);
            var (material, price) = _map!.PaidAfterwards(supply, amount, GameContext.PlayerFigures);
            coins.Add(new GeneratedRewardData(ObjectType.Material, material, price));
        }
        return coins;
    }

    public void DispatchChanged() => DispatchEvent(new TreasureHuntModelEvent(TreasureHuntModelEvent.Changed));
}

public sealed class TreasureHuntModelEvent(EventType<TreasureHuntModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<TreasureHuntModelEvent> Initialized = new("TreasureHuntModelEvent.INITIALIZED");
    public static readonly EventType<TreasureHuntModelEvent> Changed = new("TreasureHuntModelEvent.CHANGED");
}
