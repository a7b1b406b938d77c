/*
 * Keeps the player's hired captains in one sorted list, loads and saves them, and tells listeners
 * when one is added or sold. InitCaptains restores the id counter, the tavern's rotation and then
 * the saved rows; Write puts the same values back under the same keys. Saved rows and new hires
 * both pass through AddCaptain, which fills in what is missing. The alarm calls UpdateCaptains,
 * which draws the tavern's offers again and sets the alarm for the next interval.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>The hired captains of the older kind, and those whom the older tavern offers.</summary>
public sealed partial class CaptainsModel : ContextEventDispatcher, ISavedModel, IDisposable
{
    private static readonly Logger Log = Logger.Of<CaptainsModel>();
    private static readonly string[] AddCaptainTags = ["CaptainsModelEvent.addCaptain"];

    private readonly List<CaptainModel> _myCaptains = [];
    private readonly SavedList _saved = new("captain");
    /// <summary>
    /// UpdateRotate sets it to NextRotationTime, so nothing fires until that method has run once.
    /// </summary>
    private readonly Alarm _nextRotation;
    private int _captainId;

    public CaptainsModel() => _nextRotation = new Alarm(UpdateCaptains);

    public int CaptainCount => _myCaptains.Count;

    public int UnassignedCaptainCount => _myCaptains.Count(static captain => !captain.AssignedToShip);

    private static DefinitionsDatabase Definitions => GameContext.Definitions;

    private static IPlayerFigures Player => GameContext.PlayerFigures;

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    /// <summary>
    /// Gives the present number and then moves on: with 7 stored it returns 7 and leaves 8, which
    /// Write saves as ai_captain.
    /// </summary>
    public int NextCaptainId() => _captainId++;

    public void InitCaptains(JsonView data)
    {
        // The counter must be read before the rows, because a row without an inst_id takes its
        // number from it.
        _captainId = data.Int("ai_captain");
        ReadRotation(data.Object("aux_captain") ?? default);
        _saved.Read(data, row => AddCaptain(
            row.Int("def_id"),
            row.Text("source_type"),
            row.Int("charges"),
            row.Int("bonus_amount"),
            row.Int("inst_id"),
            row.Int("ship_id"),
            row.Int("created"),
            dispatchAdded: false) is not null);
        // AddCaptain does not sort while loading, so the whole list is put in order once here.
        _myCaptains.Sort(Compare);
    }

    public void Write(Utf8JsonWriter json)
    {
        json.WriteNumber("ai_captain", _captainId);
        WriteRotation(json);
        // The using declaration ends the list when the method returns, so the captains must be
        // written after this line and other keys before it.
        using var list = _saved.Write(json);
        foreach (var captain in _myCaptains)
        {
            json.WriteStartObject();
            json.WriteNumber("inst_id", captain.ObjectId);
            json.WriteNumber("def_id", captain.DefId);
            json.WriteString("source_type", captain.SourceType);
            json.WriteNumber("charges", captain.Charges);
            json.WriteNumber("ship_id", captain.ShipId);
            json.WriteNumber("created", captain.Created);
            json.WriteNumber("bonus_amount", captain.BonusAmount);
            json.WriteEndObject();
        }
    }

    /// <summary>What is not given is that of a captain who is hired now.</summary>
    /// <returns>Null when there is no such captain.</returns>
    public CaptainModel? AddCaptain(
        int defId,
        string? sourceType,
        int? charges = null,
        int bonusAmount = 0,
        int objectId = 0,
        int shipId = 0,
        int created = 0,
        bool dispatchAdded = true)
    {
        if (Find(defId) is not { } definition)
        {
            Log.Verbose(LogLevel.Warn, "addCaptain: Captain definition defId{0} doesn't exist!", tags: AddCaptainTags, parameters: [defId]);
            return null;
        }
        // Zero means "not given" for the id, the time and the bonus, but for charges only null
        // does. A saved captain with 0 charges therefore keeps 0, instead of getting the
        // definition's full number again.
        var captain = new CaptainModel(
            definition,
            objectId == 0 ? NextCaptainId() : objectId,
            charges ?? definition.Charges,
            created == 0 ? Now : created,
            bonusAmount == 0 ? definition.GetBonusAmount(Player.Level) : bonusAmount,
            sourceType)
        {
            ShipId = shipId,
        };
        _myCaptains.Add(captain);
        if (dispatchAdded)
        {
            // Sorted before the event goes out, so that listeners already find the new captain in
            // its place.
            _myCaptains.Sort(Compare);
            Announce(CaptainsModelEvent.CaptainAdded, captain);
            GameContext.NotificationModel.CreateNotification(captain);
        }
        return captain;
    }

    /// <param name="shipIds">Only the captains of these ships; null for all.</param>
    public List<CaptainModel> GetMyCaptains(IReadOnlyCollection<int>? shipIds = null) =>
        _myCaptains.FindAll(captain => shipIds is null || shipIds.Contains(captain.ShipId));

    public CaptainModel? GetCaptain(int objectId) => _myCaptains.Find(captain => captain.ObjectId == objectId);

    public void SellCaptain(int objectId)
    {
        // The captain has left the list by the time listeners hear of it, so the event carries the
        // object itself. An unknown id announces nothing.
        if (RemoveCaptain(objectId) is { } sold)
            Announce(CaptainsModelEvent.CaptainSold, sold);
    }

    /// <summary>
    /// Raises no event; telling listeners is left to the caller, as SellCaptain does. Returns null
    /// when no captain has this id.
    /// </summary>
    public CaptainModel? RemoveCaptain(int objectId)
    {
        var captain = GetCaptain(objectId);
        if (captain is not null)
            _myCaptains.Remove(captain);
        return captain;
    }

    public void Announce(EventType<CaptainsModelEvent> type, CaptainModel captain) => DispatchEvent(new CaptainsModelEvent(type) { Captains = [captain] });

    public void Dispose() => _nextRotation.Dispose();

    /// <summary>
    /// A missing definition is not logged here: AddCaptain writes its own warning, and FindAll just
    /// drops the null.
    /// </summary>
    private static CaptainDefinition? Find(int defId) => Definitions.GetDefinition<CaptainDefinition>(ObjectType.Captain, defId, logMissingDefinition: false);

    /// <summary>By kind of bonus and material; within them the best and newest first.</summary>
    private static int Compare(CaptainModel a, CaptainModel b) =>
        (a.BonusOrder, a.MaterialId, b.Rarity, b.BonusAmount, b.Created, b.DefId, a.ObjectId)
            .CompareTo((b.BonusOrder, b.MaterialId, a.Rarity, a.BonusAmount, a.Created, a.DefId, b.ObjectId));
}
