/*
 * Checks triggers, tickers, timeouts and the server time against a clock that moves only when a
 * test calls PassSeconds. One such call is one engine frame, however long, so a test controls both
 * the time that passes and the number of frames. The callbacks write into one list, which shows
 * how often and in what order they ran.
 */
namespace Ostrel.Game.Tests;

public sealed class SynchronizedTimeTests : GameTest
{
    private readonly List<string> _calls = [];

    [Fact]
    public void ADayOfTriggersFiresOnTime()
    {
        Time.AddTrigger(EveryMinute, 60, repeat: true);
        // An hour in a single frame fires the repeating trigger once, not sixty times; missed
        // rounds are not made up.
        PassSeconds(3600);
        Assert.Single(_calls);
        Time.AtMidnight(AtMidnight);

        // The clock starts at midnight and now shows 01:00. These 1379 minutes bring it to 23:59,
        // one minute short, so the next call must be the one that fires.
        for (var minute = 0; minute < 23 * 60 - 1; minute++)
            PassSeconds(60);
        Assert.DoesNotContain("midnight", _calls);
        PassSeconds(60);

        Assert.Equal(1 + 23 * 60, _calls.Count(call => call == "minute"));
        Assert.Single(_calls, "midnight");
        Assert.True(Time.HasTrigger(AtMidnight));
    }

    [Fact]
    public void ATriggerKeepsItsTimeUntilItIsRemoved()
    {
        Time.AddTrigger(EveryMinute, 10);
        // Adding a callback that already waits does not replace its time: it stays at 10 seconds,
        // so nothing fires after 5.
        Time.AddTrigger(EveryMinute, 1);
        PassSeconds(5);
        Assert.Empty(_calls);

        Time.RemoveTrigger(EveryMinute);
        Time.AddTrigger(EveryMinute, 1);
        PassSeconds(1);
        PassSeconds(60);
        Assert.Single(_calls);
    }

    [Fact]
    public void CallbacksMayChangeTheListsTheyAreCalledFrom()
    {
        Time.AddTrigger(ReplaceLater, 1);
        Time.AddTrigger(Later, 1);

        // Later is due in this frame too, but ReplaceLater runs first and registers it anew. Even
        // with a delay of 0 it waits for the following frame, while the NextFrame callback still
        // runs in this one.
        PassSeconds(1);
        Assert.Equal(["replace", "next frame"], _calls);
        PassSeconds(1);
        Assert.Equal(["replace", "next frame", "later"], _calls);
    }

    [Fact]
    public void ACallbackThatFailsKeepsNobodyWaiting()
    {
        Time.AddTicker(_ => throw new InvalidOperationException("ticker"));
        Time.AddTicker(Tick);
        SynchronizedTime.SetTimeout(() => throw new InvalidOperationException("timeout"), 0);
        SynchronizedTime.SetTimeout(Later, 0);

        PassSeconds(1);

        Assert.Equal(["tick 1000", "later"], _calls);
        Assert.Equal(["ticker", "timeout"], Errors.Select(error => error.Message));
        // The base class fails a test that leaves errors behind, so the two expected ones are
        // emptied here.
        Errors.Clear();
    }

    [Fact]
    public void TheServerSetsTheTimeUnlessItsAnswerWasSlow()
    {
        var now = Time.Timestamp;
        Time.UpdateTimestamp(now + 100, 2000);
        // An answer that took 2000 still counts, but one of 2000.5 is refused and the earlier time
        // stands.
        Time.UpdateTimestamp(now + 500, 2000.5);
        Assert.Equal(now + 100, Time.Timestamp);

        PassSeconds(1.5);
        // Timestamp drops the half second, while TimestampInMs keeps it.
        Assert.Equal(now + 101, Time.Timestamp);
        Assert.Equal((now + 101.5) * 1000, Time.TimestampInMs);
    }

    [Fact]
    public void AClockSetBackCostsOneFrame()
    {
        Time.AddTicker(Tick);
        Time.AddTrigger(Later, 1);
        // The frame in which the clock jumps back calls nobody. Time then counts on from the new
        // reading, so the trigger fires after 0.25 and 0.75 seconds and not an hour later.
        PassSeconds(-3600);
        Assert.Empty(_calls);
        PassSeconds(0.25);
        Assert.Equal(["tick 250"], _calls);
        PassSeconds(0.75);
        Assert.Equal(["tick 250", "later", "tick 750"], _calls);

        var now = Time.Timestamp;
        // Going forward by the lost hour and one second more raises the timestamp by only that
        // second.
        PassSeconds(3601);
        Assert.Equal(now + 1, Time.Timestamp);
    }

    [Fact]
    public void TimeoutsComeOnceAndIntervalsAgain()
    {
        SynchronizedTime.SetTimeout(Later, 500);
        var cleared = SynchronizedTime.SetTimeout(AtMidnight, 500);
        var interval = SynchronizedTime.SetInterval(EveryMinute, 400);
        SynchronizedTime.ClearTimeout(cleared);

        // Frames end at 400, 800, 1200 and 1600 ms. In the second, the timeout due at 500 comes
        // before the interval due at 800, which gives "minute", "later", "minute".
        for (var i = 0; i < 4; i++)
            PassSeconds(0.4);
        SynchronizedTime.ClearInterval(interval);
        PassSeconds(1);

        Assert.Equal(["minute", "later", "minute", "minute", "minute"], _calls);
    }

    [Fact]
    public void NothingWaitsAfterAStop()
    {
        Time.AddTrigger(Later, 1);
        Time.AddTicker(Tick);
        SynchronizedTime.SetTimeout(Later, 1);
        Time.Stop();
        Assert.False(Time.HasTrigger(Later));

        // A stop drops what was waiting but is not final: a trigger added afterwards works as
        // usual.
        Time.AddTrigger(EveryMinute, 1);
        PassSeconds(10);
        Assert.Equal(["minute"], _calls);
    }

    private void EveryMinute() => _calls.Add("minute");

    private void Later() => _calls.Add("later");

    private void Tick(double elapsed) => _calls.Add($"tick {elapsed}");

    private void AtMidnight()
    {
        _calls.Add("midnight");
        Time.AtMidnight(AtMidnight);
    }

    private void ReplaceLater()
    {
        _calls.Add("replace");
        Time.RemoveTrigger(Later);
        Time.AddTrigger(Later, 0);
        SynchronizedTime.NextFrame(() => _calls.Add("next frame"));
    }
}
