/*
 * Moves a Waves of its own and fills the camera's bounds with it, or does nothing if a pattern was
 * missing when the layer was built, since that is asked only once.
 */
namespace Ostrel.Game.Scenes;

public sealed class TreasureHuntWavesLayer : TreasureHuntLayer
{
    private readonly Waves _waves = new();
    private readonly bool _renderWaves;

    public TreasureHuntWavesLayer(TreasureHuntConfigData config, TreasureHuntTile?[][] tiles)
        : base(config, tiles) => _renderWaves = _waves.FindTextures();

    public override void Update(double delta, TreasureHuntModel data)
    {
        // Waves counts in milliseconds: 0.02 becomes 20.
        if (_renderWaves)
            _waves.Update(delta * 1000);
    }

    public override void Render(GContext context, TreasureHuntCameraData cameraData)
    {
        if (_renderWaves)
            _waves.Fill(context, cameraData.CameraLeft, cameraData.CameraTop, cameraData.CameraRight, cameraData.CameraBottom);
    }
}
