using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>All captains who are collected in shards, and the tavern's ways to recruit them. Its controller makes the changes.</summary>
public sealed class CaptainsNewModel : ContextEventDispatcher, ISavedModel
{
    private const string PaidSlotsKey = "captain_gacha_paid";

    private static readonly Logger Log = Logger.Of<CaptainsNewModel>();

    private readonly List<CaptainGachaSlot> _gachaSlots = [];
    private readonly SavedList _saved = new("captain_new");
    private List<CaptainNewModel> _captains = [];

    /// <summary>In the order in which the server first sent them.</summary>
    public IReadOnlyList<CaptainGachaSlot> GatchaSlots => _gachaSlots;

    /// <summary>When the slots are drawn anew.</summary>
    public int GatchaRotTime { get; private set; }

    public IReadOnlyList<CaptainNewGachaSlotDefinition> ActiveDefs { get; private set; } = [];

    /// <summary>Slots that the store has been paid for, and whose contents are not booked yet.</summary>
    public List<int> PaidSlotIds { get; private set; } = [];

    /// <summary>Hired or not.</summary>
    public int CaptainCount => _captains.Count;

    private static DefinitionsDatabase Definitions => GameContext.Definitions;

    public void InitCaptains(JsonView data)
    {
        ActiveDefs = [.. Definitions.GetAll<CaptainNewGachaSlotDefinition>(ObjectType.CaptainNewGachaSlot).Where(static slot => slot.Active)];
        _captains = [.. Definitions.GetAll<CaptainNewDefinition>(ObjectType.CaptainNew).Where(static def => !def.Hide).Select(static def => new CaptainNewModel(def))];
        _gachaSlots.Clear();
        PaidSlotIds = Definition.GetValueIntArray(data.Text(PaidSlotsKey));
        _saved.Read(data, row =>
        {
            // A captain who is hidden for now may come back.
            if (GetCaptain(row.Int("def_id")) is { } captain)
                captain.UpdateFromServer(row);
            else
                _saved.Keep(row);
            return true;
        });
    }

    /// <summary>The slots are the server's, and saved by it.</summary>
    public void Write(Utf8JsonWriter json)
    {
        json.WriteIds(PaidSlotsKey, PaidSlotIds);
        using var list = _saved.Write(json);
        foreach (var captain in _captains)
        {
            if (captain.Tier > 0 || captain.Shards > 0)
                captain.Write(json);
        }
    }

    /// <summary>Takes a rotation from the login or a push, and gives the slots that it named.</summary>
    public List<CaptainGachaSlot> UpdateGacha(JsonView data)
    {
        if (data.Object("captain_gacha") is not { } gacha)
            return [];
        GatchaRotTime = gacha.Int("rotation_time");
        return UpdateGachaSlots(gacha);
    }

    public List<CaptainGachaSlot> UpdateGachaSlots(JsonView holder) => [.. holder.Array("slots").Select(UpdateGachaSlot).OfType<CaptainGachaSlot>()];

    public CaptainGachaSlot? UpdateGachaSlot(JsonView data)
    {
        var defId = data.Int("slot_id");
        if (GetGachaSlot(defId) is not { } slot)
        {
            if (Definitions.GetDefinition<CaptainNewGachaSlotDefinition>(ObjectType.CaptainNewGachaSlot, defId, logMissingDefinition: false) is not { } def)
            {
                Log.Info("Definition for gacha slot defId {0} doesn't exists!", defId);
                return null;
            }
            _gachaSlots.Add(slot = new CaptainGachaSlot(def));
        }
        slot.UpdatedAt = data.Int("updated_at");
        slot.PurchasedAt = data.Int("purchased_at");
        slot.PurchasedCount = data.Int("purchased_count");
        if (data.Has("captains"))
            slot.Shards = [.. data.Array("captains").Select(static item => new CaptainShard(item.Int("captain_def_id"), item.Int("shards")))];
        return slot;
    }

    public CaptainGachaSlot? GetGachaSlot(int defId) => _gachaSlots.Find(slot => slot.Def.DefId == defId);

    public List<CaptainGachaSlot> GetVideoGachaSlots() => _gachaSlots.FindAll(static slot => slot.IsVideoReward);

    public CaptainNewModel? GetCaptain(int defId) => _captains.Find(captain => captain.DefId == defId);

    public List<CaptainNewModel> GetCaptains() => [.. _captains];

    /// <summary>Makes room for a new draw. Limited and timed offers stay, and so does a slot that waits for its draw.</summary>
    public void RemoveRotationSlots()
    {
        _gachaSlots.RemoveAll(static slot => !slot.IsLoading && !slot.IsDontRemove && !slot.IsTimedOffer);
        foreach (var slot in _gachaSlots.Where(static slot => slot.IsChest))
            slot.Shards = [];
    }

    public void RemoveSlot(int defId) => _gachaSlots.RemoveAll(slot => slot.Def.DefId == defId);

    public void Announce(EventType<CaptainsNewModelEvent> type, int captainDefId = 0) =>
        DispatchEvent(new CaptainsNewModelEvent(type) { CaptainDefId = captainDefId });
}
