using System.Reflection;
using Devari2D;
using Ostrel.Game.Foundation;

namespace Ostrel.Tests;

/// <summary>What a running game holds at one moment. It is counted from outside, so the game needs no counters for it.</summary>
public sealed class Census
{
    private const int Megabyte = 1 << 20;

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

    /// <summary>For each class, how many there are, of arrays and texts how long they are together, and what holds one of them.</summary>
    public Dictionary<Type, (int Count, string Way)> Classes { get; } = [];

    public static Census Of(GamePlayer player)
    {
        var census = new Census
        {
            Process = Environment.WorkingSet / (double)Megabyte,
            Memory = GC.GetTotalMemory(forceFullCollection: true) / (double)Megabyte,
            Textures = ((RecordingDevice)player.Graphics).LiveTextures,
        };
        census.Count(new HeapWalk(player.Game, player.Server!));
        // The walk is larger than the game.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        return census;
    }

    public override string ToString() =>
        $"{Memory:0.0} MB of objects, {Listeners} listeners, {Triggers} triggers, {Textures} textures, process {Process:0} MB";

    private static int SizeOf(object thing) => (thing as Array)?.Length ?? (thing as string)?.Length ?? 1;

    private void Count(HeapWalk heap)
    {
        foreach (var things in heap.Objects.GroupBy(static thing => thing.GetType()))
        {
            var (type, count) = (things.Key, things.Count());
            Classes[type] = (things.Sum(SizeOf), heap.WayTo(things.Reverse().MaxBy(SizeOf)!));
            if (type.IsAssignableTo(typeof(IUISignal)) && type.BaseType!.GetField("_count", BindingFlags.NonPublic | BindingFlags.Instance) is { } listeners)
                Listeners += things.Sum(signal => (int)listeners.GetValue(signal)!);
            else if (type.DeclaringType == typeof(ContextEventDispatcher) && type.Name == "Registration" || type.Name == "Observer")
                Listeners += count;
            else if (type.BaseType?.DeclaringType == typeof(SynchronizedTime) || type == typeof(GTweenSequence))
                Triggers += count;
        }
    }
}
