/*
 * Measures the clock and the signals, the two parts that work in each frame. For the clock it
 * counts the bytes of an engine update while 5,000 triggers and 200 tickers wait, with a time
 * source moved by hand. For signals it times a dispatch to 100 listeners against a plain loop over
 * the same delegates, and counts the bytes of a dispatch.
 */
namespace Ostrel.Benchmarks;

/// <summary>What happens in every frame: the clock with all that waits for it, and signals.</summary>
internal static class CoreBenchmarks
{
    private const int Triggers = 5000;
    private const int Tickers = 200;
    private const int ListenersOfEachClass = 10;

    public static void Run()
    {
        Figure.Report("clock: bytes in a frame of 5,000 triggers", CountClockBytes(), 0);
        TimeSignal();
    }

    private static double CountClockBytes()
    {
        var clock = new SteppingClock();
        // The device is static, so it is put back to the system's clock at the end; otherwise
        // later code would run on a clock that stands still.
        SynchronizedTime.Device = clock;
        var engine = Engine.Instance;
        engine.Initialise(new HeadlessWindow(1920, 1080), new RecordingDevice());
        var time = SynchronizedTime.GetInstance().Init(new GameStage(engine));
        var waiting = new Waiting[Triggers];
        for (var i = 0; i < Triggers; i++)
        {
            waiting[i] = new Waiting();
            // The intervals run from 1 to 60, with 83 or 84 triggers on each, so that they do not
            // all fall due together.
            time.AddTrigger(waiting[i].OnTrigger, i % 60 + 1, repeat: true);
            if (i < Tickers)
                time.AddTicker(waiting[i].OnTick);
        }
        var allocated = Figure.Bytes(() =>
        {
            // Clock and engine move by the same 16 ms, so that one call stands for one frame.
            clock.Now += TimeSpan.FromMilliseconds(16);
            engine.Update(16);
        });
        time.Stop();
        Engine.Reset();
        SynchronizedTime.Device = TimeProvider.System;
        return allocated;
    }

    private static void TimeSignal()
    {
        var listeners = new List<Action<int>>();
        for (var i = 0; i < ListenersOfEachClass; i++)
        {
            // Each round adds one listener of each class, so that no two neighbours in the list
            // call the same method.
            listeners.AddRange(
            [
                new L0().On, new L1().On, new L2().On, new L3().On, new L4().On,
                new L5().On, new L6().On, new L7().On, new L8().On, new L9().On,
            ]);
        }
        var signal = new UISignal1<int>();
        foreach (var listener in listeners)
            signal.Add(listener);
        // The same delegates in the same order, so that the two loops differ only in how they
        // reach the listeners.
        var bare = listeners.ToArray();

        var ours = Figure.Fastest(() => signal.Dispatch(1));
        var limit = Figure.Fastest(() =>
        {
            foreach (var listener in bare)
                listener(1);
        });
        Figure.Report("signal: ns for 100 listeners, limit twice the bare loop", ours, 2 * limit);

        Figure.Report("signal: bytes in a dispatch", Figure.Bytes(() => signal.Dispatch(1)), 0);
    }

    private sealed class SteppingClock : TimeProvider
    {
        /// <summary>
        /// Stands still until it is set, so the measured frames do not depend on how fast the
        /// machine is.
        /// </summary>
        public DateTimeOffset Now { get; set; } = DateTimeOffset.UnixEpoch.AddYears(56);

        public override DateTimeOffset GetUtcNow() => Now;
    }

    private sealed class Waiting
    {
        private double _sum;

        public void OnTrigger() => _sum++;

        public void OnTick(double elapsed) => _sum += elapsed;
    }

    private abstract class Listener
    {
        protected int Sum { get; set; }
    }

    private sealed class L0 : Listener { public void On(int value) => Sum += value; }
    private sealed class L1 : Listener { public void On(int value) => Sum -= value; }
    private sealed class L2 : Listener { public void On(int value) => Sum ^= value; }
    private sealed class L3 : Listener { public void On(int value) => Sum |= value; }
    private sealed class L4 : Listener { public void On(int value) => Sum += value + 1; }
    private sealed class L5 : Listener { public void On(int value) => Sum -= value + 1; }
    private sealed class L6 : Listener { public void On(int value) => Sum ^= value + 1; }
    private sealed class L7 : Listener { public void On(int value) => Sum |= value + 1; }
    private sealed class L8 : Listener { public void On(int value) => Sum += value + 2; }
    private sealed class L9 : Listener { public void On(int value) => Sum -= value + 2; }
}
