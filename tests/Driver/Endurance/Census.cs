using System.Reflection;
using Ostrel.Game.Scenes;

namespace Ostrel.Tests;

/// <summary>What a running game holds at one moment. It is counted from outside, so the game needs no counters for it.</summary>
public sealed class Census
{
    private const double Megabyte = 1 << 20;
    private const int LongestWay = 8;

    /// <summary>Less is not worth a line, and the lines of all censuses would count as memory of the game.</summary>
    private const int FewBytes = 1024;

    private static readonly FieldInfo Texture = typeof(GNativeImage).GetField("_gpuTexture", BindingFlags.NonPublic | BindingFlags.Instance)!;

    private Census()
    {
    }

    /// <summary>Megabytes of all living objects, also those of the runtime and of the census.</summary>
    public double Memory { get; private set; }

    /// <summary>Megabytes that are read from the game's files when they are first needed, and stay as long as there is room: pictures, models and layouts.</summary>
    public double Content { get; private set; }

    /// <summary>Megabytes of all else that game and server hold.</summary>
    public double Session { get; private set; }

    /// <summary>Megabytes of the runtime, the test and what only another thread holds.</summary>
    public double Others => Memory - Content - Session;

    /// <summary>Megabytes.</summary>
    public double Process { get; private init; }

    /// <summary>Of events, signals and assets, by the class of the thing that they listen to.</summary>
    public Dictionary<Type, int> ListenersOf { get; } = [];

    /// <summary>With tickers, timeouts and tweens, by the class of the thing that has started them.</summary>
    public Dictionary<Type, int> TriggersOf { get; } = [];

    /// <summary>Without those of ships, of which the player buys more and more.</summary>
    public int Listeners => CountBesidesShips(ListenersOf);

    /// <inheritdoc cref="Listeners"/>
    public int Triggers => CountBesidesShips(TriggersOf);

    public int Ships { get; private init; }

    public double ListenersOfAShip => (double)ListenersOf.GetValueOrDefault(typeof(ShipModel)) / Ships;

    /// <summary>Null where a real device draws, which does not count them.</summary>
    public int? Textures { get; private init; }

    /// <summary>Megabytes on the graphics card, without the smaller copies for the distance.</summary>
    public double TextureMemory { get; private set; }

    /// <summary>Textures that were made and not freed, though no picture has them any more.</summary>
    public int LostTextures { get; private set; }

    /// <summary>For each field, how many bytes hang on it directly, and a way to it.</summary>
    public Dictionary<FieldInfo, (long Bytes, string? Way)> Fields { get; } = [];

    /// <param name="withWays">Their texts take megabytes, which every later census would count.</param>
    public static Census Of(GamePlayer player, bool withWays)
    {
        var census = new Census
        {
            Process = Environment.WorkingSet / Megabyte,
            Textures = (player.Graphics as RecordingDevice)?.LiveTextures,
            Ships = GameContext.VesselsModel.Ships.Count,
        };
        census.Count(player, withWays);
        // The walk was larger than the game. What the runtime remembers of it is in the first census as in the last.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        census.Memory = GC.GetTotalMemory(forceFullCollection: true) / Megabyte;
        return census;
    }

    public override string ToString() =>
        $"{Session:0.0} MB of the session, {Content:0.0} of content, {Others:0.0} of others; {Listeners} listeners, {Triggers} triggers, {Ships} ships; {Textures} textures of {TextureMemory:0} MB; process {Process:0} MB";

    private static int CountBesidesShips(Dictionary<Type, int> counts) =>
        counts.Sum(static held => held.Key == typeof(ShipModel) || held.Key == typeof(ShipView) ? 0 : held.Value);

    /// <summary>Neither a part of the engine nor of the runtime.</summary>
    private static bool IsOwner(Type type) => !type.IsArray && !type.IsNested && type.Namespace?.StartsWith("Ostrel", StringComparison.Ordinal) == true;

    private static bool IsContent(object thing) => thing is GNativeImage or G3DModel or ViewDescriptor or BaseDescriptor;

    private void Count(GamePlayer player, bool withWays)
    {
        var heap = new HeapWalk(player.Game, player.Server!);
        Content = heap.Objects.Where(thing => heap.HoldersOf(thing).Any(IsContent)).Sum(heap.SizeOf) / Megabyte;
        Session = heap.Objects.Sum(heap.SizeOf) / Megabyte - Content;
        var pictures = heap.Objects.OfType<GNativeImage>().Where(static picture => Texture.GetValue(picture) is not null).ToList();
        LostTextures = Textures - pictures.Count ?? 0;
        TextureMemory = pictures.Sum(static picture => 4.0 * picture.Width * picture.Height) / Megabyte;
        foreach (var things in heap.Objects.GroupBy(thing => heap.WayTo(thing).FirstOrDefault()).Where(static things => things.Key is not null))
        {
            var way = heap.WayTo(things.Last()).Take(LongestWay).Select(static field => $"{field.DeclaringType!.Name}.{field.Name}");
            if (things.Sum(heap.SizeOf) is >= FewBytes and var bytes)
                Fields[things.Key!] = (bytes, withWays ? string.Join(" < ", way) : null);
        }
        foreach (var things in heap.Objects.GroupBy(static thing => thing.GetType()))
        {
            var type = things.Key;
            if (type.IsAssignableTo(typeof(IUISignal)) && type.BaseType!.GetField("_count", BindingFlags.NonPublic | BindingFlags.Instance) is { } listeners)
                Add(ListenersOf, things, signal => (int)listeners.GetValue(signal)!);
            else if (type.DeclaringType == typeof(ContextEventDispatcher) && type.Name == "Registration")
                // Those of an asset are the storage's own, which keeps it: whoever needs it is an observer.
                Add(ListenersOf, things.Where(thing => OwnerOf(thing) is not AssetHandle), static _ => 1);
            else if (type.DeclaringType == typeof(AssetHandle) && type.Name == "Observer")
                Add(ListenersOf, things, static _ => 1);
            else if (type.BaseType?.DeclaringType == typeof(SynchronizedTime))
                Add(TriggersOf, things, static _ => 1);
            else if (type == typeof(GTweenSequence))
                Add(TriggersOf, things.Where(static tween => ((GTweenSequence)tween).IsRunning), static _ => 1);
        }

        object? OwnerOf(object thing) => heap.HoldersOf(thing).FirstOrDefault(static holder => IsOwner(holder.GetType()));

        void Add(Dictionary<Type, int> counts, IEnumerable<object> things, Func<object, int> count)
        {
            foreach (var thing in things)
            {
                var owner = (OwnerOf(thing) ?? thing).GetType();
                counts[owner] = counts.GetValueOrDefault(owner) + count(thing);
            }
        }
    }
}
