/*
 * Loads in two steps: first the JSON config, then the atlases that atlasesOf picks out of it. The
 * loaded callback runs only when all atlases have succeeded; a failure in either step goes to the
 * failed callback instead. Config can be read from the moment the second step begins, and Dispose
 * ends the interest in both steps.
 */
using System.Text.Json;

namespace Ostrel.Game.Scenes;

/// <summary>The render config of one scene in one theme, and the atlases it needs; they stay in memory while this lives.</summary>
internal sealed class ThemeFiles(string configName, bool isCity, Func<JsonView, IEnumerable<string>> atlasesOf) : IDisposable
{
    private static readonly Logger Log = Logger.Of<ThemeFiles>();

    private readonly AssetBulk _atlases = new(logWarning: true);
    private AssetHandle? _config;
    private Action? _loaded;
    private Action<string>? _failed;

    public JsonView Config { get; private set; }

    public void Load(Action loaded, Action<string> failed)
    {
        // Kept before the observer is added, as a config already in memory may answer at once.
        _loaded = loaded;
        _failed = failed;
        _config = GameContext.AssetStorage.GetJSON(configName, new LoaderData { LogWarning = true });
        _config.AddObserver(this, OnConfigLoaded, OnConfigFailed);
    }

    public void Dispose()
    {
        // With the callbacks gone, a load that is given up can no longer report to its ThemeLoad.
        _loaded = null;
        _failed = null;
        _config?.RemoveObserver(this);
        _config = null;
        _atlases.RemoveEventListener(ContextEvent.Complete, OnAtlasesComplete);
        _atlases.Dispose();
    }

    private void OnConfigLoaded()
    {
        // A config without an "xml" object becomes an empty view rather than a failure.
        Config = new JsonView((JsonElement)_config!.Asset!).Object("xml") ?? default;
        foreach (var atlas in atlasesOf(Config))
            _atlases.AddAsset(LoaderType.Atlas, atlas);
        _atlases.AddEventListener(ContextEvent.Complete, OnAtlasesComplete);
        _atlases.Start();
    }

    private void OnConfigFailed()
    {
        if (!isCity)
        {
            OnAssetFailed(_config!.HandleKey);
            return;
        }
        var message = "onCityCfgFail: " + _config!.HandleKey;
        Log.Warn(message);
        _failed?.Invoke(message);
    }

    private void OnAtlasesComplete(ContextEvent completed)
    {
        _atlases.RemoveEventListener(ContextEvent.Complete, OnAtlasesComplete);
        if (_atlases.Success)
            _loaded?.Invoke();
        else
            OnAssetFailed(_atlases.DictKey);
    }

    private void OnAssetFailed(string? key)
    {
        Log.Warn("onAssetStorageFailed: {0}", key);
        _failed?.Invoke("Asset bulk storage failed " + key);
    }
}
