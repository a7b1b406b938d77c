/*
 * Owns the contractor places and the trade reports, loads and saves them, and tells listeners of
 * changes by events. InitContractors makes a place for each definition and fills it from the saved
 * rows; later rows come through AddContractor, which compares the place before and after to pick
 * the event. Deliveries go to UpdateContract, the player's confirmation to ConfirmContract. Two
 * alarms, set by SetTrigger, announce when to ask for new contracts and when a waiting one begins;
 * the asking itself is left to the listeners.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>The contracts and trade reports of the neighbours. They begin to come when a lighthouse stands.</summary>
public sealed class SocialContractsModel : ContextEventDispatcher, ISavedModel, IDisposable
{
    private static readonly Logger Log = Logger.Of<SocialContractsModel>();

    /// <summary>
    /// Create files each place under its DefId, while UpdateContract and ConfirmContract look it up
    /// by the uniqueId they get, so the two must agree.
    /// </summary>
    private readonly Dictionary<int, SocialContractorModel> _contractors = [];
    private readonly List<SocialContractRewardModel> _rewards = [];
    private readonly SavedList _contractRows = new("social_contract");
    private readonly SavedList _rewardRows = new("social_contract_reward");
    private readonly Alarm _regenerate;
    private readonly Alarm _activate;

    /// <summary>The place whose contract begins next.</summary>
    private SocialContractorModel? _nextContractor;

    /// <summary>Until the model has read or been sent anything, what is saved under its keys is not its to replace.</summary>
    private bool _inUse;

    public SocialContractsModel()
    {
        // The callbacks are instance methods, which field initialisers cannot refer to. The alarms
        // get their times only in SetTrigger.
        _regenerate = new Alarm(OnRegenerateTrigger);
        _activate = new Alarm(OnActivateTrigger);
    }

    /// <summary>When the server has new contracts.</summary>
    public int NextSocialContract { get; set; }

    /// <summary>When it is asked for them.</summary>
    public int RegenerateTime { get; private set; }

    /// <summary>When the next of the waiting contracts begins; 0 without one.</summary>
    public int ActivateTime => _nextContractor?.Activate ?? 0;

    public int RewardsCount => _rewards.Count;

    public void InitContractors(JsonView login)
    {
        _inUse = true;
        // Places are made before rows are read, so one without contracts exists too; UpdateOrder
        // then settles whether it is hidden.
        foreach (var definition in GameContext.Definitions.GetAll<SocialContractorDefinition>(ObjectType.SocialContractor))
            Create(definition).UpdateOrder();
        _contractRows.Read(login, row =>
        {
            var id = row.Int("inst_id");
            // A done contract is settled only if no voyage to it is left, since a returning ship
            // still looks it up by id. No events are sent while loading.
            if (AddContractor(row, dispatch: false)?.GetContractor(id) is { } contract)
                contract.IsSettled = contract.Done && !login.HasVoyageTo(ObjectType.SocialContractor, id);
            else
                _contractRows.Keep(row);
            return true;
        });
    }

    public void InitRewards(JsonView login)
    {
        if (login.Object("social_contract_reward") is { } rewards)
            AddRewards(rewards);
    }

    public void Write(Utf8JsonWriter json)
    {
        // Writing now would put empty lists in place of what is saved.
        if (!_inUse)
            return;
        using (_contractRows.Write(json))
        {
            foreach (var contractor in _contractors.Values)
                contractor.WriteContracts(json);
        }
        using (_rewardRows.Write(json))
        {
            foreach (var reward in _rewards)
                reward.Write(json);
        }
    }

    /// <summary>Each place has a time of its own for its next contract.</summary>
    public void UpdatePlaces(JsonView data)
    {
        foreach (var row in data.Array("item"))
        {
            // Rows for places that do not exist are passed over; none is created here.
            if (!_contractors.TryGetValue(row.Int("def_id"), out var contractor))
                continue;
            contractor.NextContract = row.Int("next_contract");
            Announce(SocialContractsModelEvent.ContractorUpdated, contractor);
        }
    }

    public void AddNextContractors(JsonView data)
    {
        foreach (var item in data.Array("item"))
            AddContractor(item);
    }

    /// <returns>The place that got the contract; null when the data do not know it.</returns>
    public SocialContractorModel? AddContractor(JsonView data, bool dispatch = true)
    {
        var defId = data.Int("def_id");
        // Has to be noted before the place is made below, as afterwards new and old places look
        // alike.
        var created = !_contractors.TryGetValue(defId, out var contractor);
        if (contractor is null)
        {
            if (GameContext.Definitions.GetDefinition<SocialContractorDefinition>(ObjectType.SocialContractor, defId, logMissingDefinition: false) is not { } definition)
            {
                Log.Warn("addContractor: SocialContractor defId {0} doesn't exist", defId);
                return null;
            }
            contractor = Create(definition);
        }
        _inUse = true;
        // Taken before the contract is added, because adding it runs UpdateOrder, which can change
        // both values.
        var (wasHidden, wasDone) = (contractor.IsHidden, contractor.Done);
        contractor.AddContractor(data);
        if (!dispatch)
            return contractor;
        // At most one event is sent, the first that fits: a hidden, done place that gets an open
        // contract is announced as unhidden, not as added. A place that already showed an open
        // contract sends none.
        if (created)
            Announce(SocialContractsModelEvent.ContractorCreated, contractor);
        else if (wasHidden && !contractor.IsHidden)
            Announce(SocialContractsModelEvent.ContractorUnhided, contractor);
        else if (wasDone && !contractor.Done)
            Announce(SocialContractsModelEvent.ContractorAdded, contractor);
        return contractor;
    }

    /// <summary>Sets the times at which the server is asked for contracts and at which the next one begins.</summary>
    public void SetTrigger(int minDelay = MapModel.RegenerateDelay)
    {
        // No method of this class calls SetTrigger, so callers have to do so after changing
        // NextSocialContract or the contracts.
        var now = GameContext.SynchronizedTime.Timestamp;
        // Looks at the shown contract of each place, which UpdateOrder has made the earliest open
        // one. Those that have begun are left out, and null means that none is waiting.
        _nextContractor = _contractors.Values.Where(contractor => !contractor.Done && contractor.Activate > now).MinBy(static contractor => contractor.Activate);
        RegenerateTime = NextSocialContract + MapModel.RegenerateGrace;
        // Keeps at least minDelay between now and the request: at 1000 with a delay of 60, a
        // RegenerateTime of 900 gives 1060, and one of 1200 stays 1200. RegenerateTime itself
        // keeps the earlier value.
        _regenerate.Set(Math.Max(now + minDelay, RegenerateTime));
        if (_nextContractor is not null)
            _activate.Set(ActivateTime);
    }

    /// <summary>The place that holds the contract of that id.</summary>
    public SocialContractorModel? GetContractor(int objectId) => _contractors.Values.FirstOrDefault(contractor => contractor.ContractorExist(objectId));

    /// <summary>
    /// A new list, so places may be added while the caller goes through it; the places in it are
    /// the live ones.
    /// </summary>
    public List<SocialContractorModel> GetContractors() => [.. _contractors.Values];

    /// <param name="contractId">The contract that the ship left for; the place may show another by now.</param>
    public void UpdateContract(int uniqueId, int value, int contractId = 0)
    {
        if (!_contractors.TryGetValue(uniqueId, out var contractor))
            return;
        // If a ship left for contract 7 and the place now shows 9, the load still goes to 7. Only
        // an unknown id credits the contract shown.
        if (contractor.GetContractor(contractId) is { } served)
            served.Progress += value;
        else
            contractor.UpdateProgress(value);
        Announce(SocialContractsModelEvent.ContractorUpdated, contractor);
    }

    public void ConfirmContract(int uniqueId)
    {
        if (!_contractors.TryGetValue(uniqueId, out var contractor))
            return;
        // Done must be set before UpdateOrder, which leaves an open contract only for one that
        // begins earlier. Afterwards the place may already show the next contract, so Done can be
        // false again.
        contractor.Done = true;
        contractor.UpdateOrder();
        // Hidden here means that no open contract is left and the place is not enabled.
        Announce(contractor.IsHidden ? SocialContractsModelEvent.ContractorHided : SocialContractsModelEvent.ContractorConfirmed, contractor);
    }

    /// <summary>
    /// Includes contracts that have yet to begin.
    /// </summary>
    public int CountUnconfirmed() => _contractors.Values.Sum(static contractor => contractor.CountUnconfirmed());

    public List<SocialContractRewardModel> GetRewards() => [.. _rewards];

    public void AddRewards(JsonView data, bool dispatchAdded = false)
    {
        _inUse = true;
        // ToList makes the reports once, so the list and the event share the same objects; a bare
        // Select would build new ones at each pass.
        var added = data.Array("item").Select(static item => new SocialContractRewardModel(item)).ToList();
        _rewards.AddRange(added);
        if (dispatchAdded)
            DispatchEvent(new SocialContractsModelEvent(SocialContractsModelEvent.RewardsAdded) { Rewards = added });
    }

    public void RemoveAllRewards()
    {
        _rewards.Clear();
        DispatchEvent(new SocialContractsModelEvent(SocialContractsModelEvent.AllRewardsRemoved));
    }

    public void ShowPathsForSailorsCount(int sailorsCount = int.MaxValue) => _contractors.Values.ShowPathsForSailorsCount(sailorsCount);

    public void ShowPathForLocation(int uniqueId, ObjectType? type) => _contractors.Values.ShowPathForLocation(uniqueId, type);

    public void Dispose()
    {
        _contractors.Values.DisposeAll();
        // The alarms are disposed along with the places, since their callbacks would still send
        // events from this model.
        _regenerate.Dispose();
        _activate.Dispose();
    }

    private SocialContractorModel Create(SocialContractorDefinition definition)
    {
        var contractor = new SocialContractorModel(definition);
        contractor.Init();
        // Assigning by key replaces a place with the same DefId, so AddContractor calls this only
        // when it has found none.
        return _contractors[definition.DefId] = contractor;
    }

    private void OnRegenerateTrigger() => DispatchEvent(new SocialContractsModelEvent(SocialContractsModelEvent.RegenerateTrigger));

    private void OnActivateTrigger()
    {
        // SetTrigger picks _nextContractor anew each time and may find none, so it is checked when
        // the alarm goes off.
        if (_nextContractor is null)
            Log.Warn("Social contractor is null, failed to activate.");
        else
            Announce(SocialContractsModelEvent.ActivateTrigger, _nextContractor);
    }

    private void Announce(EventType<SocialContractsModelEvent> change, SocialContractorModel contractor) =>
        DispatchEvent(new SocialContractsModelEvent(change) { Contractors = [contractor] });
}

/// <summary>
/// Says what has changed in the contracts or trade reports. Contractor changes and ActivateTrigger
/// carry one place in Contractors, and RewardsAdded carries just the new reports in Rewards;
/// AllRewardsRemoved and RegenerateTrigger leave both lists empty.
/// </summary>
public sealed class SocialContractsModelEvent(EventType<SocialContractsModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<SocialContractsModelEvent> RewardsAdded = new("SocialContractsModelEvent.TRADE_REPORT_ADDED");
    public static readonly EventType<SocialContractsModelEvent> AllRewardsRemoved = new("SocialContractsModelEvent.ALL_REPORTS_REMOVED");
    public static readonly EventType<SocialContractsModelEvent> ContractorUpdated = new("SocialContractsModelEvent.CONTRACTOR_UPDATED");
    public static readonly EventType<SocialContractsModelEvent> ContractorConfirmed = new("SocialContractsModelEvent.CONTRACTOR_CONFIRMED");
    public static readonly EventType<SocialContractsModelEvent> ContractorAdded = new("SocialContractsModelEvent.CONTRACTOR_ADDED");
    public static readonly EventType<SocialContractsModelEvent> ContractorHided = new("SocialContractsModelEvent.CONTRACTOR_HIDED");
    public static readonly EventType<SocialContractsModelEvent> ContractorUnhided = new("SocialContractsModelEvent.CONTRACTOR_UNHIDED");
    public static readonly EventType<SocialContractsModelEvent> ContractorCreated = new("SocialContractsModelEvent.CONTRACTOR_CREATED");
    public static readonly EventType<SocialContractsModelEvent> RegenerateTrigger = new("SocialContractsModelEvent.REGENERATE_TRIGGER");
    public static readonly EventType<SocialContractsModelEvent> ActivateTrigger = new("SocialContractsModelEvent.ACTIVATE_TRIGGER");

    public IReadOnlyList<SocialContractRewardModel> Rewards { get; init; } = [];

    public IReadOnlyList<SocialContractorModel> Contractors { get; init; } = [];
}
