using System.Text.Json;

namespace Ostrel.Game.Models;

// Whom the tavern offers: a draw that changes by the clock, the captains of running events, and the one of the subscription.
public sealed partial class CaptainsModel
{
    private List<int> _cptNewDefIds = [];
    private bool _rotationDue;
    private bool _subscriptionDue;

    /// <summary>The rarest first.</summary>
    public IReadOnlyList<CaptainDefinition> RotatedCaptains { get; private set; } = [];

    /// <summary>The rarest first.</summary>
    public IReadOnlyList<CaptainDefinition> EventCaptains { get; private set; } = [];

    /// <summary>The event of the first event captain.</summary>
    public EventModel? CaptainEvent { get; private set; }

    public CaptainDefinition? SubscriptionCap { get; private set; }

    /// <summary>Those of this rotation who were hired for goods: each can be had once.</summary>
    public List<int> CptSoldOutRotatedDefIds { get; private set; } = [];

    /// <summary>Event captains for goods whom the player has.</summary>
    public IEnumerable<int> CptSoldOutEventDefIds =>
        _myCaptains.Where(static captain => captain.EventId != 0 && captain.Definition.GemPrice == 0).Select(static captain => captain.DefId);

    /// <summary>The seed of the present draw; 0 before the first.</summary>
    public double CptSeed { get; private set; }

    /// <summary>When the present interval began.</summary>
    public int CptRotTime { get; private set; }

    /// <summary>So many seconds after an interval's end the next draw is due.</summary>
    public int CptRotTimeOffset { get; private set; }

    public int CptRotInterval { get; private set; } = SynchronizedTime.OneDayInSeconds;

    /// <summary>The level that prices the offered captains and sets their bonus.</summary>
    public int CptRotPlayerLevel { get; private set; }

    public bool CptRotFromVideoReward { get; private set; }

    /// <summary>The rotated captains in the order in which they were drawn.</summary>
    public IReadOnlyList<int> CptNewDefIds => _cptNewDefIds;

    public int TotalEventCaptains => EventCaptains.Count;

    public int NextRotationTime => CptRotTime + CptRotInterval + CptRotTimeOffset;

    private double FirstSeed => (double)Player.Pid + CptRotTime + CptRotPlayerLevel;

    /// <summary>Settles whether new draws are due, and waits for the next ones. A video leaves the subscription's captain alone.</summary>
    public void UpdateRotate(bool fromVideoReward = false)
    {
        var due = Now >= NextRotationTime;
        // Moved on any earlier, a session that begins within the offset would miss this rotation.
        if (due)
            CptRotTime = Now / CptRotInterval * CptRotInterval;
        CptRotFromVideoReward = fromVideoReward;
        _rotationDue = due || fromVideoReward;
        _subscriptionDue = due && !fromVideoReward;
        if (_rotationDue)
            CptRotPlayerLevel = Player.Level;
        _nextRotation.Set(NextRotationTime);
    }

    public void UpdateRotatedCaptains()
    {
        if (!_rotationDue)
        {
            RotatedCaptains = RarestFirst(FindAll(_cptNewDefIds));
            return;
        }
        _rotationDue = false;
        CptSeed = CptSeed == 0 ? FirstSeed : NextSeed(CptSeed);
        var drawn = CaptainDraw.Rotation(Definitions, CptSeed);
        _cptNewDefIds = drawn.ConvertAll(static captain => captain.DefId);
        CptSoldOutRotatedDefIds.Clear();
        RotatedCaptains = RarestFirst(drawn);
        DispatchEvent(new CaptainsModelEvent(CaptainsModelEvent.RotatedCaptainsUpdate));
    }

    /// <param name="captainDefIds">The captains that the subscription may offer.</param>
    public void UpdateSubscriptionCaptain(IReadOnlyList<int>? captainDefIds)
    {
        var seedUpdated = false;
        SubscriptionCap = null;
        if (captainDefIds is { Count: > 0 })
        {
            var subscription = GameContext.Subscription;
            seedUpdated = subscription.CptSeed == 0 || _subscriptionDue;
            if (subscription.CptSeed == 0)
                subscription.CptSeed = FirstSeed;
            if (_subscriptionDue)
            {
                _subscriptionDue = false;
                subscription.CptSoldOutDefId = 0;
                subscription.CptSeed = NextSeed(subscription.CptSeed);
            }
            var random = new SeededRandom(subscription.CptSeed);
            SubscriptionCap = CaptainDraw.GetRandomItem(FindAll(captainDefIds), ref random);
        }
        DispatchEvent(new CaptainsModelEvent(CaptainsModelEvent.RotatedSubCaptainsUpdate) { SeedUpdated = seedUpdated });
    }

    public void UpdateEventCaptains()
    {
        (CaptainEvent, EventCaptains) = (null, []);
        var running = Player.ActiveEvents;
        if (running.Count == 0)
            return;
        var offered = Definitions.GetAll<CaptainDefinition>(ObjectType.Captain)
            .Where(def => !def.Hide && def.EventId != 0 && running.Contains(def.EventId)).ToList();
        if (offered.Count == 0)
            return;
        CaptainEvent = GameContext.EventsModel.GetEvent(offered[0].EventId);
        EventCaptains = RarestFirst(offered);
        DispatchEvent(new CaptainsModelEvent(CaptainsModelEvent.EventCaptainsUpdate));
    }

    /// <summary>The captain has the bonus that the tavern showed, whatever level the player has reached since.</summary>
    public CaptainModel? HireFromTavern(CaptainDefinition definition, string sourceType) =>
        AddCaptain(definition.DefId, sourceType, definition.Charges, definition.GetBonusAmount(CptRotPlayerLevel));

    private static double NextSeed(double seed) => Math.Ceiling(new SeededRandom(seed).NextInt());

    private static List<CaptainDefinition> FindAll(IEnumerable<int> defIds) => [.. defIds.Select(Find).OfType<CaptainDefinition>()];

    private static List<CaptainDefinition> RarestFirst(List<CaptainDefinition> captains) => [.. captains.OrderByDescending(static def => def.Rarity)];

    private void UpdateCaptains()
    {
        var level = CptRotPlayerLevel;
        UpdateRotate();
        UpdateRotatedCaptains();
        if (level != CptRotPlayerLevel)
            UpdateEventCaptains();
        UpdateSubscriptionCaptain(GameContext.Subscription.GetCaptainDefIds(Now));
    }

    private void ReadRotation(JsonView saved)
    {
        CptSeed = saved.Number("rotation_pseudo_random_seed");
        CptRotTime = saved.Int("rotation_time");
        CptRotTimeOffset = saved.Int("rotation_time_offset");
        CptRotPlayerLevel = saved.Has("rotation_level") ? saved.Int("rotation_level") : Player.Level;
        _cptNewDefIds = Definition.GetValueIntArray(saved.Text("rotation_def_ids"));
        CptSoldOutRotatedDefIds = Definition.GetValueIntArray(saved.Text("soldout_def_ids"));
        if (SettingsDefinition.RetrieveDefaultDefinition(Definitions)?.GetInt(SettingsDefinition.CaptainRotationInterval) is > 0 and var interval)
            CptRotInterval = interval;
        // Badges are worked out before the tavern opens, and those of captains who are not on offer are dropped.
        RotatedCaptains = RarestFirst(FindAll(_cptNewDefIds));
    }

    private void WriteRotation(Utf8JsonWriter json)
    {
        // Until the first draw the rotation's level is the player's.
        if (CptSeed == 0)
            return;
        json.WriteStartObject("aux_captain");
        json.WriteNumber("rotation_pseudo_random_seed", CptSeed);
        json.WriteNumber("rotation_time", CptRotTime);
        json.WriteNumber("rotation_time_offset", CptRotTimeOffset);
        json.WriteNumber("rotation_level", CptRotPlayerLevel);
        json.WriteIds("rotation_def_ids", _cptNewDefIds);
        json.WriteIds("soldout_def_ids", CptSoldOutRotatedDefIds);
        json.WriteEndObject();
    }
}
