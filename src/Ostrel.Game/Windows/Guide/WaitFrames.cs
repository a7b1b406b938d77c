/*
 * Counts frames by booking one next-frame call at a time; Dispose withdraws the one still booked.
 */
namespace Ostrel.Game.Windows;

/// <summary>Calls back after so many frames; after none, at once.</summary>
public sealed class WaitFrames : IDisposable
{
    private readonly Action _callback;
    private int _framesToWait;
    private int? _nextFrameId;

    public WaitFrames(Action callback, int framesToWait)
    {
        (_callback, _framesToWait) = (callback, framesToWait);
        NextFrameTrigger();
    }

    public void Dispose()
    {
        if (_nextFrameId is { } pending)
            SynchronizedTime.ClearNextFrame(pending);
        _nextFrameId = null;
    }

    private void NextFrameTrigger()
    {
        // The count is tested before it drops: with 2, the calls see 2, 1 and 0, and the third
        // calls back.
        _nextFrameId = _framesToWait-- > 0 ? SynchronizedTime.NextFrame(NextFrameTrigger) : null;
        if (_nextFrameId is null)
            _callback();
    }
}
