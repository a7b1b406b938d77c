namespace Ostrel.Game.Scenes;

/// <summary>What one stage needs before it can be drawn. It stays in memory until this is disposed.</summary>
public sealed class TreasureHuntBulkLoader : IDisposable
{
    private readonly AssetBulk _bulk = new();
    private readonly Action<bool> _callback;

    /// <param name="callback">Learns whether everything is there.</param>
    public TreasureHuntBulkLoader(string shipModel, int currentStageDefId, Action<bool> callback)
    {
        _callback = callback;
        _bulk.AddAsset(LoaderType.Atlas, TreasureHuntLayers.AtlasKey(currentStageDefId));
        _bulk.AddCityShipAsset(shipModel);
        foreach (var key in (string[])["water", "pattern_1", "pattern_2"])
            _bulk.AddAsset(LoaderType.Texture, key, new TextureLoaderData { Repeatable = true });
        _bulk.AddEventListener(ContextEvent.Complete, OnBulkComplete);
    }

    /// <summary>Calls back at once when everything is in memory.</summary>
    public void Start() => _bulk.Start();

    public void Dispose()
    {
        _bulk.RemoveEventListener(ContextEvent.Complete, OnBulkComplete);
        _bulk.Dispose();
    }

    private void OnBulkComplete(ContextEvent completed)
    {
        _bulk.RemoveEventListener(ContextEvent.Complete, OnBulkComplete);
        _callback(_bulk.Success);
    }
}
