using System.Text.Json;

namespace Ostrel.Game.Models;

// The fishing boats and their catches.
public sealed partial class VesselsModel
{
    private static readonly string[] AddBoatTags = ["VesselsModel.addBoat"];

    /// <summary>From a boat's mooring to where its catch lies.</summary>
    private static readonly Vector2D CatchOffset = new(100, -30);

    private readonly List<BoatModel> _boats = [];
    private readonly OrderedDictionary<int, BoatCargoModel> _boatCargo = [];
    private readonly SavedList _savedBoats = new("boat");
    private List<BoatDock> _boatDocks = [];
    private int _boatId;

    public int NextBoatId() => _boatId++;

    public void InitBoatDocks() =>
        _boatDocks = [.. GameContext.Definitions.GetAll<BoatPathDefinition>(ObjectType.BoatPath).Select(static path => new BoatDock(path))];

    public void InitBoats(JsonView data)
    {
        _boatId = data.Int("ai_boat");
        _savedBoats.Read(data, ReadBoat);
    }

    public List<BoatDock> GetFreeBoatDocks() => _boatDocks.FindAll(static dock => dock.Boat is null);

    /// <summary>Puts a boat on its mooring, with the catches that it has made since its run began.</summary>
    /// <param name="boatLevel">The level that boats have by now.</param>
    /// <param name="level">This boat's own; below 1 it has the one of all.</param>
    /// <param name="cargoCountTaken">Catches of the run that were collected already.</param>
    /// <param name="productionStart">When the run began; 0 for none.</param>
    public BoatModel? AddBoat(
        int defId,
        BoatDock dock,
        int boatLevel,
        int level = 1,
        int cargoCountTaken = 0,
        int productionStart = 0,
        int objectId = 0,
        bool dispatchAdded = true)
    {
        if (GameContext.Definitions.GetDefinition<BoatDefinition>(ObjectType.Boat, defId, logMissingDefinition: false) is not { } definition)
        {
            Log.Verbose(LogLevel.Warn, "addBoat: Boat definition defId{0} doesn't exist!", tags: AddBoatTags, parameters: [defId]);
            return null;
        }
        var boat = new BoatModel(definition, level < 1 ? boatLevel : level, dock, objectId == 0 ? NextBoatId() : objectId);
        boat.AddEventListener(BoatModelEvent.AtDockingSpot, AtDockingSpot);
        _boats.Add(boat);
        dock.Boat = boat;
        var turnsDone = Math.Clamp((Now - productionStart) / boat.TurnTime, 0, boat.TurnsCount);
        if (productionStart > 0 && turnsDone > cargoCountTaken)
            AddBoatCargo(boat, turnsDone - cargoCountTaken);
        if (turnsDone < boat.TurnsCount)
        {
            SetBoatForSail(boat.ObjectId, Now, productionStart);
        }
        else
        {
            boat.RestAfterRun(productionStart);
            if (boat.Level < boatLevel)
                boat.SetLevel(boatLevel);
        }
        if (dispatchAdded)
            DispatchEvent(new VesselsModelEvent(VesselsModelEvent.BoatAdded) { Boats = [boat] });
        return boat;
    }

    public void SetBoatForSail(int objectId, int timenow, int startTime, bool dispatchStarted = false)
    {
        if (GetBoat(objectId) is not { } boat)
            return;
        boat.SetForSail(timenow, startTime);
        if (dispatchStarted)
            DispatchEvent(new BoatModelEvent(BoatModelEvent.StartedFishing));
    }

    public List<BoatModel> GetBoats() => [.. _boats];

    public BoatModel? GetBoat(int objectId) => _boats.Find(boat => boat.ObjectId == objectId);

    public int GetBoatCount() => _boats.Count;

    /// <summary>Raises the boats that rest; those that are out follow when they come back.</summary>
    public void SetBoatLevel(int boatLevel)
    {
        foreach (var boat in _boats.FindAll(static boat => boat.IsIdle))
            SetBoatLevelForObjectId(boatLevel, boat.ObjectId);
    }

    /// <summary>False when the boat has that level already.</summary>
    public bool SetBoatLevelForObjectId(int boatLevel, int objectId)
    {
        var boat = GetBoat(objectId)!;
        if (boat.Level >= boatLevel)
            return false;
        boat.SetLevel(boatLevel);
        boat.ResetTurns();
        return true;
    }

    public void AddBoatCargo(BoatModel model, int count)
    {
        if (!_boatCargo.TryGetValue(model.ObjectId, out var cargo))
        {
            _boatCargo[model.ObjectId] = cargo = new BoatCargoModel(model.DockPosition.X + CatchOffset.X, model.DockPosition.Y + CatchOffset.Y, model)
            {
                ToCollect = model.OutputAmount * model.TurnsCount,
            };
            DispatchEvent(new VesselsModelEvent(VesselsModelEvent.BoatCargoAdded) { BoatCargo = [cargo] });
        }
        cargo.AddCargo(model.OutputId, model.OutputAmount, count);
    }

    /// <summary>Takes a boat's catch away. Booking it is up to the caller.</summary>
    public BoatCargoModel? ClaimBoatCargo(int boatObjectId)
    {
        if (_boatCargo.Remove(boatObjectId, out var cargo))
            DispatchEvent(new VesselsModelEvent(VesselsModelEvent.BoatCargoClaimed) { BoatCargo = [cargo] });
        return cargo;
    }

    public BoatCargoModel? GetBoatCargoByObjectId(int boatObjectId) => _boatCargo.GetValueOrDefault(boatObjectId);

    public List<BoatCargoModel> GetBoatCargo() => [.. _boatCargo.Values];

    private bool ReadBoat(JsonView row)
    {
        if (GetFreeBoatDocks() is not [var dock, ..])
            return false;
        var defId = row.Int("def_id");
        Log.Debug("initBoats:Added boat defId {0}", defId);
        var boatLevel = GameContext.GameValue.BoatLevel;
        return AddBoat(defId, dock, boatLevel, row.Int("level"), row.Int("turn"), row.Int("prod_start"), row.Int("inst_id"), dispatchAdded: false) is not null;
    }

    private void WriteBoats(Utf8JsonWriter json)
    {
        json.WriteNumber("ai_boat", _boatId);
        using var list = _savedBoats.Write(json);
        foreach (var boat in _boats)
        {
            var cargo = GetBoatCargoByObjectId(boat.ObjectId);
            // A catch is not saved itself: it is what the run has brought and nobody has taken. A boat that has risen since rises again at the login.
            var level = cargo?.Level ?? boat.LevelDefinition;
            var hasRun = !boat.IsIdle || cargo is not null;
            json.WriteStartObject();
            json.WriteNumber("inst_id", boat.ObjectId);
            json.WriteNumber("def_id", boat.DefId);
            json.WriteNumber("level", level.LevelId);
            json.WriteNumber("turn", hasRun ? boat.TurnsDone(level) - (cargo?.Turns ?? 0) : 0);
            json.WriteNumber("prod_start", hasRun ? boat.RunStart(level) : 0);
            json.WriteEndObject();
        }
    }

    private void AtDockingSpot(BoatModelEvent e)
    {
        var boat = (BoatModel)e.Target!;
        AddBoatCargo(boat, 1);
        DispatchEvent(new VesselsModelEvent(VesselsModelEvent.BoatFinishedTurn) { Boats = [boat] });
    }
}
