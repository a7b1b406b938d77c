using System.Reflection;
using Devari2D;
using Ostrel.Game.Foundation;

namespace Ostrel.Tests;

/// <summary>What a running game holds at one moment. It is counted from outside, so the game needs no counters for it.</summary>
public sealed class Census
{
    private const int Megabyte = 1 << 20;
    private const int LongestWay = 8;

    private Census()
    {
    }

    /// <summary>Megabytes of living objects, the server's among them.</summary>
    public double Memory { get; private init; }

    /// <summary>Megabytes.</summary>
    public double Process { get; private init; }

    /// <summary>Of events, signals and assets.</summary>
    public int Listeners { get; private set; }

    /// <summary>With tickers, timeouts and tweens.</summary>
    public int Triggers { get; private set; }

    public int Textures { get; private init; }

    /// <summary>For each field, how much hangs on it directly, and a way to it. An array or a text counts by its length.</summary>
    public Dictionary<FieldInfo, (int Amount, string? Way)> Fields { get; } = [];

    /// <param name="withWays">Their texts take megabytes, which every later census would count.</param>
    public static Census Of(GamePlayer player, bool withWays)
    {
        var census = new Census
        {
            Process = Environment.WorkingSet / (double)Megabyte,
            Memory = GC.GetTotalMemory(forceFullCollection: true) / (double)Megabyte,
            Textures = ((RecordingDevice)player.Graphics).LiveTextures,
        };
        census.Count(new HeapWalk(player.Game, player.Server!), withWays);
        // The walk is larger than the game.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        return census;
    }

    public override string ToString() =>
        $"{Memory:0.0} MB of objects, {Listeners} listeners, {Triggers} triggers, {Textures} textures, process {Process:0} MB";

    private static int SizeOf(object thing) => (thing as Array)?.Length ?? (thing as string)?.Length ?? 1;

    private void Count(HeapWalk heap, bool withWays)
    {
        foreach (var things in heap.Objects.GroupBy(thing => heap.WayTo(thing).FirstOrDefault()).Where(static things => things.Key is not null))
        {
            var way = heap.WayTo(things.Last()).Take(LongestWay).Select(static field => $"{field.DeclaringType!.Name}.{field.Name}");
            Fields[things.Key!] = (things.Sum(SizeOf), withWays ? string.Join(" < ", way) : null);
        }
        foreach (var things in heap.Objects.GroupBy(static thing => thing.GetType()))
        {
            var (type, count) = (things.Key, things.Count());
            if (type.IsAssignableTo(typeof(IUISignal)) && type.BaseType!.GetField("_count", BindingFlags.NonPublic | BindingFlags.Instance) is { } listeners)
                Listeners += things.Sum(signal => (int)listeners.GetValue(signal)!);
            else if (type.DeclaringType == typeof(ContextEventDispatcher) && type.Name == "Registration" || type.Name == "Observer")
                Listeners += count;
            else if (type.BaseType?.DeclaringType == typeof(SynchronizedTime) || type == typeof(GTweenSequence))
                Triggers += count;
        }
    }
}
