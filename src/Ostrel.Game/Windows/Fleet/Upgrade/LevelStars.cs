namespace Ostrel.Game.Windows;

/// <summary>The stars of a ship that is being upgraded: one that has been gained since the last showing flashes.</summary>
public sealed class LevelStars(IView view, int gap = 2)
{
    private readonly Stars _stars = new(view, gap: gap);
    private int? _lastStarCount;

    public void Show(ShipDefinition ship, int level, bool showNext = false)
    {
        var stars = _stars.ShowShip(ship, level, showNext);
        if (_lastStarCount is { } before && before != level)
            stars.FlashStar(level);
        _lastStarCount = level;
    }
}
