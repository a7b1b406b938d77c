namespace Ostrel.Server;

/// <summary>
/// Writes saves on a thread of its own. Of each player only the newest waits: it holds everything that the ones before it held.
/// One that the disk refuses is tried again every second.
/// </summary>
internal sealed class DocumentQueue : IDisposable
{
    private const int FailuresWorthTelling = 3;

    /// <summary>A few minutes: whoever goes on playing must not forget that it would be for nothing.</summary>
    private const int FailuresBetweenTellings = 300;

    private static readonly TimeSpan RetryDelay = TimeSpan.FromSeconds(1);

    private readonly Action<int, SavedCity> _write;
    private readonly Action _keepsFailing;
    private readonly Func<bool> _tryLastAgain;
    private readonly Action<string> _log;
    private readonly Lock _handover = new();
    private readonly Dictionary<int, Waiting> _waiting = [];
    private readonly AutoResetEvent _wake = new(false);
    private readonly Thread _thread;
    private int _failures;
    private volatile bool _disposed;

    /// <param name="keepsFailing">Called when several writes in a row have failed, and again from time to time.</param>
    /// <param name="tryLastAgain">Called at the end as long as a save cannot be written; false gives it up.</param>
    public DocumentQueue(Action<int, SavedCity> write, Action keepsFailing, Func<bool> tryLastAgain, Action<string> log)
    {
        (_write, _keepsFailing, _tryLastAgain, _log) = (write, keepsFailing, tryLastAgain, log);
        _thread = new Thread(WriteUntilDisposed) { IsBackground = true, Name = "Saving" };
        _thread.Start();
    }

    /// <summary>True once this save, or a newer one, is on the disk; false when that write has failed.</summary>
    public Task<bool> Save(int playerId, SavedCity city)
    {
        lock (_handover)
        {
            var saved = _waiting.GetValueOrDefault(playerId)?.Saved ?? NewResult();
            _waiting[playerId] = new Waiting(city, saved);
            _wake.Set();
            return saved.Task;
        }
    }

    public void Dispose()
    {
        _disposed = true;
        _wake.Set();
        _thread.Join();
        do
            WriteWaiting();
        while (_waiting.Count > 0 && _tryLastAgain());
        _wake.Dispose();
    }

    private static TaskCompletionSource<bool> NewResult() => new(TaskCreationOptions.RunContinuationsAsynchronously);

    private void WriteUntilDisposed()
    {
        while (!_disposed)
        {
            _wake.WaitOne(_failures > 0 ? RetryDelay : Timeout.InfiniteTimeSpan);
            WriteWaiting();
        }
    }

    private void WriteWaiting()
    {
        KeyValuePair<int, Waiting>[] taken;
        lock (_handover)
        {
            taken = [.. _waiting];
            _waiting.Clear();
        }
        foreach (var (playerId, (city, saved)) in taken)
            saved.SetResult(Write(playerId, city));
    }

    private bool Write(int playerId, SavedCity city)
    {
        try
        {
            _write(playerId, city);
            _failures = 0;
            return true;
        }
        catch (Exception error)
        {
            lock (_handover)
                _waiting.TryAdd(playerId, new Waiting(city, NewResult()));
            if (++_failures == 1)
                _log($"The game could not be saved: {error.Message}");
            if (_failures % FailuresBetweenTellings == FailuresWorthTelling)
                _keepsFailing();
            return false;
        }
    }

    private sealed record Waiting(SavedCity City, TaskCompletionSource<bool> Saved);
}
