/*
 * Draws a single repeating cloud texture across the full city and shifts its texture coordinates a
 * little each frame. Until the texture has loaded, nothing is drawn and the drift stands still.
 */
namespace Ostrel.Game.Scenes;

/// <summary>One picture of clouds, stretched over the whole city and drifting across it.</summary>
public sealed class CloudLayerRenderer(string type, double width, double height) : CityLayerRenderer(type)
{
    private const string TextureId = "cloud";
    private const double DriftStep = 0.05;

    private readonly SceneAsset _asset = new();
    private GTexture? _cloudTexture;
    private double _driftX;
    private double _driftY;

    public override void Init(JsonView entry) =>
        _asset.Hold(GameContext.AssetStorage.GetTexture(TextureId, new TextureLoaderData { Repeatable = true }), SetTexture);

    public override void Render(in CityFrame frame)
    {
        if (_cloudTexture is not { } texture)
            return;
        var drift = Utils.StepToDeltaTime(frame.DeltaTime, DriftStep);
        _driftX -= drift;
        _driftY += drift;
        // The remainder keeps the sign of the drift, so U runs from 0 down towards -1: a drift of
        // -300 on a width of 256 gives -44 / 256, about -0.17. The texture must be repeatable for
        // this.
        texture.U = _driftX % texture.Width / texture.Width;
        texture.V = _driftY % texture.Height / texture.Height;
        // Centred on the city and scaled to fill it: a width of 2000 over a texture of 500 gives a
        // scale of 4.
        frame.Context.Draw(texture, width * 0.5, height * 0.5, width / texture.Width, height / texture.Height);
    }

    public override void Dispose() => _asset.Release();

    private void SetTexture() => _cloudTexture = GTextureManager.GetTexture(TextureId);
}
