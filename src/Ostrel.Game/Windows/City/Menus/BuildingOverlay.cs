using Devari2D;
using Ostrel.Game.Models;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>The shade around the menu of a building, with arrows that say that it can be moved.</summary>
public sealed class BuildingOverlay : ShadeOverlay<BuildingModel>
{
    [Component] private Group grpArrows = null!;

    protected override GRectangle Bounds => Data.Bounds;

    /// <param name="scale">From the city's units to the view's.</param>
    public void UpdateSize(IBaseControl grpMenu, double scale)
    {
        Surround(grpMenu.Width, grpMenu.Height, scale);
        if (grpArrows.Visible)
            (grpArrows.Width, grpArrows.Height) = (Data.IsoWidth * scale, Data.IsoHeight * scale);
    }

    protected override void Begin(BuildingModel building) => grpArrows.Visible = building.IsOnGrid;
}
