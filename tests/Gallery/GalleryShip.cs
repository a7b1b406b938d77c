/*
 * Wraps an imported 3D model in a pose with fixed lighting and places it by flat screen
 * coordinates. Sail derives heading and speed values from a velocity and then calls Place, which
 * rebuilds the pose's matrix; Render draws with that matrix. The particle manager receives the
 * ship as an IShipView.
 */
using Devari2D;
using Ostrel.Game.Scenes;

namespace Ostrel.Gallery;

/// <summary>A lit model on the water that can be moved about.</summary>
internal sealed class GalleryShip : IShipView
{
    private static readonly GVector3D AxisX = new(1, 0, 0);
    private static readonly GVector3D AxisY = new(0, 1, 0);
    private static readonly GVector3D AxisZ = new(0, 0, 1);

    private readonly G3DScene _scene;
    private readonly G3DPose _pose;

    public GalleryShip(G3DScene scene, double x, double y, double turn, bool sails)
    {
        _scene = scene;
        var sun = new GMatrix3D().AppendRotation(85, AxisX).AppendRotation(285, AxisY).AppendRotation(335, AxisZ)
            .TransformVector(new GVector3D(1, 1, 1));
        _pose = new G3DPose(scene)
        {
            AmbientColor = new GFloat4(0.6, 0.63, 0.74, 1),
            LightColor = new GFloat4(0.56, 0.47, 0.33, 1),
            LightDirection = new GFloat4(sun.X, sun.Y, sun.Z, 0),
        };
        _pose.FindPart("Model::unfolded")!.Visible = sails;
        _pose.FindPart("Model::folded")!.Visible = !sails;
        RotationZ = turn;
        Place(x, y);
    }

    public static GMatrix3D Camera { get; } = new GMatrix3D().AppendRotation(120, AxisX).AppendTranslation(0, 0, GProjectionMatrix.Far);

    public double RotationZ { get; private set; }

    public double IsoX { get; private set; }

    public double IsoY { get; private set; }

    public GMatrix3D SceneMatrix => _pose.SceneMatrix;

    public GVector3D Direction { get; private set; }

    public double ParticleRotation { get; private set; }

    public double DistanceTraveled { get; private set; }

    public GVector3D MaxBounds { get; init; }

    public double Alpha => 1;

    public static G3DScene Load(string name, GTexture palette)
    {
        var scene = G3DImporter.Import(GalleryAssets.Read($"scenes/model/{name}.g3d"));
        // Points each texture node of the model at the shared palette, whatever path the file
        // names.
        foreach (var texture in scene.GetNodes().OfType<G3DTexture>())
            texture.RelativePath = palette.Id;
        scene.Invalidate();
        return scene;
    }

    /// <summary>With so many pixels in a sixtieth of a second, for so many milliseconds.</summary>
    public void Sail(double right, double down, double time)
    {
        // Holds the length of the current velocity and is replaced on each call, not summed: 1.2
        // and 0.25 give 1.226. It divides the direction below, so both speeds must not be zero at
        // once.
        DistanceTraveled = double.Hypot(right, down);
        Direction = new GVector3D(right / DistanceTraveled, down / DistanceTraveled, 0);
        ParticleRotation = Math.Atan2(down, right);
        // Down is doubled and negated as in Place, so the hull points along its path in the
        // model's space: 1.2 and 0.25 give -22.6 + 90 = 67.4 degrees. ParticleRotation stays in
        // screen space and in radians.
        RotationZ = double.RadiansToDegrees(Math.Atan2(-2 * down, right)) + 90;
        Place(IsoX + right * time * 0.06, IsoY + down * time * 0.06);
    }

    // The camera looks down at 30 degrees: half of the way up on the screen is the way into the depth.
    public void Place(double x, double y)
    {
        (IsoX, IsoY) = (x, y);
        // Resetting first keeps placements from adding up, and turning before moving spins the
        // ship about its own origin. With y 190 the depth is -380, and the camera's cosine of 120
        // degrees, -0.5, brings it back to 190.
        SceneMatrix.Identity().AppendRotation(RotationZ, AxisZ).AppendTranslation(x, -y * 2, 0);
    }

    public void Render(GMatrix3D camera, ModelPass pass)
    {
        _pose.TintColor = pass == ModelPass.Reflection ? new GFloat4(0.2, 0.2, 0.2, 0.2) : new GFloat4(1, 1, 1, 1);
        _scene.Render(camera, pass, _pose);
    }
}
