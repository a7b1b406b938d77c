/*
 * Keeps waiting and running loaders in one list and starts them while fewer than three run. New
 * requests, the timer and finished loaders all lead to LoadNext, which takes a loader from
 * FindNext and starts it or sets the timer for the rest of its pause. OnComplete puts failed
 * loaders back into the list.
 */
using System.Text;

namespace Ostrel.Game.Services;

/// <summary>
/// Lets a few loaders run at a time: new ones first, and of them the last one asked for. Those that failed try again without
/// end, each time after a pause.
/// </summary>
internal sealed class LoadersManager(SessionData sessionData) : IDisposable
{
    private const int TotalParallelLoaders = 3;
    private const int None = -1;

    private static readonly Logger Log = Logger.Of<LoadersManager>();

    private readonly bool _forceDownload = !sessionData.VersionsEnabled;

    /// <summary>Those that wait and those that run.</summary>
    private readonly List<BaseLoader> _loaders = [];
    private int _timeout = None;
    private int _totalRunningLoaders;

    public bool IsBusy => _totalRunningLoaders > 0;

    public void AddRequest(BaseLoader loader)
    {
        _loaders.Add(loader);
        LoadNext();
    }

    public void PrintLoadersStats()
    {
        var text = new StringBuilder()
            .Append($"Timestamp {GameContext.SynchronizedTime.Timestamp} \n")
            .Append($"Total loaders {_loaders.Count} Running loaders: {_totalRunningLoaders}\n");
        foreach (var loader in _loaders)
            text.Append(loader.GetDebugStatus()).Append('\n');
        Log.Warn(text.ToString());
    }

    public void Dispose()
    {
        SynchronizedTime.ClearTimeout(_timeout);
        foreach (var loader in _loaders)
            loader.RemoveEventListener(ContextEvent.Complete, OnComplete);
        _loaders.Clear();
    }

    private void LoadNext()
    {
        SynchronizedTime.ClearTimeout(_timeout);
        _timeout = None;
        _loaders.RemoveAll(static loader => loader.Status == LoaderStatus.Disposed);
        while (_totalRunningLoaders < TotalParallelLoaders && FindNext() is { } next)
        {
            var now = SynchronizedTime.GetTimer() / 1000;
            // Failed at second 100 with a delay of 4, at 101 it waits 3 more. Without a Timestamp
            // the sum is null, so a new loader starts at once.
            if (next.Timestamp + next.NextRequestDelay - now is { } wait and > 0)
            {
                _timeout = SynchronizedTime.SetTimeout(LoadNext, wait * 1000);
                return;
            }
            // Counted and listened to before Start, because a try can fail and raise Complete
            // before Start returns.
            _totalRunningLoaders++;
            next.AddEventListener(ContextEvent.Complete, OnComplete);
            next.Start(_forceDownload);
        }
    }

    private BaseLoader? FindNext()
    {
        BaseLoader? next = null;
        for (var i = _loaders.Count - 1; i >= 0; i--)
        {
            var loader = _loaders[i];
            // No Timestamp counts as -1, ahead of every failed try. The strict comparison, walking
            // from the end, lets the latest added win a tie.
            if (loader.Status == LoaderStatus.Inited && (next is null || (loader.Timestamp ?? -1) < (next.Timestamp ?? -1)))
                next = loader;
        }
        return next;
    }

    private void OnComplete(ContextEvent completed)
    {
        var loader = (BaseLoader)completed.Target!;
        loader.RemoveEventListener(ContextEvent.Complete, OnComplete);
        // Finds nothing when the loader was disposed while running and already swept out; its slot
        // must still be given back below.
        _loaders.Remove(loader);
        if (loader.Status == LoaderStatus.Failed)
        {
            if (loader.SwitchCDN && sessionData.CanSwitchToSecondaryCDN)
                sessionData.SwitchToSecondaryCDN();
            loader.Reset();
            _loaders.Add(loader);
        }
        _totalRunningLoaders--;
        LoadNext();
    }
}
