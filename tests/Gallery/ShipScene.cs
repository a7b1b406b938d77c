using Devari2D;

namespace Ostrel.Gallery;

/// <summary>Lit ships with their reflections between two layers of pictures: the sea below and the houses above.</summary>
internal sealed class ShipScene : EngineScene
{
    private static readonly GVector3D AxisX = new(1, 0, 0);
    private static readonly GVector3D AxisY = new(0, 1, 0);
    private static readonly GVector3D AxisZ = new(0, 0, 1);

    private readonly GMatrix3D _camera = new GMatrix3D().AppendRotation(120, AxisX).AppendTranslation(0, 0, GProjectionMatrix.Far);
    private readonly List<(G3DScene Scene, G3DPose Pose)> _ships = [];
    private GMatrix3D _mirror = null!;
    private G3DScene _water = null!;
    private G3DPose _waterPose = null!;
    private GTexture _sea = null!;
    private GTexture _house = null!;

    protected override void Build()
    {
        _mirror = _camera.Clone().PrependScale(1, 1, -1);
        _sea = GalleryAssets.Texture("art/texture/pattern_1.png");
        _house = GalleryAssets.Texture("art/atlas/building/lighthouse.png");
        var palette = GalleryAssets.Texture("scenes/palette.png");
        (string Name, double X, double Y, double Turn, bool Sails)[] ships =
            [("galleon", 330, 420, -45, true), ("steamer", 720, 300, 45, false), ("sloop", 950, 520, 100, true), ("schooner", 640, 620, -80, false)];
        foreach (var (name, x, y, turn, sails) in ships)
            AddShip(Load($"cityShip/{name}", palette), x, y, turn, sails);
        _water = Load("waterModel", palette);
        _waterPose = new G3DPose(_water);
        _waterPose.SceneMatrix.AppendScale(4, 4, 1);
    }

    protected override void Render()
    {
        for (var i = 0; i < 6; i++)
            Context.Draw(_sea, 256 + i % 3 * 512, 256 + i / 3 * 512, alpha: 0.3);
        foreach (var (scene, pose) in _ships)
        {
            pose.TintColor = new GFloat4(0.2, 0.2, 0.2, 0.2);
            scene.Render(_mirror, ModelPass.Reflection, pose);
        }
        Context.ClearDepth();
        _water.Render(_camera, ModelPass.DepthOnly, _waterPose);
        foreach (var (scene, pose) in _ships)
        {
            pose.TintColor = new GFloat4(1, 1, 1, 1);
            scene.Render(_camera, ModelPass.Normal, pose);
        }
        Context.Draw(_house, 1130, 480);
    }

    private static G3DScene Load(string name, GTexture palette)
    {
        var scene = G3DImporter.Import(GalleryAssets.Read($"scenes/model/{name}.g3d"));
        foreach (var texture in scene.GetNodes().OfType<G3DTexture>())
            texture.RelativePath = palette.Id;
        scene.Invalidate();
        return scene;
    }

    private void AddShip(G3DScene scene, double x, double y, double turn, bool sails)
    {
        var sun = new GMatrix3D().AppendRotation(85, AxisX).AppendRotation(285, AxisY).AppendRotation(335, AxisZ)
            .TransformVector(new GVector3D(1, 1, 1));
        var pose = new G3DPose(scene)
        {
            AmbientColor = new GFloat4(0.6, 0.63, 0.74, 1),
            LightColor = new GFloat4(0.56, 0.47, 0.33, 1),
            LightDirection = new GFloat4(sun.X, sun.Y, sun.Z, 0),
        };
        pose.FindPart("Model::unfolded")!.Visible = sails;
        pose.FindPart("Model::folded")!.Visible = !sails;
        // The camera looks down at 30 degrees: half of the way up on the screen is the way into the depth.
        pose.SceneMatrix.AppendRotation(turn, AxisZ).AppendTranslation(x, -y * 2, 0);
        _ships.Add((scene, pose));
    }
}
