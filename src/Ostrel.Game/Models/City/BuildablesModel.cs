namespace Ostrel.Game.Models;

/// <summary>Everything that is built in the city: buildings and ruins, their productions and queues, and the plots they stand on.</summary>
public sealed partial class BuildablesModel : ContextEventDispatcher, ISavedModel, IDisposable
{
    private const string UsualStyle = "default";

    private static readonly Logger Log = Logger.Of<BuildablesModel>();

    private readonly DefinitionsDatabase _definitions = GameContext.Definitions;
    private readonly SynchronizedTime _time = GameContext.SynchronizedTime;
    private readonly List<BuildingModel> _buildings = [];
    private readonly HashSet<string?> _types = [];
    private int _buildingId;

    public BuildablesModel() => _time.AddTrigger(Update, 1, repeat: true);

    /// <summary>The style of the city's buildings.</summary>
    public string VisualType { get; private set; } = UsualStyle;

    /// <summary>The live list, for those who look in every frame. Who may change the city while walking takes <see cref="GetBuildings"/>.</summary>
    public IReadOnlyList<BuildingModel> Buildings => _buildings;

    public bool BigWorkshopBuilt => ExistBuildingType(BuildingType.BigWorkshop);

    public bool TavernBuilt => ExistBuildingType(BuildingType.Tavern);

    public bool StorageBuilt => ExistBuildingType(BuildingType.Storage);

    private int Now => _time.Timestamp;

    /// <summary>The buildings wear the style that is named like the theme of the city, if there is one: white roofs in winter.</summary>
    public void Dress(string theme)
    {
        var styles = _definitions.GetAll<BuildingDefinition>(ObjectType.Building).SelectMany(static building => building.Visuals).Select(static visual => visual.Type);
        var style = styles.FirstOrDefault(style => string.Equals(style, theme, StringComparison.OrdinalIgnoreCase)) ?? UsualStyle;
        if (style == VisualType)
            return;
        VisualType = style;
        foreach (var building in _buildings)
            building.Dress(style, Now);
    }

    public void SetNextBuildingObjectId(int objectId) => _buildingId = objectId;

    /// <param name="objectId">0 takes the next id.</param>
    /// <param name="upgradeType">1 for an upgrade that was paid with gems.</param>
    public BuildingModel? AddBuilding(
        int defId,
        int level = 1,
        int tileX = 0,
        int tileY = 0,
        int objectId = 0,
        int productionStart = 0,
        int productionId = 0,
        int upgradeStart = 0,
        int upgradeType = 0,
        int boughtSlots = 0,
        int visualNumero = 0,
        bool dispatchAdded = false)
    {
        if (_definitions.GetDefinition<BuildingDefinition>(ObjectType.Building, defId, logMissingDefinition: false) is not { } definition)
        {
            Warn("addBuilding", "Building defId", defId);
            return null;
        }
        var building = new BuildingModel(definition, level, objectId == 0 ? NextBuildingId() : objectId, VisualType, visualNumero, Now);
        if (definition.IsOnGrid)
        {
            var iso = GameContext.GridSettings.ToIso(tileX, tileY);
            building.SetPosition(tileX, tileY, iso.X, iso.Y);
            building.Settle();
        }
        _buildings.Add(building);
        building.AddEventListener(BuildingModelStateEvent.StateChanged, OnStateChanged);
        if (upgradeStart > 0)
            StartBuildingUpgrade(building, upgradeStart, upgradeType == 1, dispatchEvent: false);
        // One that is only being placed may still be cancelled, and must leave no trace then.
        if (!building.IsRuin && !building.IsNew)
        {
            Open(building, boughtSlots);
            if (productionStart > 0 && !building.HasUpgrade)
                building.StartProduction(productionId, productionStart, dispatch: false);
        }
        if (dispatchAdded)
            Announce(BuildablesModelEvent.BuildingsAdded, building);
        return building;
    }

    /// <summary>The id that ruins share with the building being placed means the latter.</summary>
    public BuildingModel? GetBuilding(int objectId)
    {
        foreach (var building in _buildings)
        {
            if (building.ObjectId == objectId && !(building.IsNew && building.IsRuin))
                return building;
        }
        return null;
    }

    public List<BuildingModel> GetBuildings() => [.. _buildings];

    /// <summary>Ruins do not count.</summary>
    public int GetBuildingDefIdCount(int defId)
    {
        var count = 0;
        foreach (var building in _buildings)
        {
            if (building.DefId == defId && !building.IsRuin)
                count++;
        }
        return count;
    }

    public int GetBuildingDefIdMaxLevel(int defId)
    {
        var level = 0;
        foreach (var building in _buildings)
        {
            if (building.DefId == defId)
                level = Math.Max(level, building.Level);
        }
        return level;
    }

    /// <summary>The first of a type, which may be a ruin.</summary>
    public BuildingModel? GetBuildingByType(string type)
    {
        foreach (var building in _buildings)
        {
            if (building.Type == type)
                return building;
        }
        return null;
    }

    public BuildingModel? GetBuildingWithHighestLevel(string type) =>
        _buildings.Where(building => building.Type == type).MaxBy(static building => building.Level);

    /// <summary>The best of a type that can still grow; null when all have their last level.</summary>
    public BuildingModel? GetUpgradable(string type) =>
        _buildings.Where(building => building.Type == type && building.UpgradeAvailable(Now)).MaxBy(static building => building.Level);

    /// <summary>Whether one of a type is built; ruins do not count.</summary>
    public bool ExistBuildingType(string type) => _types.Contains(type);

    public void Dispose() => _time.RemoveTrigger(Update);

    private static void Warn(string operation, string what, int id) =>
        Log.Verbose(LogLevel.Warn, $"{operation}: {what} {id} doesn't exist!", tags: [$"BuildablesModel.{operation}"]);

    private int NextBuildingId() => _buildingId++;

    /// <summary>The building is the player's from now on.</summary>
    private void Open(BuildingModel building, int boughtSlots = 0)
    {
        if (building.Type == BuildingType.RecipeFactory)
            CreateRecipesAndQueue(building, boughtSlots);
        _types.Add(building.Type);
    }

    private void Announce(EventType<BuildablesModelEvent> type, BuildingModel building) =>
        DispatchEvent(new BuildablesModelEvent(type) { Buildings = [building] });

    private void OnStateChanged(BuildingModelStateEvent change) =>
        Announce(BuildablesModelEvent.BuildingsStateChanged, (BuildingModel)change.Target!);

    private void Update()
    {
        var (upgraded, produced) = (false, false);
        // By index: the listeners may add buildings.
        for (var i = 0; i < _buildings.Count; i++)
        {
            if (_buildings[i] is { IsUpgrading: true } building && Now - building.UpgradeStart >= building.UpgradeTime)
            {
                building.SetUpgradeFinished();
                upgraded = true;
            }
        }
        for (var i = 0; i < _buildings.Count; i++)
        {
            if (_buildings[i] is { State: BuildingModel.Producing } building && Now - building.ProductionStart >= building.ProductionTime)
            {
                building.SetProductionFinished();
                produced = true;
            }
        }
        UpdateQueues();
        if (upgraded)
            GameContext.SoundService.PlayFx(FxKey.BuildingUpgradeFinished);
        if (produced)
            GameContext.SoundService.PlayFx(FxKey.BuildingProductionFinished);
    }
}
