/*
 * Turns the screen's camera into world bounds, a range of tiles and a scale to draw with. Update
 * must run before these are read, and again when camera or map changes, because they are stored
 * until then.
 */
namespace Ostrel.Game.Scenes;

/// <summary>What the camera of the treasure hunt sees.</summary>
public sealed class TreasureHuntCameraData
{
    /// <summary>Pictures reach so many tiles beyond their own.</summary>
    private const int CameraMargin = 3;

    public double Scale { get; private set; }

    public double CameraLeft { get; private set; }

    public double CameraRight { get; private set; }

    public double CameraTop { get; private set; }

    public double CameraBottom { get; private set; }

    public GRectangle CameraRect => new(CameraLeft, CameraTop, CameraRight - CameraLeft, CameraBottom - CameraTop);

    public GPoint Center => new((CameraLeft + CameraRight) / 2, (CameraTop + CameraBottom) / 2);

    public CameraIsoRect CameraIsoRect { get; private set; }

    public void Update(BaseScreen screen, TreasureHuntConfigData config)
    {
        Scale = screen.CameraZoom;
        (CameraLeft, CameraTop) = screen.GetIsoPosition(0, 0);
        (CameraRight, CameraBottom) = screen.GetIsoPosition(2 * screen.DefaultCameraFocusX, 2 * screen.DefaultCameraFocusY);
        // Three corners are enough: X + Y grows down the screen and X - Y to the right, so top and
        // bottom bound the sum, left and right the difference.
        var topLeft = TileMapUtils.ScreenToIsoVirtual(CameraLeft, CameraTop, config);
        var bottomLeft = TileMapUtils.ScreenToIsoVirtual(CameraLeft, CameraBottom, config);
        var bottomRight = TileMapUtils.ScreenToIsoVirtual(CameraRight, CameraBottom, config);
        CameraIsoRect = new CameraIsoRect(
            topLeft.X + topLeft.Y - CameraMargin, bottomLeft.X + bottomLeft.Y + CameraMargin,
            bottomLeft.X - bottomLeft.Y - CameraMargin, bottomRight.X - bottomRight.Y + CameraMargin);
    }

    /// <summary>
    /// With CameraLeft 100 and Scale 2, world X 150 lands at 100.
    /// </summary>
    public GPoint ToStage(GPoint world) => new((world.X - CameraLeft) * Scale, (world.Y - CameraTop) * Scale);
}
