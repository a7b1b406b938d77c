namespace Ostrel.Game.Scenes;

/// <summary>The flat model that keeps the hulls of ships under water out of sight.</summary>
public sealed class WaterPlane
{
    private const double Side = 2000;

    private readonly PlacedModel _plane = new();

    public WaterPlane() => _plane.Load(GameContext.AssetStorage.GetG3dScene("waterModel"));

    /// <summary>Writes the surface into the depth buffer, all around the top-left corner of the view; nothing until it has loaded.</summary>
    public void Render(GMatrix3D waterMatrix, double cameraLeft, double cameraTop)
    {
        _plane.SceneMatrix.Identity().AppendScale(3, 3, 1).AppendTranslation(cameraLeft, -cameraTop, 1);
        _plane.Render(waterMatrix, ModelPass.DepthOnly, 1);
    }

    /// <summary>The same for one rectangle of the flat picture.</summary>
    public void Cover(GMatrix3D cameraMatrix, GPoint center, double width, double height)
    {
        const double slant = CityScreen.CompensationFactor;
        _plane.SceneMatrix.Identity().AppendScale(width / Side, height / slant / Side, 1).AppendTranslation(center.X, -center.Y / slant, 1);
        _plane.Render(cameraMatrix, ModelPass.DepthOnly, 1);
    }

    public void Dispose() => _plane.Release();
}
