using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>Knows which events run for this player, and tells when one begins or ends.</summary>
public sealed class EventsModel : ContextEventDispatcher, ISavedModel, IDisposable
{
    private const int SecondsBetweenUpdates = 10;

    private static readonly Logger Log = Logger.Of<EventsModel>();

    private readonly SynchronizedTime _synchronizedTime = GameContext.SynchronizedTime;

    /// <summary>Coming, running and ended events, but not those that wait for a level.</summary>
    private readonly Dictionary<int, EventModel> _allEvents = [];

    /// <summary>Begun, while the player's level is too low.</summary>
    private readonly List<EventModel> _levelLocked = [];

    public EventsModel() => _synchronizedTime.AddTrigger(Update, SecondsBetweenUpdates, repeat: true);

    /// <summary>The player's level when the running events began for him; their goals and ships are sized by it.</summary>
    public int PlayerStartLevel { get; set; }

    public Dictionary<int, EventModel>.ValueCollection AllEvents => _allEvents.Values;

    public void Init(int playerLevel, JsonView login)
    {
        var definitions = GameContext.Definitions;
        // What the server names runs, whatever its dates say.
        foreach (var piece in login.Text("active_event")?.Split(',') ?? [])
        {
            var defId = NumberText.ParseInt(piece);
            if (definitions.GetDefinition<EventDefinition>(ObjectType.Event, defId, logMissingDefinition: false) is { } definition)
                _allEvents[defId] = new EventModel(definition) { IsActive = true };
            else
                Log.Verbose(LogLevel.Warn, $"init: Event defId {defId} doesn't exist!", tags: ["EventsModel.init"]);
        }
        PlayerStartLevel = login.Int("active_event_start_level");

        // The server's: it has paid for the events that were over by then, and for no other.
        var now = login.Int("time") is > 0 and var time ? time : _synchronizedTime.Timestamp;
        foreach (var definition in definitions.GetAll<EventDefinition>(ObjectType.Event))
        {
            if (_allEvents.ContainsKey(definition.DefId) || now >= definition.SleepTime)
                continue;
            var model = new EventModel(definition);
            if (IsOn(model, now) && playerLevel < model.PlayerLevel)
            {
                _levelLocked.Add(model);
                continue;
            }
            model.IsActive = IsOn(model, now);
            _allEvents[model.DefId] = model;
        }
    }

    public void Write(Utf8JsonWriter json) => json.WriteNumber("active_event_start_level", PlayerStartLevel);

    /// <summary>Null also for an event that waits for a higher level.</summary>
    public EventModel? GetEvent(int defId) => _allEvents.GetValueOrDefault(defId);

    public bool IsActive(int eventId) => GetEvent(eventId)?.IsActive ?? false;

    /// <summary>The lowest id first.</summary>
    public List<EventModel> GetActiveEvents() => [.. _allEvents.Values.Where(static model => model.IsActive).OrderBy(static model => model.DefId)];

    public List<int> GetActiveEventsDefId() => GetActiveEvents().ConvertAll(static model => model.DefId);

    /// <summary>A running event brings ships of its own to the shop.</summary>
    public bool ExistBracket() => _allEvents.Values.Any(static model => model is { IsActive: true, ShipBracketId: not 0 });

    /// <summary>Begins the events that a new level opens, and returns them.</summary>
    public List<EventModel> CheckLevelLockedEvents(int playerLevel)
    {
        var now = _synchronizedTime.Timestamp;
        var activated = new List<EventModel>();
        for (var i = _levelLocked.Count - 1; i >= 0; i--)
        {
            var model = _levelLocked[i];
            if (now < model.SleepTime && playerLevel < model.PlayerLevel)
                continue;
            _levelLocked.RemoveAt(i);
            if (now >= model.SleepTime)
                continue;
            _allEvents[model.DefId] = model;
            model.IsActive = now < model.EndTime;
            if (model.IsActive)
                activated.Add(model);
        }
        if (activated.Count > 0)
            DispatchEvent(new EventsModelEvent(EventsModelEvent.EventsActivated) { Events = activated });
        return activated;
    }

    public void Dispose() => _synchronizedTime.RemoveTrigger(Update);

    private static bool IsOn(EventModel model, int now) => now >= model.StartTime && now < model.EndTime;

    private void Update()
    {
        var now = _synchronizedTime.Timestamp;
        List<EventModel>? activated = null, deactivated = null;
        foreach (var model in _allEvents.Values)
        {
            if (model.IsActive ? now < model.EndTime : !IsOn(model, now))
                continue;
            if (model.IsActive)
            {
                model.IsActive = false;
                (deactivated ??= []).Add(model);
            }
            else if (GameContext.PlayerModel.Level >= model.PlayerLevel)
            {
                model.IsActive = true;
                (activated ??= []).Add(model);
            }
            else
            {
                _allEvents.Remove(model.DefId);
                _levelLocked.Add(model);
            }
        }
        if (activated is not null)
            DispatchEvent(new EventsModelEvent(EventsModelEvent.EventsActivated) { Events = activated });
        if (deactivated is not null)
            DispatchEvent(new EventsModelEvent(EventsModelEvent.EventsDeactivated) { Events = deactivated });
    }
}

public sealed class EventsModelEvent(EventType<EventsModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<EventsModelEvent> EventsActivated = new("EventsModelEvent.EVENTS_ACTIVATED");
    public static readonly EventType<EventsModelEvent> EventsDeactivated = new("EventsModelEvent.EVENTS_DEACTIVATED");

    public IReadOnlyList<EventModel> Events { get; init; } = [];
}
