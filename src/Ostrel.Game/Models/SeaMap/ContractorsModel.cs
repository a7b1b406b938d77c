/*
 * Holds the contractors by definition id and carries out changes to their chains, telling
 * listeners about them by events. InitContractors restores those with a saved row and must run
 * before AddContractors, which begins the first contract for others whose conditions are met and
 * applies the calendar to old and new alike. Deliveries then come in through UpdateContract, and
 * ConfirmContract moves the chain on. ContractorsModelController watches the added and unhidden
 * events and calls back to hide or unhide contractors when their times come.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>The contractors that the player has found.</summary>
public sealed class ContractorsModel : ContextEventDispatcher, ISavedModel, IDisposable
{
    private const string InitTag = "ContractorsModel.initContractors";

    private static readonly Logger Log = Logger.Of<ContractorsModel>();

    /// <summary>
    /// Keyed by definition id. Methods that take a unique id look it up among the same keys.
    /// </summary>
    private readonly Dictionary<int, ContractorModel> _allContractors = [];
    private readonly SavedList _rows = new("contractor");

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    public static void UpdateChestRewards(IEnumerable<JsonView> list, ChestRewardProvider provider) => provider.SetRewards(RewardRows.Read(list));

    /// <summary>Makes the contractors that have a saved row. <see cref="AddContractors"/> hides and locks them afterwards.</summary>
    public void InitContractors(JsonView login) => _rows.Read(login, ReadContractor);

    public void Write(Utf8JsonWriter json)
    {
        using var list = _rows.Write(json);
        foreach (var contractor in _allContractors.Values)
        {
            // A row would fix the size of its first contract, perhaps many levels before the player may begin it.
            var outOfReach = contractor.IsHidden || GameContext.PlayerModel.Level < contractor.ReqPlayerLevel;
            // Both conditions must hold to leave a row out. A hidden contractor with progress or a
            // ship under way is still saved, while one without a row is made anew by
            // AddContractors and sized for the level the player has then.
            if (!(outOfReach && contractor.IsUntouched))
                json.WriteRow(contractor);
        }
    }

    /// <summary>Makes the contractors whose conditions are met, and hides or locks all that were asked for.</summary>
    /// <param name="defIds">Null for all.</param>
    /// <returns>The new ones.</returns>
    public List<ContractorModel> AddContractors(IReadOnlyCollection<int>? defIds = null, bool dispatchAdded = true)
    {
        var added = new List<ContractorModel>();
        foreach (var definition in LocationRules.Definitions<ContractorDefinition>(ObjectType.Contractor, defIds))
        {
            if (!_allContractors.TryGetValue(definition.DefId, out var contractor))
            {
                // Tested only for contractors not made yet; one that exists stays even if these
                // conditions would no longer hold. A definition without contracts must be skipped
                // before Create, as the model needs a first contract.
                if (definition.TotalContractsCounted == 0 || LocationRules.MissingRequiredLocations(definition.DefId, definition.RequiredLocations))
                    continue;
                contractor = Create(definition);
                contractor.BeginContract(1);
                added.Add(contractor);
            }
            // Runs for known contractors as well as new ones, and before the event, so that
            // listeners find the hidden state already set.
            contractor.ApplyCalendar(Now);
        }
        // A caller that passes false gets the new ones only as the return value and has to tell
        // others itself.
        if (dispatchAdded)
            Announce(ContractorsModelEvent.ContractorsAdded, added);
        return added;
    }

    public List<ContractorModel> GetContractors() => [.. _allContractors.Values];

    public ContractorModel? GetContractor(int uniqueId) => _allContractors.GetValueOrDefault(uniqueId);

    /// <summary>
    /// Adds to the progress and announces it, but never moves the chain on; that takes
    /// ConfirmContract. An unknown id is ignored.
    /// </summary>
    public void UpdateContract(int uniqueId, int delivered)
    {
        if (GetContractor(uniqueId) is not { } contractor)
            return;
        contractor.UpdateProgress(delivered);
        Announce(ContractorsModelEvent.ContractUpdated, [contractor]);
    }

    /// <summary>Takes the contents of the final chest from a row of the server.</summary>
    public void UpdateContractor(JsonView item)
    {
        // A row without final_reward leaves the known contents alone. Otherwise the provider is
        // created if need be, and filling it serves those who wait in WhenFilled.
        if (GetContractor(item.Int("def_id")) is { } contractor && item.Has("final_reward"))
            UpdateChestRewards(item.Array("final_reward"), contractor.ChestRewardProvider);
    }

    /// <summary>Goes on to the next contract; after the last the contractor is done.</summary>
    public void ConfirmContract(int uniqueId)
    {
        if (GetContractor(uniqueId) is not { } contractor)
            return;
        // Progress is not checked here, so the caller decides when a contract is ripe. Surplus is
        // not carried over: 320 delivered for a goal of 300 still starts the next contract at 0.
        if (contractor.IsLastContract)
            contractor.Done = true;
        else
            contractor.BeginContract(contractor.ContractId + 1);
        Announce(ContractorsModelEvent.ContractConfirmed, [contractor]);
    }

    /// <summary>One that comes back begins its chain anew.</summary>
    public void UnhideContractors(IEnumerable<int> defIds)
    {
        // The list must be made before the loop. The filter asks for hidden contractors, so a lazy
        // query would find none left by the time the event is sent.
        var shown = _allContractors.Pick(defIds).Where(static contractor => contractor.IsHidden && !contractor.IsOutOfTime(Now)).ToList();
        foreach (var contractor in shown)
        {
            contractor.IsHidden = false;
            contractor.BeginContract(1);
        }
        Announce(ContractorsModelEvent.ContractorsUnhidden, shown);
    }

    public void HideContractors(IEnumerable<int> defIds)
    {
        // Contractors that are hidden already are not filtered out, so they are announced again.
        var hidden = _allContractors.Pick(defIds).ToList();
        foreach (var contractor in hidden)
            contractor.IsHidden = true;
        Announce(ContractorsModelEvent.ContractorsHided, hidden);
    }

    public void ShowPathsForSailorsCount(int sailorsCount = int.MaxValue) => _allContractors.Values.ShowPathsForSailorsCount(sailorsCount);

    public void ShowPathForLocation(int uniqueId, ObjectType? type) => _allContractors.Values.ShowPathForLocation(uniqueId, type);

    public void Dispose() => _allContractors.Values.DisposeAll();

    /// <summary>
    /// Init runs before the contractor can be found in the dictionary. The caller must still set a
    /// contract, because until then the goal is 0. A second one with the same definition id takes
    /// the first one's place.
    /// </summary>
    private ContractorModel Create(ContractorDefinition definition)
    {
        var contractor = new ContractorModel(definition);
        contractor.Init();
        return _allContractors[definition.DefId] = contractor;
    }

    private bool ReadContractor(JsonView row)
    {
        var (defId, contractId, level) = (row.Int("def_id"), row.Int("quest_id"), row.Int("player_level"));
        if (GameContext.Definitions.GetDefinition<ContractorDefinition>(ObjectType.Contractor, defId, logMissingDefinition: false) is not { } definition)
            return _rows.SetAside(row, Log, InitTag, $"initContractors: Contractor defId {defId} doesn't exist");
        // Without contracts no model can be built, so the row is kept and no contractor appears.
        if (definition.TotalContractsCounted == 0)
        {
            _rows.Keep(row);
            return true;
        }
        // Has to come before Create: SetContract throws on an unknown id, and by then the
        // contractor would already be in the dictionary.
        if (definition.GetContract(contractId) is null)
            return false;

        // Only generated contracts need the figures of the saved level. If that level is unknown,
        // int.MaxValue stands in for them below, and SetContract caps the goal that results.
        LevelupDefinition? sizes = null;
        if (definition.Type == ContractorDefinition.Generated && (sizes = GameContext.PlayerModel.GetDefinitionForLevel(level)) is null)
            Log.Verbose(LogLevel.Warn, $"initContractors: Level defId {level} doesn't exist", tags: [InitTag]);
        Create(definition).SetContract(
            contractId,
            row.Int("progress"),
            row.Flag("done"),
            level,
            sizes?.Xp ?? int.MaxValue,
            sizes?.MedianCapacity ?? int.MaxValue,
            sizes?.MedianCrew ?? int.MaxValue);
        // Must follow Create, since it finds the contractor by the row's def_id. It brings back
        // chest contents that were saved with the row.
        UpdateContractor(row);
        return true;
    }

    /// <summary>
    /// An empty list sends nothing, so callers need not check whether anything changed.
    /// </summary>
    private void Announce(EventType<ContractorsModelEvent> change, List<ContractorModel> contractors)
    {
        if (contractors.Count > 0)
            DispatchEvent(new ContractorsModelEvent(change) { Contractors = contractors });
    }
}

/// <summary>
/// One class serves for the different changes, told apart by the type passed in. Contractors is
/// empty, not null, when it is not set.
/// </summary>
public sealed class ContractorsModelEvent(EventType<ContractorsModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<ContractorsModelEvent> ContractUpdated = new("ContractorsModelEvent.CONTRACT_UPDATED");
    public static readonly EventType<ContractorsModelEvent> ContractConfirmed = new("ContractorsModelEvent.CONTRACT_CONFIRMED");
    public static readonly EventType<ContractorsModelEvent> ContractorsAdded = new("ContractorsModelEvent.CONTRACTORS_ADDED");
    public static readonly EventType<ContractorsModelEvent> ContractorsHided = new("ContractorsModelEvent.CONTRACTORS_HIDED");
    public static readonly EventType<ContractorsModelEvent> ContractorsUnhidden = new("ContractorsModelEvent.CONTRACTORS_UNHIDDEN");
    /// <summary>
    /// Dispatched by ContractorsModelController, not by the model's own methods.
    /// </summary>
    public static readonly EventType<ContractorsModelEvent> ContractorsUnlocked = new("ContractorsModelEvent.CONTRACTORS_UNLOCKED");

    public IReadOnlyList<ContractorModel> Contractors { get; init; } = [];
}
