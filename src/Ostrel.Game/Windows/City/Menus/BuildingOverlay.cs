namespace Ostrel.Game.Windows;

/// <summary>The shade around the menu of a building, with arrows by which it can be moved.</summary>
public sealed class BuildingOverlay : ShadeOverlay<BuildingModel>
{
    /// <summary>A hand that reaches for an arrow may miss it by so much.</summary>
    private const double Grip = 14;

    [Component] private Group grpArrows = null!;

    protected override GRectangle Bounds => Data.Bounds;

    /// <param name="scale">From the city's units to the view's.</param>
    public void UpdateSize(IBaseControl grpMenu, double scale)
    {
        Surround(grpMenu.Width, grpMenu.Height, scale);
        if (grpArrows.Visible)
            (grpArrows.Width, grpArrows.Height) = (Data.IsoWidth * scale, Data.IsoHeight * scale);
    }

    /// <summary>In pixels of the stage.</summary>
    public bool HasArrowAt(double x, double y)
    {
        var scale = GameContext.UIFramework.DeviceScale;
        return grpArrows.Visible && Enumerable.Range(0, grpArrows.NumChildren).Select(grpArrows.GetChildAt).OfType<Image>().Any(arrow =>
        {
            var corner = arrow.LocalToGlobal(default);
            return new GRectangle(corner.X - Grip, corner.Y - Grip, arrow.Width + 2 * Grip, arrow.Height + 2 * Grip).Contains(x / scale, y / scale);
        });
    }

    protected override void Begin(BuildingModel building) => grpArrows.Visible = building.IsOnGrid;
}
