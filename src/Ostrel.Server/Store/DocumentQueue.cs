namespace Ostrel.Server;

/// <summary>
/// Takes the documents of the running game off its hands and writes them on a thread of its own. Only the newest waits:
/// it holds everything that the ones before it held.
/// </summary>
internal sealed class DocumentQueue : IDisposable
{
    private readonly Func<string, string, bool> _write;
    private readonly Action<string> _log;
    private readonly Lock _writing = new();
    private readonly Lock _handover = new();
    private readonly AutoResetEvent _wake = new(false);
    private readonly Thread _thread;
    private Waiting? _next;
    private volatile bool _disposed;

    public DocumentQueue(Func<string, string, bool> write, Action<string> log)
    {
        _write = write;
        _log = log;
        _thread = new Thread(WriteUntilDisposed) { IsBackground = true, Name = "Saving" };
        _thread.Start();
    }

    /// <summary>Completes once this document, or a newer one, is on the disk; false when it could not be saved.</summary>
    public Task<bool> Save(string sessionId, string document)
    {
        Waiting waiting;
        lock (_handover)
        {
            waiting = new Waiting(sessionId, document, _next?.Saved ?? new(TaskCreationOptions.RunContinuationsAsynchronously));
            _next = waiting;
        }
        _wake.Set();
        return waiting.Saved.Task;
    }

    /// <summary>Writes what still waits, on the calling thread.</summary>
    public void Flush()
    {
        // Taking and writing are one step: otherwise a newer document could be overtaken by an older one.
        lock (_writing)
        {
            Waiting? waiting;
            lock (_handover)
            {
                waiting = _next;
                _next = null;
            }
            waiting?.Saved.SetResult(Write(waiting));
        }
    }

    public void Dispose()
    {
        _disposed = true;
        _wake.Set();
        _thread.Join();
        Flush();
        _wake.Dispose();
    }

    private void WriteUntilDisposed()
    {
        while (!_disposed)
        {
            _wake.WaitOne();
            Flush();
        }
    }

    private bool Write(Waiting waiting)
    {
        try
        {
            return _write(waiting.SessionId, waiting.Document);
        }
        catch (Exception error)
        {
            _log($"The game could not be saved: {error.Message}");
            return false;
        }
    }

    private sealed record Waiting(string SessionId, string Document, TaskCompletionSource<bool> Saved);
}
