/*
 * Builds the city's layers from the render config and refits them when the theme changes. AddLayer
 * makes one layer for each known entry and keeps references to those that are needed later.
 * SwapTheme walks the new config once: it redresses buildings and water, reuses ground layers in
 * turn, and makes all decoration layers anew. The order of _layers is the drawing order, and
 * _groundLayers holds some of the same objects, so a ground layer must enter and leave both lists
 * together.
 */
namespace Ostrel.Game.Scenes;

// The stack of layers, as the render config of the theme lists them.
public sealed partial class CityScreen
{
    private readonly List<CityLayerRenderer> _layers = [];
    /// <summary>
    /// In config order, since SwapTheme matches the first of these with the first ground entry, the
    /// second with the second, and so on.
    /// </summary>
    private readonly List<TileLayerRenderer> _groundLayers = [];
    private WaterLayerRender? _waterLayer;
    private DecorationPositionsMap _decorationPositions = new();

    /// <summary>In the order of their drawing.</summary>
    public IReadOnlyList<CityLayerRenderer> Layers => _layers;

    /// <summary>Each of the three is null in a theme that has no such layer.</summary>
    public BuildingLayerRenderer? BuildingLayer { get; private set; }

    public VesselLayerRenderer? VesselLayer { get; private set; }

    public DecorationsLayerRenderer? DecorationsRenderer { get; private set; }

    public DecorationPositionsMap GetDecorationPositions() => _decorationPositions;

    public DecorationPosition? GetDecorationPosition(string key) => _decorationPositions.GetPosition(key);

    /// <summary>Dresses the layers anew; camera, clouds, ships and the order of the layers stay.</summary>
    public override void SwapTheme()
    {
        _decorationPositions = new DecorationPositionsMap();
        // An existing renderer must get the new map here, as CreateDecorationLayer passes it only
        // to a renderer it has just made.
        DecorationsRenderer?.SetPositionData(_decorationPositions);
        // Has to come before the loop, which would otherwise lose the new decoration layers it
        // inserts.
        RemoveLayersByType(CityLayerRenderer.Decorations);
        // Here ground counts the ground entries met so far, and index is the place of the present
        // entry in the config.
        var (ground, index) = (0, 0);
        string? previous = null;
        foreach (var entry in GameContext.ThemeLoader.GetCityRenderCfg().Array("layer"))
        {
            var type = entry.Text("type");
            switch (type)
            {
                case CityLayerRenderer.Buildings:
                    BuildingLayer?.SwapTheme(entry);
                    break;
                case CityLayerRenderer.Decorations:
                    // Placed by its neighbour in the config: with water, ground and buildings in
                    // the stack, a decoration entry that follows ground lands between ground and
                    // buildings.
                    InsertLayerAfterLayerType(CreateDecorationLayer(entry), previous);
                    break;
                // With two ground layers at hand and three entries, the first two are redressed
                // and the third falls through to the next case, which makes a layer.
                case CityLayerRenderer.Ground when ground < _groundLayers.Count:
                    _groundLayers[ground++].SwapTheme(entry);
                    break;
                case CityLayerRenderer.Ground:
                    var layer = new TileLayerRenderer(CityLayerRenderer.Ground);
                    layer.Init(entry);
                    _groundLayers.Insert(ground++, layer);
                    // The stack can be shorter than the config, as unknown types add no layer.
                    // Insert throws beyond the end, so index 5 in a stack of 4 is cut to 4 and
                    // appends.
                    _layers.Insert(Math.Min(index, _layers.Count), layer);
                    break;
                case CityLayerRenderer.Water:
                    _waterLayer?.SwapTheme(entry);
                    break;
            }
            previous = type;
            index++;
        }
        // Drops ground layers the new theme has no entry for. Going backwards keeps the indexes
        // still to be visited valid after each RemoveAt.
        for (var i = _groundLayers.Count - 1; i >= ground; i--)
        {
            _groundLayers[i].Dispose();
            _layers.Remove(_groundLayers[i]);
            _groundLayers.RemoveAt(i);
        }
    }

    private void RemoveLayersByType(string type) => _layers.RemoveAll(layer => layer.Type == type);

    /// <summary>After the first of that type; without one it is left out.</summary>
    private void InsertLayerAfterLayerType(CityLayerRenderer layer, string? type)
    {
        if (_layers.FindIndex(other => other.Type == type) is >= 0 and var index)
            _layers.Insert(index + 1, layer);
    }

    private void AddLayer(JsonView entry)
    {
        // An entry of any other type adds nothing.
        switch (entry.Text("type"))
        {
            case CityLayerRenderer.Buildings:
                BuildingLayer = Add(new BuildingLayerRenderer(CityLayerRenderer.Buildings), entry);
                break;
            case CityLayerRenderer.Cloud:
                // Takes the size of the city, so Width and Height must be set before the layers
                // are added.
                Add(new CloudLayerRenderer(CityLayerRenderer.Cloud, Width, Height), entry);
                break;
            case CityLayerRenderer.Decorations:
                _layers.Add(CreateDecorationLayer(entry));
                break;
            case CityLayerRenderer.Ground:
                _groundLayers.Add(Add(new TileLayerRenderer(CityLayerRenderer.Ground), entry));
                break;
            case CityLayerRenderer.Vessels:
                VesselLayer = Add(new VesselLayerRenderer(CityLayerRenderer.Vessels), entry);
                break;
            case CityLayerRenderer.Water:
                _waterLayer = Add(new WaterLayerRender(CityLayerRenderer.Water), entry);
                break;
        }
    }

    private T Add<T>(T layer, JsonView entry)
        where T : CityLayerRenderer
    {
        layer.Init(entry);
        _layers.Add(layer);
        return layer;
    }

    private DecorationLayer CreateDecorationLayer(JsonView entry)
    {
        // One renderer serves all decoration layers. It is made with the first decoration entry,
        // gets its positions before Init, and stays through later theme swaps.
        if (DecorationsRenderer is null)
        {
            DecorationsRenderer = new DecorationsLayerRenderer();
            DecorationsRenderer.SetPositionData(_decorationPositions);
            DecorationsRenderer.Init();
        }
        var positions = DecorationPositionsMap.CreateFrom(entry);
        // The shared map gathers the positions of all decoration layers for lookups by key, while
        // each layer also gets its own.
        _decorationPositions.Merge(positions);
        return new DecorationLayer(positions, DecorationsRenderer);
    }
}
