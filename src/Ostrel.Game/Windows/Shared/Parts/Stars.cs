namespace Ostrel.Game.Windows;

/// <summary>The row of stars of a view.</summary>
public sealed class Stars(IView view, double scale = 1, int gap = 2) : ViewPart(view)
{
    [Component] private Group grpStars = null!;

    /// <summary>One star for each level of the ship; the next one may stand out.</summary>
    public StarsFil ShowShip(ShipDefinition ship, int level, bool showNextLevel = false) =>
        Utils.FillShipLevelStars(grpStars, scale, gap, ship, level, showNextLevel);

    /// <summary>So many yellow stars, the rest grey.</summary>
    public StarsFil Show(int reached, int total) =>
        Utils.FillWithMultiTexture(grpStars, scale, gap, total, StarsFil.GreyStar).Fill(reached, StarsFil.YellowStar);
}
