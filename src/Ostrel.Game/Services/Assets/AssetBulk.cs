namespace Ostrel.Game.Services;

/// <summary>
/// Assets that are of use only together. "ContextEvent.COMPLETE" says once that all are there, or that one cannot be had.
/// They stay in memory until the bulk is disposed.
/// </summary>
public sealed class AssetBulk(bool logWarning = false) : ContextEventDispatcher, IDisposable
{
    private readonly List<AssetRequest> _assets = [];
    private readonly List<AssetHandle> _handles = [];
    private bool _started;

    public bool Success { get; private set; }

    /// <summary>After a failure, the asset that is missing.</summary>
    public string? DictKey { get; private set; }

    public void AddAsset(LoaderType type, string key, LoaderData? loaderData = null) => Add(type, type.Folder, key, loaderData);

    public void AddCityShipAsset(string key) => Add(LoaderType.G3dScene, AssetStorage.CityShipFolder, key);

    public void AddDecorationAtlas(string key) => Add(LoaderType.Atlas, AssetStorage.DecorationFolder, key);

    /// <summary>May complete before it returns, when everything is in memory.</summary>
    public void Start()
    {
        _started = true;
        foreach (var asset in _assets.ToArray())
        {
            var handle = GameContext.AssetStorage.GetAsset(asset);
            _handles.Add(handle);
            handle.AddObserver(this, OnSuccess, OnFail);
        }
    }

    public object? GetAsset(string key) => _handles.Find(handle => handle.Key == key)?.Asset;

    public void Dispose()
    {
        var handles = _handles.ToArray();
        _handles.Clear();
        _assets.Clear();
        foreach (var handle in handles)
            handle.RemoveObserver(this);
    }

    private void Add(LoaderType type, string subfolder, string key, LoaderData? loaderData = null)
    {
        if (!_started)
            _assets.Add(new AssetRequest(type, subfolder, key, (loaderData ?? new LoaderData()) with { LogWarning = logWarning }));
    }

    private void OnSuccess()
    {
        if (Success || _handles.Count < _assets.Count || _handles.Exists(static handle => !handle.Success))
            return;
        Success = true;
        DispatchEvent(new ContextEvent(ContextEvent.Complete.Name));
    }

    private void OnFail()
    {
        DictKey = _handles.Find(static handle => !handle.Success)?.HandleKey;
        Dispose();
        DispatchEvent(new ContextEvent(ContextEvent.Complete.Name));
    }
}
