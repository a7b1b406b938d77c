/*
 * Paints the picture from back to front: sea tiles, mirrored ships, the water model for depth
 * alone, the upright ships and last a house. Build loads all that Render reads, so it has to run
 * first. Each ship is drawn twice from one model, with only the matrix and the pass changed.
 */
using Devari2D;

namespace Ostrel.Gallery;

/// <summary>Lit ships with their reflections between two layers of pictures: the sea below and the houses above.</summary>
internal sealed class ShipScene : EngineScene
{
    /// <summary>
    /// Scaling z by -1 turns what stands above z = 0 upside down below it.
    /// </summary>
    private readonly GMatrix3D _mirror = GalleryShip.Camera.Clone().PrependScale(1, 1, -1);
    private readonly List<GalleryShip> _ships = [];
    private G3DScene _water = null!;
    private G3DPose _waterPose = null!;
    private GTexture _sea = null!;
    private GTexture _house = null!;

    protected override void Build()
    {
        _sea = GalleryAssets.Texture("art/texture/pattern_1.png");
        _house = GalleryAssets.Texture("art/atlas/building/lighthouse.png");
        var palette = GalleryAssets.Texture("scenes/palette.png");
        (string Name, double X, double Y, double Turn, bool Sails)[] ships =
            [("galleon", 330, 420, -45, true), ("night_steamer", 720, 300, 45, false), ("cutter", 950, 520, 100, true), ("schooner", 640, 620, -80, false)];
        foreach (var (name, x, y, turn, sails) in ships)
            _ships.Add(new GalleryShip(GalleryShip.Load($"cityShip/{name}", palette), x, y, turn, sails));
        _water = GalleryShip.Load("waterModel", palette);
        _waterPose = new G3DPose(_water);
        _waterPose.SceneMatrix.AppendScale(4, 4, 1);
    }

    protected override void Render()
    {
        // Three columns and two rows, 512 apart: i = 4 is centred at 768, 768.
        for (var i = 0; i < 6; i++)
            Context.Draw(_sea, 256 + i % 3 * 512, 256 + i / 3 * 512, alpha: 0.3);
        foreach (var ship in _ships)
            ship.Render(_mirror, ModelPass.Reflection);
        // Depth left by the reflections must not hide the upright ships.
        Context.ClearDepth();
        _water.Render(GalleryShip.Camera, ModelPass.DepthOnly, _waterPose);
        foreach (var ship in _ships)
            ship.Render(GalleryShip.Camera, ModelPass.Normal);
        Context.Draw(_house, 1130, 480);
    }
}
