using System.Diagnostics;

namespace Ostrel.Benchmarks;

/// <summary>How all figures are taken and printed.</summary>
internal static class Figure
{
    /// <summary>The exit code of a process that has taken all its figures, of which at least one is above its limit.</summary>
    public const int Missed = 1;

    /// <summary>A line of name, figure, limit and ratio. A limit of 0 is met or not: 0 or 99.</summary>
    public static void Report(string name, double ours, double limit)
    {
        var ratio = limit == 0 ? ours == 0 ? 0 : 99 : ours / limit;
        Console.WriteLine($"{name}\t{ours:0.###}\t{limit:0.###}\t{ratio:0.##}{(ours <= limit ? "" : "\tMISSED")}");
        if (ours > limit)
            Environment.ExitCode = Missed;
    }

    /// <summary>Milliseconds of one call, for what happens once.</summary>
    public static double Time(Action action)
    {
        var start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>Nanoseconds of one call, the best of many rounds: other work on the machine only ever adds.</summary>
    public static double Fastest(Action action, int calls = 2000, int rounds = 200)
    {
        var best = double.MaxValue;
        for (var round = 0; round < rounds; round++)
        {
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < calls; i++)
                action();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalNanoseconds / calls);
        }
        return best;
    }

    /// <summary>Like <see cref="Fastest"/> for two actions by turns, so that both meet the same machine.</summary>
    public static (double First, double Second) FastestOfTwo(Action first, Action second, int calls = 10, int rounds = 200)
    {
        var best = (First: double.MaxValue, Second: double.MaxValue);
        for (var round = 0; round < rounds; round++)
            best = (Math.Min(best.First, Fastest(first, calls, 1)), Math.Min(best.Second, Fastest(second, calls, 1)));
        return best;
    }

    /// <summary>Bytes of one call, after the code has settled.</summary>
    public static double Bytes(Action action)
    {
        const int Calls = 1000;
        for (var i = 0; i < Calls; i++)
            action();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Calls; i++)
            action();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Calls;
    }
}
