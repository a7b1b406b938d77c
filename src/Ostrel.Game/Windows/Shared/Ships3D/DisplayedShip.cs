using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <summary>The model of a ship inside a window: under full sail, with all that its levels add, seen as in the city.</summary>
/// <param name="isAfloat">There is water around her, which hides what lies under it. One that the player tilts shows her keel.</param>
public sealed class DisplayedShip(bool isAfloat = false)
{
    private const double WaterSide = 2000;

    private readonly GMatrix3D _cameraMatrix = CityScreen.CreateCameraMatrix();
    private readonly PlacedModel _model = new();
    private readonly WaterPlane? _water = isAfloat ? new() : null;

    /// <summary>The ship shown so far goes at once. One that cannot be had leaves the place empty.</summary>
    public void Load(string modelName, Action onLoaded) => _model.Load(GameContext.AssetStorage.GetCityShipG3dScene(modelName), pose =>
    {
        new ShipParts(pose).Show(int.MaxValue, isFolded: false);
        onLoaded();
    });

    public void Release()
    {
        _model.Release();
        _water?.Dispose();
    }

    /// <summary>With the middle of its waterline on that point of the interface. Turns are in degrees.</summary>
    public void Render(double x, double y, double scale, double rotationX, double rotationY, double rotationZ)
    {
        // The scene behind the window has left its own depths.
        Engine.Instance.Context.ClearDepth();
        _water?.Cover(_cameraMatrix, new GPoint(x, y), WaterSide, WaterSide);
        _model.Place(scale, x, y, 0, rotationX, rotationY, rotationZ);
        _model.Render(_cameraMatrix, ModelPass.Normal, alpha: 1);
    }
}
