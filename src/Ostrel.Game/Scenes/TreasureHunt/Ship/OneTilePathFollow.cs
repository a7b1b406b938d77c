namespace Ostrel.Game.Scenes;

/// <summary>Moves a point from one tile to the next and turns a heading the short way with it, slowly at both ends.</summary>
/// <param name="duration">Seconds, however far the tile is.</param>
/// <param name="rotation">The heading before the first move, in degrees.</param>
public sealed class OneTilePathFollow(
    TreasureHuntConfigData config, double duration = OneTilePathFollow.OneTileDuration, double rotation = OneTilePathFollow.DefaultRotation)
{
    public const double OneTileDuration = 0.81;

    /// <summary>Towards the bottom right.</summary>
    public const double DefaultRotation = 45;

    private GPoint _start, _end;
    private double _startRotation, _diffRotation, _elapsed;

    public double X { get; private set; }

    public double Y { get; private set; }

    public double Rotation { get; private set; } = rotation;

    public bool Completed { get; private set; } = true;

    public void Start(IsoPoint fromCell, IsoPoint toCell)
    {
        if (!Completed)
            Finish();
        _start = TileMapUtils.IsoToScreenVirtual(fromCell.X, fromCell.Y, config);
        _end = TileMapUtils.IsoToScreenVirtual(toCell.X, toCell.Y, config);
        (_startRotation, _diffRotation) = (Rotation, TileMapUtils.CalculateSmallestAngle(fromCell, toCell, Rotation));
        (_elapsed, Completed) = (0, false);
    }

    public void Update(double delta)
    {
        if (Completed)
            return;
        _elapsed += delta;
        if (_elapsed > duration)
            Finish();
        else
            Place(GSine.EaseInOut(_elapsed / duration));
    }

    public void Finish()
    {
        Place(1);
        Rotation += Rotation switch { > 360 => -360, < 0 => 360, _ => 0 };
        Completed = true;
    }

    private void Place(double share) =>
        (X, Y, Rotation) = (double.Lerp(_start.X, _end.X, share), double.Lerp(_start.Y, _end.Y, share), _startRotation + share * _diffRotation);
}
