/*
 * Paints the sea from back to front: a backdrop, drifting foam, then a tiled wave picture. Init
 * requests both foam textures and observes their handles, and the callbacks decide whether foam is
 * drawn. SwapTheme looks up the pictures, any of which may be missing, and Render draws those it
 * has. Dispose takes the observers off again.
 */
namespace Ostrel.Game.Scenes;

/// <summary>The open sea: a backdrop that stays with the view, and foam that drifts over it.</summary>
public sealed class MapWaterLayerRenderer() : MapLayerRenderer(Water)
{
    /// <summary>For a theme without gradients.</summary>
    private const double Red = 24 / 255.0, Green = 133 / 255.0, Blue = 202 / 255.0;
    private const string PlainWater = "plainWater";

    private readonly Waves _waves = new();
    private readonly List<AssetHandle> _patterns = [];
    private GTexture? _gradient, _gradientTop, _gradientBottom, _quad, _wave;
    private int _width, _height;
    private bool _renderWaves;

    public override void Init(JsonView entry)
    {
        foreach (var pattern in (FoamPattern[])[_waves.Pattern1, _waves.Pattern2])
        {
            var handle = GameContext.AssetStorage.GetTexture(pattern.TextureId, new TextureLoaderData { Repeatable = true });
            _patterns.Add(handle);
            // Either handle's callback asks FindTextures anew, and the latest answer stands.
            handle.AddObserver(this, () => _renderWaves = _waves.FindTextures());
        }
        base.Init(entry);
    }

    public override void SwapTheme(JsonView entry)
    {
        var atlas = entry.Text("atlas");
        (_width, _height) = (entry.Int("width"), entry.Int("height"));
        _gradient = Picture(atlas, "waterGradient");
        _gradientTop = Picture(atlas, "waterGradient_top");
        _gradientBottom = Picture(atlas, "waterGradient_bottom");
        // Set only when all three gradients are missing, so the flat colour never covers one.
        _quad = (_gradient ?? _gradientTop ?? _gradientBottom) is null ? Picture(atlas, "water_quad") ?? WhitePixel() : null;
        _wave = Picture(atlas, "waterWave");
    }

    public override void Render(in MapScreenRenderData frame)
    {
        var (context, left, top) = (frame.Context, frame.CameraLeft, frame.CameraTop);
        var (width, height) = (frame.CameraRight - left, frame.CameraBottom - top);
        context.Stretch(_gradientTop, left, top, width, height / 2);
        context.Stretch(_gradientBottom, left, top + height / 2, width, height / 2);
        context.Stretch(_quad, left, top, width, height, Red, Green, Blue);
        // This one spans the map from its origin instead of the view, so it scrolls with the
        // camera.
        context.Stretch(_gradient, 0, 0, _width, _height);
        if (_renderWaves)
        {
            _waves.Update(frame.DeltaTime);
            _waves.Fill(context, left, top, frame.CameraRight, frame.CameraBottom);
        }
        // Rounded up so that the last tile still reaches the edge: a map 1000 wide with a picture
        // 300 wide takes 4 columns.
        if (_wave is not null)
            frame.Tile(_wave, (int)Math.Ceiling(_width / _wave.Width), (int)Math.Ceiling(_height / _wave.Height));
    }

    public override void Dispose()
    {
        // The renderer itself was the key when observing, so the same key removes its callbacks.
        foreach (var handle in _patterns)
            handle.RemoveObserver(this);
        _patterns.Clear();
        base.Dispose();
    }

    private static GTexture WhitePixel() =>
        GTextureManager.GetTexture(PlainWater) ?? GTextureManager.CreateTexture(PlainWater, new GNativeImage(1, 1, [255, 255, 255, 255]));
}
