namespace Ostrel.Game.Services;

/// <summary>
/// One asset, shared by all who use it. They observe it as long as they need it: an asset without observers may go.
/// </summary>
public sealed class AssetHandle : ContextEventDispatcher, IDisposable
{
    private const int None = -1;

    private static readonly Logger Log = Logger.Of<AssetHandle>();

    private readonly BaseLoader _loader;
    private readonly List<Observer> _observers = [];
    private int _delivery = None;
    private bool _isReported;

    internal AssetHandle(BaseLoader loader)
    {
        _loader = loader;
        loader.AddEventListener(ContextEvent.Complete, OnComplete);
    }

    public string Key => _loader.Request.Key;

    public string HandleKey => _loader.Request.HandleKey;

    /// <summary>Null until it is loaded.</summary>
    public object? Asset => _loader.Asset;

    public bool Success => _loader.Status == LoaderStatus.Success;

    public int TotalObservers => _observers.Count;

    /// <summary>How many have ever used the asset.</summary>
    public int Hits { get; private set; }

    internal LoaderType Type => _loader.Request.Type;

    internal int Size => _loader.Size;

    internal bool IsRunning => _loader.Status == LoaderStatus.Running;

    /// <summary>
    /// Calls back once the asset is there: at once if it is. Who gives a second callback learns when it cannot be had for now;
    /// it may still come later. Adding an observer again asks for another call.
    /// </summary>
    public void AddObserver(object instance, Action onSuccess, Action? onFail = null)
    {
        if (_loader.Status == LoaderStatus.Disposed)
            return;
        var observer = _observers.Find(known => known.Instance.Equals(instance));
        if (observer is null)
        {
            Hits++;
            _observers.Add(new Observer(instance, onSuccess, onFail));
        }
        else
        {
            observer.Told = LoaderStatus.Inited;
        }
        if (_delivery != None)
            return;
        if (Success)
            Deliver();
        else if (_loader.IsMissing)
            _delivery = SynchronizedTime.NextFrame(Deliver);
    }

    /// <summary>One warning, however many have to do without it.</summary>
    public void ReportMissing()
    {
        if (!_isReported)
            Log.Warn("{0} is missing and is left out", HandleKey);
        _isReported = true;
    }

    public void RemoveObserver(object instance)
    {
        if (_observers.RemoveAll(observer => observer.Instance.Equals(instance)) == 0 || _observers.Count > 0)
            return;
        CancelDelivery();
        DispatchEvent(new AssetHandleEvent(AssetHandleEvent.ZeroObservers));
    }

    public void Dispose()
    {
        _observers.Clear();
        CancelDelivery();
        _loader.RemoveEventListener(ContextEvent.Complete, OnComplete);
        _loader.Dispose();
    }

    private void OnComplete(ContextEvent completed)
    {
        if (!Success && !_loader.IsMissing)
            return;
        if (_delivery == None)
            _delivery = SynchronizedTime.NextFrame(Deliver);
        if (!Success)
            return;
        _loader.RemoveEventListener(ContextEvent.Complete, OnComplete);
        DispatchEvent(new AssetHandleEvent(AssetHandleEvent.LoaderSuccess));
    }

    /// <summary>Tells everybody who does not know yet. They may leave or bring others meanwhile.</summary>
    private void Deliver()
    {
        _delivery = None;
        var news = Success ? LoaderStatus.Success : LoaderStatus.Failed;
        foreach (var observer in _observers.ToArray())
        {
            if (observer.Told == news || !_observers.Contains(observer))
                continue;
            observer.Told = news;
            (Success ? observer.OnSuccess : observer.OnFail)?.Invoke();
        }
    }

    private void CancelDelivery()
    {
        SynchronizedTime.ClearNextFrame(_delivery);
        _delivery = None;
    }

    private sealed class Observer(object instance, Action onSuccess, Action? onFail)
    {
        public object Instance { get; } = instance;

        public Action OnSuccess { get; } = onSuccess;

        public Action? OnFail { get; } = onFail;

        /// <summary>The last news that this observer got.</summary>
        public LoaderStatus Told { get; set; }
    }
}
