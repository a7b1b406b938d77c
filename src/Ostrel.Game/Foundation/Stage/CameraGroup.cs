namespace Ostrel.Game.Foundation;

/// <summary>The groups of things that are drawn together, as bits, and the one camera of each.</summary>
public static class CameraGroup
{
    public const int CityScreen = 1;
    public const int MapScreen = 2;
    public const int TreasureHunt = 8;
    public const int UI = 16;
    public const int Effects = 32;
    public const int OuterUI = 64;

    private static readonly Dictionary<int, GCameraController> Cameras = [];

    /// <summary>The camera of a group. Whoever shows the group adds its node to the scene.</summary>
    public static GCameraController GetCameraFor(int group)
    {
        if (Cameras.TryGetValue(group, out var camera))
            return camera;
        camera = GNode.CreateWithComponent<GCameraController>();
        camera.ContextCamera.Group = group;
        Cameras.Add(group, camera);
        return camera;
    }

    /// <summary>Forgets the cameras: their nodes went with the scene.</summary>
    public static void Cleanup() => Cameras.Clear();
}
