/*
 * Owns the global contractors and announces changes to them as events. InitContractors restores
 * saved rows and should run first, since Create replaces an existing entry; AddContractors then
 * creates those still missing and sets which are hidden or locked. Progress flows from a ship
 * through UpdateObjective, ConfirmObjective and UpdateMilestone to ConfirmMilestone, which hides a
 * contractor after its last milestone. A single alarm for the next unlock time calls
 * UnlockContractors, which sets the alarm again.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>The global contractors. All of them exist from the start; those that are out of reach are hidden.</summary>
public sealed class GlobalContractorsModel : ContextEventDispatcher, ISavedModel, IDisposable
{
    private const string Key = "global_contractor";

    private static readonly Logger Log = Logger.Of<GlobalContractorsModel>();

    /// <summary>
    /// Keyed by DefId, while most methods look up by UniqueId, so the two must be equal for a
    /// global contractor.
    /// </summary>
    private readonly Dictionary<int, GlobalContractorModel> _contractors = [];

    /// <summary>Rows that made no contractor, to be written back as they came.</summary>
    private readonly List<(string Name, JsonElement Row)> _unread = [];

    private readonly Alarm _unlock;

    /// <summary>The last one that became visible.</summary>
    private int _currentContractorId;

    public GlobalContractorsModel() => _unlock = new Alarm(UnlockContractors);

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    /// <summary>Unlike all other lists this one is an object, whose names mean nothing.</summary>
    public void InitContractors(JsonView login)
    {
        if (login.Object(Key)?.Object("item") is not { } rows)
            return;
        foreach (var member in rows.Element.EnumerateObject())
        {
            var row = new JsonView(member.Value);
            var defId = row.Int("def_id");
            var definition = GameContext.Definitions.GetDefinition<GlobalContractorDefinition>(ObjectType.GlobalContractor, defId, logMissingDefinition: false);
            if (definition is not null && Create(definition) is { } contractor)
            {
                contractor.UpdateFromServer(row, Now);
                continue;
            }
            // Clone is needed because an element is only valid until its JsonDocument is disposed.
            // The prefix keeps the name apart from the numeric ones in Write.
            _unread.Add(($"unread{_unread.Count}", member.Value.Clone()));
            if (definition is null && GameContext.SessionData.IsTester)
                Log.Verbose(LogLevel.Warn, $"initContractors: Contractor defId {defId} doesn't exist", tags: ["GlobalContractorsModel.initContractors"]);
        }
    }

    public void Write(Utf8JsonWriter json)
    {
        // An int takes at most 11 characters, as in -2147483648, so TryFormat has room. The buffer
        // is made once outside the loop, as stackalloc memory is only freed when the method
        // returns.
        Span<byte> name = stackalloc byte[12];
        json.WriteStartObject(Key);
        json.WriteStartObject("item");
        foreach (var (defId, contractor) in _contractors)
        {
            defId.TryFormat(name, out var length);
            json.WritePropertyName(name[..length]);
            json.WriteRow(contractor);
        }
        foreach (var (unreadName, row) in _unread)
        {
            json.WritePropertyName(unreadName);
            row.WriteTo(json);
        }
        json.WriteEndObject();
        json.WriteEndObject();
    }

    /// <param name="defIds">Null for all.</param>
    public void AddContractors(IReadOnlyCollection<int>? defIds = null, bool dispatchAdded = true)
    {
        var added = new List<GlobalContractorModel>();
        foreach (var definition in LocationRules.Definitions<GlobalContractorDefinition>(ObjectType.GlobalContractor, defIds))
        {
            // Known contractors are kept with their progress; only their visibility and lock are
            // worked out again.
            if (!_contractors.TryGetValue(definition.DefId, out var contractor))
            {
                if ((contractor = Create(definition)) is null)
                    continue;
                added.Add(contractor);
            }
            // Event contractors can come back into view here, while the others keep their flag.
            // The check for required locations must follow, as this assignment overwrites
            // IsHidden.
            if (contractor.EventId != 0)
                contractor.IsHidden = contractor.WaitsForEvent();
            contractor.IsHidden |= MissingRequiredLocations(contractor.RequiredLocations);
            // Several may be visible; the last in the order of the definitions wins.
            if (!contractor.IsHidden)
                _currentContractorId = contractor.UniqueId;
            contractor.IsLocked = Now < contractor.UnlockTime;
        }
        // Only newly created contractors are announced, hidden ones included.
        if (dispatchAdded)
            Announce(GlobalContractorsModelEvent.ContractorsAdded, added);
        // Has to follow the loop, which sets the IsLocked flags that it reads.
        SetTriggerUnlock();
    }

    /// <summary>Points never fall.</summary>
    public void UpdateMilestone(int defId, int progress)
    {
        // An equal value is ignored too and raises no event.
        if (GetContractor(defId) is not { } contractor || progress <= contractor.MilestoneProgress)
            return;
        contractor.UpdateMilestone(progress);
        Announce(GlobalContractorsModelEvent.MilestoneUpdated, [contractor]);
    }

    public void UpdateContractorLevel(int uniqueId, int playerLevel) => GetContractor(uniqueId)?.PlayerLevel = playerLevel;

    public void UpdateObjective(int uniqueId, int delivered)
    {
        if (GetContractor(uniqueId) is not { } contractor)
            return;
        contractor.UpdateProgress(delivered);
        Announce(GlobalContractorsModelEvent.ObjectiveUpdated, [contractor]);
    }

    public void ConfirmObjective(int uniqueId)
    {
        if (GetContractor(uniqueId) is not { } contractor)
            return;
        contractor.ConfirmObjective();
        Announce(GlobalContractorsModelEvent.ObjectiveConfirmed, [contractor]);
        // The points come after the confirmation event: 40 points and a koef of 10 give 50.
        // Reaching the goal only makes the milestone ready; ConfirmMilestone is a separate call.
        UpdateMilestone(uniqueId, contractor.MilestoneProgress + contractor.CurrentMilestone.ProgressKoef);
    }

    public void ConfirmMilestone(int uniqueId)
    {
        if (GetContractor(uniqueId) is not { } contractor)
            return;
        contractor.ConfirmMilestone();
        Announce(GlobalContractorsModelEvent.MilestoneConfirmed, [contractor]);
        // Done turns true with the last milestone, so listeners get MilestoneConfirmed first and
        // ContractorsHided after it.
        if (contractor.Done)
            HideContractors([uniqueId]);
    }

    public List<GlobalContractorModel> GetContractors() => [.. _contractors.Values];

    public GlobalContractorModel? GetContractor(int uniqueId) => _contractors.GetValueOrDefault(uniqueId);

    /// <returns>Those that can be seen from now on.</returns>
    public List<GlobalContractorModel> UnhideContractors(IEnumerable<int> defIds)
    {
        // All conditions must hold: hidden, no event awaited, no required location missing, unhide
        // time reached. The list is built at once because the loop below changes the IsHidden that
        // the filter reads.
        var shown = _contractors.Pick(defIds)
            .Where(static contractor => contractor.IsHidden && !contractor.WaitsForEvent()
                && !MissingRequiredLocations(contractor.RequiredLocations) && Now >= contractor.UnhideTime)
            .ToList();
        foreach (var contractor in shown)
        {
            _currentContractorId = contractor.UniqueId;
            contractor.IsHidden = false;
        }
        Announce(GlobalContractorsModelEvent.ContractorsUnhidden, shown);
        return shown;
    }

    public void HideContractors(IEnumerable<int> defIds)
    {
        // Contractors that were hidden already are set and announced again.
        var hidden = _contractors.Pick(defIds).ToList();
        foreach (var contractor in hidden)
            contractor.IsHidden = true;
        Announce(GlobalContractorsModelEvent.ContractorsHided, hidden);
    }

    public void UnlockContractors()
    {
        var unlocked = _contractors.Values.Where(static contractor => contractor.IsLocked && Now >= contractor.UnlockTime).ToList();
        foreach (var contractor in unlocked)
            contractor.IsLocked = false;
        // The ones just unlocked no longer count, so the alarm moves to the next unlock time.
        SetTriggerUnlock();
        Announce(GlobalContractorsModelEvent.ContractorsUnlocked, unlocked);
    }

    public void ShowPathsForSailorsCount(int sailorsCount = int.MaxValue) => _contractors.Values.ShowPathsForSailorsCount(sailorsCount);

    public void ShowPathForLocation(int uniqueId, ObjectType? type) => _contractors.Values.ShowPathForLocation(uniqueId, type);

    /// <summary>The objectives finished for the present contractor: what neighbours compare.</summary>
    public int GetObjectivesCount() =>
        GetContractor(_currentContractorId) is { } contractor && (!contractor.IsHidden || contractor.Done) ? contractor.FinishedObjectives : 0;

    /// <summary>
    /// Disposes the contractors as well as the alarm, since this model created them.
    /// </summary>
    public void Dispose()
    {
        _contractors.Values.DisposeAll();
        _unlock.Dispose();
    }

    /// <summary>No crossroad leads to a global contractor, so such an entry asks nothing.</summary>
    private static bool MissingRequiredLocations(IEnumerable<RequiredLocationDefinition>? required) =>
        LocationRules.MissingRequiredLocations(0, required?.Where(static entry => ObjectType.From(entry.ObjectType) != ObjectType.Crossroad));

    private GlobalContractorModel? Create(GlobalContractorDefinition definition)
    {
        // GlobalContractorModel relies on both lists: CurrentMilestone needs an entry to index,
        // and the objective lookup falls back on the first one.
        if (definition.Objectives.Count == 0 || definition.Milestones.Count == 0)
        {
            Log.Warn("Global contractor {0} has no objectives or no milestones.", definition.DefId);
            return null;
        }
        var contractor = new GlobalContractorModel(definition);
        contractor.Init();
        return _contractors[definition.DefId] = contractor;
    }

    /// <summary>
    /// Only locked contractors supply a time; the others give null.
    /// </summary>
    private void SetTriggerUnlock() =>
        _unlock.SetToFirstOf(_contractors.Values.Select(static contractor => contractor.IsLocked ? contractor.UnlockTime : (int?)null));

    private void Announce(EventType<GlobalContractorsModelEvent> change, List<GlobalContractorModel> contractors)
    {
        // An empty list raises no event, so callers need not check whether anything changed.
        if (contractors.Count > 0)
            DispatchEvent(new GlobalContractorsModelEvent(change) { Contractors = contractors });
    }
}

/// <summary>
/// Tells listeners which contractors changed and how. The kind of change travels as the name of the
/// EventType, and events raised by GlobalContractorsModel hold at least one contractor.
/// </summary>
public sealed class GlobalContractorsModelEvent(EventType<GlobalContractorsModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<GlobalContractorsModelEvent> ObjectiveConfirmed = new("GlobalContractorModelEvent.OBJECTIVE_CONFIRMED");
    public static readonly EventType<GlobalContractorsModelEvent> ObjectiveUpdated = new("GlobalContractorModelEvent.OBJECTIVE_UPDATED");
    public static readonly EventType<GlobalContractorsModelEvent> MilestoneUpdated = new("GlobalContractorModelEvent.MILESTONE_UPDATED");
    public static readonly EventType<GlobalContractorsModelEvent> MilestoneConfirmed = new("GlobalContractorModelEvent.MILESTONE_CONFIRMED");
    public static readonly EventType<GlobalContractorsModelEvent> ContractorsAdded = new("GlobalContractorModelEvent.CONTRACTORS_ADDED");
    public static readonly EventType<GlobalContractorsModelEvent> ContractorsHided = new("GlobalContractorModelEvent.CONTRACTORS_HIDED");
    public static readonly EventType<GlobalContractorsModelEvent> ContractorsUnhidden = new("GlobalContractorModelEvent.CONTRACTORS_UNHIDDEN");
    public static readonly EventType<GlobalContractorsModelEvent> ContractorsUnlocked = new("GlobalContractorModelEvent.CONTRACTORS_UNLOCKED");

    public IReadOnlyList<GlobalContractorModel> Contractors { get; init; } = [];
}
