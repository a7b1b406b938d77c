namespace Ostrel.Game.Models;

/// <summary>One building of the city: its level, what the level gives, and what it is busy with. At level 0 it is a ruin.</summary>
public sealed partial class BuildingModel : ContextEventDispatcher, IInteractable
{
    /// <summary>The id of a building that is not paid yet, and of a ruin until its renovation starts.</summary>
    public const int NewBuildingId = -1;

    public const string Idle = "idle";
    public const string Upgrading = "upgrading";
    public const string Producing = "producing";
    public const string ProductionFinished = "productionFinished";
    public const string UpgradeFinished = "upgradeFinished";

    private string _visualType;
    private BuildingProductionDefinition? _production;

    public BuildingModel(BuildingDefinition definition, int level, int objectId, string visualType, int visualNumero, int now)
    {
        (Definition, ObjectId, _visualType, VisualNumero) = (definition, objectId, visualType, visualNumero);
        SetLevel(level, now);
        _visual = definition.GetVisual(visualNumero, visualType);
        if (!IsOnGrid)
            SetPositionFromLevel();
    }

    public ObjectType ObjectType => ObjectType.Building;

    public int ObjectId { get; set; }

    public BuildingDefinition Definition { get; }

    public int Level { get; private set; }

    /// <summary>Null for a ruin and for a level that has not begun; its figures are 0 then.</summary>
    public BuildingLevelDefinition? LevelDefinition { get; private set; }

    public string State { get; private set; } = Idle;

    public string PrevState { get; private set; } = Idle;

    /// <summary>Seconds of the running upgrade.</summary>
    public int UpgradeTime { get; private set; }

    public int UpgradeStart { get; private set; }

    /// <summary>The running upgrade was paid with gems, and takes their time.</summary>
    public bool UpgradeForGems { get; set; }

    public int ProductionStart { get; private set; }

    /// <summary>Which of the level's productions runs, or ran last.</summary>
    public int ProductionId { get; private set; } = 1;

    public int DefId => Definition.DefId;

    /// <summary>One of the kinds of <see cref="BuildingType"/>.</summary>
    public string? Type => Definition.Type;

    public string? NameLoc => Definition.NameLoc;

    public IReadOnlyList<BuildingProductionSlotDefinition> QueueSlots => Definition.QueueSlots ?? [];

    public int BoatLevel => LevelDefinition?.BoatLevel ?? 0;

    public int StorageCapacity => LevelDefinition?.StorageCapacity ?? 0;

    public int SailorsCapacity => LevelDefinition?.SailorsCapacity ?? 0;

    public int SailorsRegen => LevelDefinition?.SailorsRegen ?? 0;

    public int Xp => LevelDefinition?.Xp ?? 0;

    public int TownhallLevel => LevelDefinition?.TownhallLevel ?? 0;

    public int GemPrice => LevelDefinition?.Price.GemPrice ?? 0;

    public IReadOnlyList<PriceData> MaterialPrice => LevelDefinition?.Price.MaterialPrice ?? [];

    public int SocialContractsLimit => LevelDefinition?.SocialContracts() ?? 0;

    public int MaxBoatCount => LevelDefinition?.Price.GetSlotCount(ObjectType.Boat) ?? 0;

    public int ShipSlots => LevelDefinition?.ShipSlots() ?? 0;

    public int MuseumSlots => LevelDefinition?.MuseumSlots() ?? 0;

    public int ProductionTime => _production?.Time ?? 0;

    public int ProductionOutputAmount => _production?.Amount ?? 0;

    public int ProductionOutputId => _production?.MaterialDefId ?? 0;

    public IReadOnlyList<BuildingProductionInput>? ProductionInputs => _production?.Inputs;

    public int ProductionInputsLength => ProductionInputs?.Count ?? 0;

    public bool IsProductionBuilding => Type is BuildingType.Factory or BuildingType.RecipeFactory;

    public bool IsNew => ObjectId == NewBuildingId;

    public bool IsRuin => Level == 0;

    public bool IsUpgrading => State == Upgrading;

    /// <summary>An upgrade runs, or waits to be confirmed.</summary>
    public bool HasUpgrade => State is Upgrading or UpgradeFinished;

    /// <summary>A single production runs, or waits to be collected.</summary>
    public bool HasProduction => State is Producing or ProductionFinished;

    public bool IsRenovating => IsRuin && HasUpgrade;

    /// <summary>Whether the player can raise it: the next level has begun, and does not come with the town hall's.</summary>
    public bool UpgradeAvailable(int timenow) => Definition.GetLevelDefinition(timenow, Level + 1) is { TownhallLevel: 0 };

    public int StartUpgrade(int duration, int timestamp, bool dispatch)
    {
        Enter(Upgrading);
        (UpgradeTime, UpgradeStart) = (duration, timestamp);
        UpdateBounds();
        if (dispatch)
            AnnounceState();
        return timestamp;
    }

    public void StartProduction(int id, int timestamp, bool dispatch)
    {
        Enter(Producing);
        (ProductionId, ProductionStart) = (id, timestamp);
        _production = LevelDefinition?.GetProductionById(id);
        if (dispatch)
            AnnounceState();
    }

    public void SetUpgradeFinished() => EnterAndAnnounce(UpgradeFinished);

    public void SetProductionFinished() => EnterAndAnnounce(ProductionFinished);

    public void ApplyProduction() => EnterAndAnnounce(Idle);

    public void ApplyUpgrade(int level, int now)
    {
        Enter(Idle);
        RiseTo(level, now);
        AnnounceState();
    }

    /// <summary>Takes a level, or only its next picture, without building work.</summary>
    public void UpgradeTownhallBuilding(int level, int now)
    {
        RiseTo(level, now);
        DispatchEvent(new BuildingModelEvent(BuildingModelEvent.TextureChanged));
    }

    public void Dress(string visualType, int now)
    {
        _visualType = visualType;
        _visual = Definition.GetVisual(VisualNumero, visualType);
        _site = Definition.GetConstructionVisual(Level, visualType, now);
        UpdateBounds();
        DispatchEvent(new BuildingModelEvent(BuildingModelEvent.TextureChanged));
    }

    private void SetLevel(int level, int now)
    {
        Level = level;
        LevelDefinition = Definition.GetLevelDefinition(now, level);
        _production = LevelDefinition?.GetProductionById(ProductionId);
        _site = Definition.GetConstructionVisual(level, _visualType, now);
    }

    private void RiseTo(int level, int now)
    {
        SetLevel(level, now);
        _visual = GetNextVisualDefinition(LevelDefinition?.VisualNumero ?? 0);
        VisualNumero = _visual?.Numero ?? VisualNumero;
        if (IsOnGrid)
            UpdateBounds();
        else
            SetPositionFromLevel(dispatchChange: true);
    }

    private void Enter(string state) => (PrevState, State) = (State, state);

    private void EnterAndAnnounce(string state)
    {
        Enter(state);
        AnnounceState();
    }

    private void AnnounceState() => DispatchEvent(new BuildingModelStateEvent(PrevState, State));
}
