using System.Text.Json;
using System.Text.Json.Nodes;

namespace Ostrel.Game.Models;

// The ships as the login brings them and as they are saved.
public sealed partial class VesselsModel : ISavedModel
{
    private const int FirstShip = 1;

    private readonly SavedList _savedShips = new("ship");

    /// <summary>The order of the rows. The fleet's own changes with every voyage, and is another after a login.</summary>
    private readonly List<ShipModel> _shipsAsTheyCame = [];

    private static bool HasNewCaptains => GameContext.Features.IsEnabled(Feature.NewCaptains);

    /// <summary>The places and the captains must be there. Every ship goes on from where the clock says it is by now.</summary>
    public void InitShips(JsonView data)
    {
        _shipId = data.Int("ai_ship");
        List<string> problems = [];
        _savedShips.Read(data, row => ReadShip(row, problems));
        if (problems.Count > 0)
            Log.Verbose(LogLevel.Warn, "{0}", tags: AddShipTags, parameters: [string.Join("\n###\n", problems)]);
        SortShips();
        foreach (var ship in GetShips())
            Resume(ship);
    }

    public void Write(Utf8JsonWriter json)
    {
        WriteBoats(json);
        json.WriteNumber("ai_ship", _shipId);
        using var list = _savedShips.Write(json);
        foreach (var ship in _shipsAsTheyCame)
        {
            // The club's, while it is only on show, is not the player's.
            if (ship.ObjectId >= 1)
                WriteShip(json, ship);
        }
    }

    private static void Resume(ShipModel ship)
    {
        if (ship.Data is null)
        {
            if (ship.ActivatedTimestamp > 0)
                ShipDock.TryToAssignArrivalDock(ship, Now - ship.ActivatedTimestamp);
            return;
        }
        var passed = Now - ship.SentTimestamp;
        var travel = ship.TravelTime;
        ship.HandleHalfway(passed);
        if (passed >= travel)
            ShipDock.TryToAssignArrivalDock(ship, passed - travel);
        else if (passed >= ShipDock.DepartureSeconds || !ShipDock.TryToAssignDepartureDock(ship, passed))
            ship.SetSailOnSea(Now);
    }

    private static void WriteShip(Utf8JsonWriter json, ShipModel ship)
    {
        json.WriteStartObject();
        json.WriteNumber("inst_id", ship.ObjectId);
        json.WriteNumber("def_id", ship.DefId);
        json.WriteString("source_type", ship.SourceType);
        json.WriteNumber("activated", ship.IsActive ? Math.Max(ship.ActivatedTimestamp, 1) : 0);
        json.WriteNumber("capacity_level", ship.CapacityLevel);
        json.WriteNumber("sailors_level", ship.SailorsLevel);
        json.WriteNumber("next_capacity_level", ship.CapacityUpgradeLevel);
        json.WriteNumber("next_sailors_level", ship.SailorsUpgradeLevel);
        json.WriteNumber("fid_level", ship.FidLevel);
        json.WriteNumber("captain_id", (HasNewCaptains ? ship.CaptainNew?.DefId : ship.Captain?.ObjectId) ?? 0);
        // An unclaimed cargo is saved as the voyage that brought it.
        SavedVoyage.Write(json, ship.Cargo?.Voyage ?? ship.Data);
        ship.Cargo?.Write(json);
        json.WriteEndObject();
    }

    private bool ReadShip(JsonView row, List<string> problems)
    {
        var (defId, objectId, source) = (row.SavedInt("def_id"), row.SavedInt("inst_id"), row.Text("source_type"));
        // The ship that a city begins with counts in the shop; once it was saved as a reward.
        if (objectId == FirstShip && source == SourceType.Reward)
            source = SourceType.Shop;
        var ship = source == SourceType.Subscription
            ? AddSubscriptionShip(defId, objectId, dispatchAdded: false, activate: false)
            : AddShip(
                defId,
                source,
                objectId,
                row.SavedInt("capacity_level"),
                row.SavedInt("next_capacity_level"),
                row.SavedInt("sailors_level"),
                row.SavedInt("next_sailors_level"),
                dispatchAdded: false,
                activate: false);
        if (ship is null)
            return false;
        ship.ActivatedTimestamp = row.Int("activated");
        ship.FidLevel = row.Int("fid_level");
        if (row.Int("captain_id") is not 0 and var captainId)
        {
            if (HasNewCaptains)
                ship.CaptainNew = GameContext.CaptainsNewModel.GetCaptain(captainId);
            else
                ship.Captain = GameContext.CaptainsModel.GetCaptain(captainId);
        }
        if (row.Int("sent") < 1)
            return true;
        if (SavedVoyage.Read(row, out var missing) is { } voyage)
        {
            ship.SetMapLocation(voyage);
            ship.AddCargo(CreateShipCargo(ship)?.AsSaved(row));
            UpdateCargoOnTheWayStruct(ship.Cargo, +1);
            if (ship.MapLocation is ShipwreckModel wreck)
                ShipwreckDebugLog.AddLog(GameContext.SynchronizedTime.Timestamp, "VesselsMode.addShip", $"shipId {objectId} wreckId {wreck.ObjectId}");
        }
        else
        {
            problems.Add($"Ship id {objectId} {missing} doesn't exist!");
            if (ObjectType.From(row.Text("type")) == ObjectType.Shipwreck)
                Log.Info(ShipwreckDebugLog.GetAllDataAsStr());
            LoseForThisSession(ship, row);
        }
        return true;
    }

    /// <summary>The voyage is lost with its place. The ship is not: the next login finds it in the depot.</summary>
    private void LoseForThisSession(ShipModel ship, JsonView row)
    {
        ship.Captain?.ShipId = 0;
        ship.CaptainNew?.ShipId = 0;
        (ship.Captain, ship.CaptainNew) = (null, null);
        RemoveShip(ship.ObjectId);
        // The subscription lends another by itself.
        if (ship.IsSubscription)
            return;
        var inDepot = JsonObject.Create(row.Element)!;
        (inDepot["sent"], inDepot["activated"], inDepot["captain_id"]) = (0, 0, 0);
        _savedShips.Keep(JsonView.Parse(inDepot.ToJsonString())!.Value);
    }
}
