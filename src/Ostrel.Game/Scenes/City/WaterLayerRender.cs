namespace Ostrel.Game.Scenes;

/// <summary>The sea: tiles that ripple, and over them two patterns of foam that drift and fade into one another.</summary>
public sealed class WaterLayerRender(string type) : TileLayerRenderer(type)
{
    private const string RippleMap = "water";
    private const double DisplacementScale = 0.0015;
    private const double DisplacementStep = 0.0005;

    private readonly List<GPoint> _seaWavePositions = [];
    private readonly Waves _waves = new();
    private DisplacementFilter? _filter;
    private AssetBulk? _assetBulk;

    public override void Init(JsonView entry)
    {
        base.Init(entry);
        _assetBulk = new AssetBulk();
        foreach (var texture in new[] { RippleMap, _waves.Pattern1.TextureId, _waves.Pattern2.TextureId })
            _assetBulk.AddAsset(LoaderType.Texture, texture, new TextureLoaderData { Repeatable = true });
        _assetBulk.AddEventListener(ContextEvent.Complete, OnAssetBulkComplete);
        _assetBulk.Start();
    }

    public override void SwapTheme(JsonView entry)
    {
        base.SwapTheme(entry);
        UpdateWaves(entry);
    }

    public override void Render(in CityFrame frame)
    {
        base.Render(frame);
        if (_filter is null)
            return;
        _filter.Offset += Utils.StepToDeltaTime(frame.DeltaTime, DisplacementStep);
        _waves.Update(frame.DeltaTime);
        _waves.Pattern1.Render(frame, _seaWavePositions);
        _waves.Pattern2.Render(frame, _seaWavePositions);
    }

    public override void Dispose()
    {
        _assetBulk?.RemoveEventListener(ContextEvent.Complete, OnAssetBulkComplete);
        _assetBulk?.Dispose();
        _assetBulk = null;
    }

    // Pairs of x and y; a last number without its partner stands at the top.
    private void UpdateWaves(JsonView entry)
    {
        _seaWavePositions.Clear();
        if (entry.Text("seaWaves") is not { Length: > 0 } text)
            return;
        var values = text.Split(',');
        for (var i = 0; i < values.Length; i += 2)
        {
            var y = i + 1 < values.Length ? NumberText.ParseInt(values[i + 1]) : 0;
            _seaWavePositions.Add(new GPoint(NumberText.ParseInt(values[i]), y));
        }
    }

    private void OnAssetBulkComplete(ContextEvent completed)
    {
        _assetBulk!.RemoveEventListener(ContextEvent.Complete, OnAssetBulkComplete);
        // Without one of its pictures the sea stays calm.
        if (GTextureManager.GetTexture(RippleMap) is not { } ripples || !_waves.FindTextures())
            return;
        _filter = new DisplacementFilter(DisplacementScale, DisplacementScale) { DisplacementMap = ripples };
        // Without a graphics card the ripple takes a sixth of the frame, and the foam shows well enough that the sea moves.
        if (!GraphicsDriver.IsSoftware(Engine.Instance.Context.Graphics.DriverInfo))
            Filter = _filter;
    }
}
