namespace Ostrel.Game.Models;

/// <summary>The challenges, each in a slot of its kind. Whoever changes them announces it afterwards.</summary>
public sealed class ChallengesModel : ContextEventDispatcher, IDisposable
{
    private static readonly Comparison<IChallengeSlotData> SlotOrder = ChallengesUtils.SortSlotsByOrderId;

    private readonly List<IChallengeSlotData> _slotsArray = [];
    private readonly Dictionary<int, ChallengeData> _challenges = [];
    private readonly Dictionary<int, IChallengeSlotData> _slots = [];
    private readonly Dictionary<int, int> _activeSlotChallengeMap = [];
    private readonly HashSet<int> _changedSlotIds = [];
    private readonly List<ChallengeReward> _lateRewards = [];
    private IChallengesWatcher? _watcher;
    private IChallengesCheckRewardWatcher? _checkRewardWatcher;

    public bool FinishedTutorialChallenge { get; set; }

    public bool StartedTutorialChallenge { get; set; }

    /// <summary>Where the list of slots stood when its window closed.</summary>
    public int LastSlotsScrollPosition { get; set; }

    /// <summary>A slot holds a challenge that the player has not seen yet.</summary>
    public bool HasChangedSlots => _changedSlotIds.Count > 0;

    /// <summary>A challenge has ended with a reward that is not taken yet.</summary>
    public bool HasAnyLateReward => HasLateReward(ChallengeType.Personal) || HasLateReward(ChallengeType.Everyone);

    public ChallengeData? GetChallenge(int incrementedId) => _challenges.GetValueOrDefault(incrementedId);

    public void SetChallenge(int incrementedId, ChallengeData instance) => _challenges[incrementedId] = instance;

    public List<ChallengeData> GetChallengesWithSlot(int slotDefId) => [.. _challenges.Values.Where(challenge => challenge.SlotId == slotDefId)];

    public ChallengeData? GetActiveChallengeInSlot(int slotDefId) => GetChallenge(_activeSlotChallengeMap.GetValueOrDefault(slotDefId));

    public void SetActiveChallengeInSlot(int incrementedId, int slotDefId) => _activeSlotChallengeMap[slotDefId] = incrementedId;

    public void RemoveActiveChallengeFromSlot(int slotDefId) => _activeSlotChallengeMap.Remove(slotDefId);

    /// <summary>In the order in which they are shown. It is asked every second, so the next call fills the same list anew.</summary>
    public IReadOnlyList<IChallengeSlotData> GetActiveSlotsWithChallenges()
    {
        _slotsArray.Clear();
        foreach (var (slotId, _) in _activeSlotChallengeMap)
        {
            if (GetSlot(slotId) is { } slot)
                _slotsArray.Add(slot);
        }
        _slotsArray.Sort(SlotOrder);
        return _slotsArray;
    }

    public IChallengeSlotData? GetSlot(int id) => _slots.GetValueOrDefault(id);

    public IChallengeSlotData? GetSlotByType(ChallengeType type) => _slots.Values.FirstOrDefault(slot => slot.Type == type);

    public void SetSlot(int id, IChallengeSlotData instance) => _slots[id] = instance;

    public void SetSlotAsChanged(int slotId) => _changedSlotIds.Add(slotId);

    public bool HasChangedSlot(int slotDefId) => _changedSlotIds.Contains(slotDefId);

    public void ClearChangedSlots() => _changedSlotIds.Clear();

    public void SetWatcher(IChallengesWatcher watcher) => (_watcher = watcher).Watch(this);

    public void SetCheckRewardWatcher(IChallengesCheckRewardWatcher watcher) => _checkRewardWatcher = watcher;

    /// <summary>The result of a group challenge of this slot is still to come.</summary>
    public bool IsWatchingForEnded(int slotId) => _checkRewardWatcher!.IsWatchingForEnded(slotId);

    public void WatchForEnded(ChallengeData challenge) => _checkRewardWatcher!.WatchForEnded(challenge.IncrementedId, challenge.SlotId, challenge.EndTime);

    public void UnwatchForEnded(int incrementedId) => _checkRewardWatcher!.UnwatchForEnded(incrementedId);

    /// <summary>Taken ones stay listed, so the same reward sent again is not given again.</summary>
    public void AddLateReward(ChallengeReward reward)
    {
        if (!ContainsLateReward(reward))
            _lateRewards.Add(reward);
    }

    public bool HasLateReward(ChallengeType type) => GetLateRewards(type).Count > 0;

    public bool ContainsLateReward(ChallengeReward otherReward) => _lateRewards.Exists(otherReward.Equals);

    /// <summary>Those that are not taken yet.</summary>
    public List<ChallengeReward> GetLateRewards(ChallengeType type) => _lateRewards.FindAll(reward => !reward.Taken && reward.ForChallengeType == type);

    public void SetLateRewardTaken(ChallengeReward value) => _lateRewards.Find(value.Equals)?.Taken = true;

    public void DispatchUpdated() => DispatchEvent(new ChallengesModelEvent(ChallengesModelEvent.Updated));

    public void DispatchReplaced() => DispatchEvent(new ChallengesModelEvent(ChallengesModelEvent.Replaced));

    public void Dispose()
    {
        _challenges.Clear();
        _slots.Clear();
        _activeSlotChallengeMap.Clear();
        _lateRewards.Clear();
        _changedSlotIds.Clear();
        _watcher?.Unwatch();
        _checkRewardWatcher?.Dispose();
        (_watcher, _checkRewardWatcher) = (null, null);
    }
}

public sealed class ChallengesModelEvent(EventType<ChallengesModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<ChallengesModelEvent> Updated = new("CHALLENGES_MODEL_UPDATED");
    public static readonly EventType<ChallengesModelEvent> Replaced = new("CHALLENGES_MODEL_REPLACED");
}
