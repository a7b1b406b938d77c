using System.Diagnostics;
using System.Drawing;

namespace Ostrel.Game.Tests;

/// <summary>
/// For tests that touch what is static in the game: locator, clock, random numbers, log. They run one after the other,
/// each with a fresh locator that holds the stage of a window in memory and the clock, which moves only by <see cref="Pass"/>.
/// </summary>
[Collection(nameof(GameTest))]
public abstract class GameTest : IDisposable
{
    private readonly RecordingLog _log = new();
    private int _workBegun;
    private int _workEnded;

    protected GameTest()
    {
        Engine.Reset();
        Workers.HoldBack = CountWork;
        Engine.Instance.OnError.Add(Errors.Add);
        Engine.Instance.Initialise(Window, Graphics);
        Stage = new GameStage(Engine.Instance);
        Logger.Install(_log);
        SynchronizedTime.Device = Clock;
        SynchronizedTime.StartTime = SynchronizedTime.LocalTime;
        PseudoRandom.Seed = 1;
        ProgramMemory.Forget();
        Time = SynchronizedTime.GetInstance().Init(Stage);
        Time.UpdateTimestamp((int)Clock.Now.ToUnixTimeSeconds());
        GameContext.SetValue(Stage);
        GameContext.SetValue(Time);
    }

    protected ManualClock Clock { get; } = new(new DateTimeOffset(2026, 6, 1, 0, 0, 0, TimeSpan.Zero));

    protected HeadlessWindow Window { get; } = new(1920, 1080);

    protected RecordingDevice Graphics { get; } = new();

    protected GameStage Stage { get; }

    protected SynchronizedTime Time { get; }

    protected IReadOnlyList<LogEntry> Logged => _log.Entries;

    /// <summary>What left a callback; a test that expects errors empties it.</summary>
    protected List<Exception> Errors { get; } = [];

    public virtual void Dispose()
    {
        GameContext.Dispose();
        Time.Stop();
        Logger.Install();
        Workers.HoldBack = null;
        SynchronizedTime.Device = TimeProvider.System;
        Assert.Empty(Errors);
    }

    /// <summary>Lets that much time go by in one frame.</summary>
    protected void Pass(TimeSpan time)
    {
        Clock.Now += time;
        Engine.Instance.Update(time.TotalMilliseconds);
    }

    protected void PassSeconds(double seconds) => Pass(TimeSpan.FromSeconds(seconds));

    protected static void Resize(int width, int height)
    {
        Engine.Instance.Context.Resize(new Size(width, height));
        Engine.Instance.Update(0);
    }

    /// <summary>Runs what answers bring to the main thread until the condition holds.</summary>
    protected static void PumpUntil(Func<bool> condition)
    {
        var patience = Stopwatch.StartNew();
        while (!condition())
        {
            Assert.True(patience.Elapsed < TimeSpan.FromSeconds(60), "This never came.");
            Engine.Instance.MainThread.Pump(error => throw error);
            Thread.Sleep(1);
        }
    }

    /// <summary>
    /// Waits, while the clock stands, until the game has the result of all that it began beside the main thread. Time that passes
    /// only after this brings the same on any machine.
    /// </summary>
    /// <param name="server">What this one leaves unanswered is not waited for.</param>
    protected void Settle(LoopbackServer? server = null) => PumpUntil(() =>
    {
        var begun = Volatile.Read(ref _workBegun);
        var isQuiet = begun - Volatile.Read(ref _workEnded) <= (server?.Unanswered ?? 0);
        Engine.Instance.MainThread.Pump(error => throw error);
        return isQuiet && begun == Volatile.Read(ref _workBegun);
    });

    private void CountWork(Task work, Action handOver)
    {
        Interlocked.Increment(ref _workBegun);
        work.ContinueWith(
            _ =>
            {
                handOver();
                Interlocked.Increment(ref _workEnded);
            },
            TaskScheduler.Default);
    }

    private sealed class RecordingLog : ILogTarget
    {
        public List<LogEntry> Entries { get; } = [];

        public void Log(LogEntry entry) => Entries.Add(entry);
    }
}

[CollectionDefinition(nameof(GameTest), DisableParallelization = true)]
public sealed class GameTestCollection;
