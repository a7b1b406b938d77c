namespace Ostrel.Game.Scenes;

/// <summary>One view's use of a shared 3D model, in the light of the game. It has its place even while the model is not there.</summary>
public sealed class PlacedModel
{
    private readonly SceneAsset _asset = new();
    private G3DScene? _scene;

    public GMatrix3D SceneMatrix { get; } = new();

    /// <summary>Null until the model has loaded.</summary>
    public G3DPose? Pose { get; private set; }

    public bool IsRequested => _asset.IsHeld;

    /// <summary>The model shown so far goes at once.</summary>
    public void Load(AssetHandle handle, Action<G3DPose>? onLoaded = null)
    {
        Release();
        _asset.Hold(handle, () =>
        {
            var light = GameContext.LightSettings;
            _scene = (G3DScene)handle.Asset!;
            Pose = new G3DPose(_scene, SceneMatrix)
            {
                AmbientColor = ToFloat4(light.AmbientColor),
                LightColor = ToFloat4(light.LightColor),
                LightDirection = ToFloat4(light.Direction),
            };
            onLoaded?.Invoke(Pose);
        });
    }

    public void Release()
    {
        _asset.Release();
        (_scene, Pose) = (null, null);
    }

    /// <summary>At a point of the flat picture, and so high above the water. Turns are in degrees.</summary>
    public void Place(double scale, double isoX, double isoY, double isoZ, double rotationX, double rotationY, double rotationZ) =>
        Utils.UpdateSceneMatrix(SceneMatrix, scale, isoX, -isoY / CityScreen.CompensationFactor, isoZ, rotationX, rotationY, rotationZ);

    public void Render(GMatrix3D cameraMatrix, ModelPass pass, double alpha)
    {
        if (Pose is null || alpha <= 0)
            return;
        Pose.TintColor = new GFloat4(alpha, alpha, alpha, alpha);
        _scene!.Render(cameraMatrix, pass, Pose);
    }

    private static GFloat4 ToFloat4(GVector3D vector) => new(vector.X, vector.Y, vector.Z, vector.W);
}
