/*
 * Keeps one alarm each for unlocking, ending and unhiding, set to the earliest such time among the
 * places in Locations that it still concerns. The constructor arms none of them, so a subclass
 * calls UpdateTriggers once its places exist, and again when they or their flags change. When an
 * alarm rings, its handler gathers the places that are due, hands them to the subclass and arms
 * the alarm for the next.
 */
namespace Ostrel.Game.Models;

/// <summary>Unlocks, hides and shows the places of one collection when the times of their records come.</summary>
public abstract class LocationTimers<TLocation> : IDisposable
    where TLocation : MapLocationModel
{
    private readonly Alarm _unlock;
    private readonly Alarm _end;
    private readonly Alarm _unhide;

    protected LocationTimers()
    {
        _unlock = new Alarm(OnUnlockTime);
        _end = new Alarm(OnEndTime);
        _unhide = new Alarm(OnUnhideTime);
    }

    protected EventMap Listeners { get; } = new();

    protected abstract IEnumerable<TLocation> Locations { get; }

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    public void Dispose()
    {
        Listeners.Clear();
        _end.Dispose();
        _unlock.Dispose();
        _unhide.Dispose();
    }

    protected void UpdateTriggers(ContextEvent? change = null)
    {
        SetTriggerUnlock();
        SetTriggerEndTime();
        SetTriggerUnhide();
    }

    /// <summary>Whether its end time would change anything.</summary>
    protected virtual bool CanEnd(TLocation location) => !location.IsHidden;

    protected abstract void Unlocked(List<TLocation> locations);

    protected abstract void Hide(List<TLocation> locations);

    protected abstract void Unhide(List<TLocation> locations);

    /// <summary>An alarm that is about to ring stays: what it rings for is no longer ahead, and would not be found again.</summary>
    private static void Arm(Alarm alarm, IEnumerable<int> times)
    {
        // If Time is null the comparison is false, so an alarm that is not set gets armed too.
        if (!(alarm.Time <= Now))
            alarm.SetToFirstOf(times.Select(static time => (int?)time));
    }

    private void SetTriggerUnlock() => Arm(_unlock, Locations.Where(static place => place.IsLocked).Select(static place => place.UnlockTime));

    private void SetTriggerEndTime() =>
        Arm(_end, Locations.Where(place => CanEnd(place) && Now < place.EndTime).Select(static place => place.EndTime));

    private void SetTriggerUnhide() =>
        Arm(_unhide, Locations.Where(static place => place.IsHidden && Now < place.UnhideTime).Select(static place => place.UnhideTime));

    private void OnUnlockTime()
    {
        var due = Locations.Where(static place => place.IsLocked && Now >= place.UnlockTime).ToList();
        // The flag falls before the subclass is told and before the alarm is armed again, which
        // would otherwise find the same places. Hide and Unhide leave IsHidden to the subclass.
        foreach (var place in due)
            place.IsLocked = false;
        if (due.Count > 0)
            Unlocked(due);
        SetTriggerUnlock();
    }

    private void OnEndTime()
    {
        if (Locations.Where(place => CanEnd(place) && place.HasEnded(Now)).ToList() is { Count: > 0 } due)
            Hide(due);
        SetTriggerEndTime();
    }

    private void OnUnhideTime()
    {
        // A place without an unhide time is hidden for some other reason and is left alone. One
        // whose event is not active stays hidden, and this alarm does not return for it, as its
        // time is past.
        var due = Locations.Where(static place => place.IsHidden && place.UnhideTime > 0 && !place.IsOutOfTime(Now) && !place.WaitsForEvent()).ToList();
        if (due.Count > 0)
            Unhide(due);
        SetTriggerUnhide();
    }
}
