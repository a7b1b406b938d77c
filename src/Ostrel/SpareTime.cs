using System.Diagnostics;
using Ostrel.Game.Foundation;
using Ostrel.UI;

namespace Ostrel;

/// <summary>
/// Uses the time that quiet frames leave, so that the frame that opens a window has less to do: every layout is read and built
/// once before it is shown, and garbage is collected while nothing moves.
/// </summary>
public sealed class SpareTime
{
    private const double MostInMs = 3;
    private const long MostBytesOfAQuietFrame = 64 << 10;

    /// <summary>With a small processor cache the runtime collects after four megabytes, and a large window makes two.</summary>
    private const long BytesWorthCollecting = 1 << 20;

    private readonly Queue<string> _unseenLayouts = [];
    private UIFactory? _factory;
    private int _collections;
    private long _bytesAtCollection;
    private long _bytesAtLastFrame;

    /// <summary>Every layout of the session has been built once.</summary>
    public bool IsDone => _factory is not null && _unseenLayouts.Count == 0;

    public void OnUpdate(double delta)
    {
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        if (_collections != GC.CollectionCount(0))
            (_collections, _bytesAtCollection) = (GC.CollectionCount(0), bytes);
        FollowSession();
        if (bytes - _bytesAtLastFrame < MostBytesOfAQuietFrame)
        {
            if (bytes - _bytesAtCollection > BytesWorthCollecting)
                GC.Collect(0, GCCollectionMode.Forced, blocking: true);
            else
                BuildLayouts();
        }
        _bytesAtLastFrame = GC.GetAllocatedBytesForCurrentThread();
    }

    private void FollowSession()
    {
        var factory = GameContext.Exists && !GameContext.IsStarting ? GameContext.UIFactory : null;
        if (factory == _factory)
            return;
        _factory = factory;
        _unseenLayouts.Clear();
        foreach (var name in factory?.UIPackage?.Models ?? [])
            _unseenLayouts.Enqueue(name);
    }

    private void BuildLayouts()
    {
        var start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start).TotalMilliseconds < MostInMs && _unseenLayouts.TryDequeue(out var name))
            _factory!.GenerateView(name).Dispose();
    }
}
