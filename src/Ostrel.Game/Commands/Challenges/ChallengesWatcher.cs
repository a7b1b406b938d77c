namespace Ostrel.Game.Commands;

/// <summary>Looks once a second for challenges that have ended, gives their slots the next ones, and asks the server for more.</summary>
public sealed class ChallengesWatcher : IChallengesWatcher
{
    /// <summary>Ticks to leave out after the start, and after the server was asked.</summary>
    private const int InitialCooldown = 15, RefreshCooldown = 15;

    private static readonly Logger Log = Logger.Of<ChallengesWatcher>();

    private readonly List<ChallengeData> _ended = [];
    private ChallengesModel? _challenges;
    private int _refreshCooldown;

    /// <summary>It may be the one that has ended, when the slot has no other.</summary>
    public static ChallengeData SelectNewChallengeForSlot(int slotDefId, ChallengesModel model, int playerLevel, int now)
    {
        var candidates = model.GetChallengesWithSlot(slotDefId);
        candidates.Sort(ChallengesUtils.SortChallengesByStartTime);
        return candidates.Aggregate((taken, next) => ChallengesUtils.CanReplaceAWithB(taken, next, model, playerLevel, now) ? next : taken);
    }

    public void Watch(ChallengesModel model)
    {
        (_challenges, _refreshCooldown) = (model, InitialCooldown);
        SynchronizedTime.GetInstance().AddTrigger(Tick, 1, repeat: true);
    }

    public void Unwatch()
    {
        SynchronizedTime.GetInstance().RemoveTrigger(Tick);
        _challenges = null;
    }

    private static void Replace(ChallengeData ended, ChallengesModel model, int now)
    {
        var next = SelectNewChallengeForSlot(ended.SlotId, model, GameContext.PlayerModel.Level, now);
        Log.Debug("Replacing active slot challenge in watcher {0} with {1}", ended.IncrementedId, next.IncrementedId);
        model.SetActiveChallengeInSlot(next.IncrementedId, ended.SlotId);
        if (next.ShouldSetAsChanged)
            model.SetSlotAsChanged(ended.SlotId);
        model.DispatchUpdated();
        model.DispatchReplaced();
    }

    private void Tick()
    {
        if (_refreshCooldown > 0)
        {
            _refreshCooldown--;
            return;
        }
        var (model, now) = (_challenges!, GameContext.SynchronizedTime.Timestamp);
        if (!LeaderBoardModelUtils.IsLeaderBoardEnabled(now))
            model.RemoveActiveChallengeFromSlot(LeaderboardChallengeData.ReservedId);

        // All are found first: whoever hears of a replacement fills the list of slots anew.
        _ended.Clear();
        var slots = model.GetActiveSlotsWithChallenges();
        for (var i = 0; i < slots.Count; i++)
        {
            if (model.GetActiveChallengeInSlot(slots[i].DefId) is { Type: not ChallengeType.Leaderboard } active && active.IsInPast(now))
                _ended.Add(active);
        }
        if (_ended.Count == 0)
            return;
        foreach (var ended in _ended)
            Replace(ended, model, now);
        _refreshCooldown = RefreshCooldown;
        new ChallengesSendRefreshCommand().Execute();
    }
}
