using System.Collections.Concurrent;

namespace Devari2D;

/// <summary>
/// Work for the main thread. The host installs it as the thread's synchronisation context and pumps it once a frame,
/// so that awaited code comes back between two frames.
/// </summary>
public sealed class MainThreadQueue : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Callback, object? State)> _work = new();
    private readonly int _threadId = Environment.CurrentManagedThreadId;

    public bool IsMainThread => Environment.CurrentManagedThreadId == _threadId;

    public override void Post(SendOrPostCallback d, object? state) => _work.Enqueue((d, state));

    public void Post(Action work) => _work.Enqueue((static state => ((Action)state!)(), work));

    /// <summary>Waits from another thread until the main thread has done the work.</summary>
    public override void Send(SendOrPostCallback d, object? state)
    {
        if (IsMainThread)
        {
            d(state);
            return;
        }
        using var done = new ManualResetEventSlim();
        Exception? failure = null;
        Post(_ =>
        {
            try
            {
                d(state);
            }
            catch (Exception error)
            {
                failure = error;
            }
            finally
            {
                done.Set();
            }
        }, null);
        done.Wait();
        if (failure is not null)
            throw new InvalidOperationException("Work sent to the main thread failed.", failure);
    }

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Runs what is waiting now; work posted meanwhile waits for the next frame. An error is handed on and the rest still runs.</summary>
    public void Pump(Action<Exception> onError)
    {
        for (var waiting = _work.Count; waiting > 0 && _work.TryDequeue(out var work); waiting--)
        {
            try
            {
                work.Callback(work.State);
            }
            catch (Exception error)
            {
                onError(error);
            }
        }
    }
}
