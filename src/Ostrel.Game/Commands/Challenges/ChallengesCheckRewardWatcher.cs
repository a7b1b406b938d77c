/*
 * Keeps a list of challenges to ask about and one alarm, set to the earliest check time that is
 * still ahead. WatchForEnded and UnwatchForEnded change the list and then set the alarm anew. When
 * it goes off, CheckForEnded runs a ChallengeCheckEndedCommand for each entry that is due and
 * gives it a new time, so an entry is asked about repeatedly until it is unwatched or the watcher
 * is disposed.
 */
namespace Ostrel.Game.Commands;

/// <summary>Asks for the result of a group challenge after its end, again and again, at times of chance: not all players at once.</summary>
public sealed class ChallengesCheckRewardWatcher : IChallengesCheckRewardWatcher
{
    private const int ShortestDelay = 5;
    private const int DefaultInterval = 300;

    private static readonly Logger Log = Logger.Of<ChallengesCheckRewardWatcher>();

    private readonly List<WatchForEndedData> _watchForEndedChallenges = [];
    private readonly Alarm _nextCheck;

    public ChallengesCheckRewardWatcher() => _nextCheck = new Alarm(CheckForEnded);

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    public void WatchForEnded(int incrementedId, int slotId, int endTime)
    {
        // A second call for the same id keeps the first check time, so repeated updates from the
        // server do not push the check back.
        if (_watchForEndedChallenges.Exists(watched => watched.ChallengeIncrementedId == incrementedId))
            return;
        var time = endTime + RandomDelay();
        // The end may lie far back, as after a login. With end 1000, delay 40 and Now 5000, the
        // time 1040 has passed, so a new delay is counted from Now.
        if (time <= Now)
            time = Now + RandomDelay();
        _watchForEndedChallenges.Add(new WatchForEndedData(incrementedId, slotId) { NextCheckTime = time });
        Log.Debug("WATCHER: watchForEnded new {0}, nextCheckTime set to {1}", incrementedId, time);
        RecalculateTrigger();
    }

    public void UnwatchForEnded(int incrementedId)
    {
        if (_watchForEndedChallenges.RemoveAll(watched => watched.ChallengeIncrementedId == incrementedId) == 0)
            return;
        Log.Debug("WATCHER: unwatchForEnded of {0}", incrementedId);
        RecalculateTrigger();
    }

    public bool IsWatchingForEnded(int slotDefId) => _watchForEndedChallenges.Exists(watched => watched.SlotId == slotDefId);

    public void Dispose()
    {
        _nextCheck.Dispose();
        _watchForEndedChallenges.Clear();
    }

    /// <summary>
    /// With the default interval of 300 the product lies from 0 to just under 295, so the delay is
    /// a whole number from 5 to 300 seconds.
    /// </summary>
    private static int RandomDelay()
    {
        var interval = ChallengesUtils.Settings?.GetInt(SettingsDefinition.ChallengesCheckEndedTaskInterval, DefaultInterval) ?? DefaultInterval;
        return ShortestDelay + (int)Math.Ceiling(Random.Shared.NextDouble() * (interval - ShortestDelay));
    }

    private void CheckForEnded()
    {
        Log.Debug("WATCHER: Running check for ended");
        foreach (var watched in _watchForEndedChallenges.Where(static watched => watched.NextCheckTime <= Now))
        {
            new ChallengeCheckEndedCommand(watched.ChallengeIncrementedId).Execute();
            // Without a new time the entry would be left out by RecalculateTrigger, which takes
            // only times after Now, and would not be asked about again by itself.
            watched.NextCheckTime = Now + RandomDelay();
        }
        RecalculateTrigger();
    }

    private void RecalculateTrigger()
    {
        _nextCheck.SetToFirstOf(_watchForEndedChallenges.Select(static watched => (int?)watched.NextCheckTime).Where(static time => time > Now));
        if (_nextCheck.Time is { } next)
            Log.Debug("WATCHER: Next delay for check ended is {0}", next - Now);
        else
            Log.Debug("WATCHER: No minPositiveDelay found!");
    }

    private sealed record WatchForEndedData(int ChallengeIncrementedId, int SlotId)
    {
        public int NextCheckTime { get; set; }
    }
}
