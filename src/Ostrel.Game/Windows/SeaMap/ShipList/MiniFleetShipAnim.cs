namespace Ostrel.Game.Windows;

/// <summary>The picture of a ship that has been sent sails out of its row and fades.</summary>
/// <param name="imgShip">An empty image above the list; each flight is a copy of it.</param>
public sealed class MiniFleetShipAnim(BoundsImage imgShip) : IDisposable
{
    private const double Distance = 300;
    private const double Seconds = 0.5;

    private readonly Belongings _flights = new();

    /// <param name="from">On the stage.</param>
    public void Play(UIRectangle from, ShipDefinition ship)
    {
        var origin = imgShip.LocalToGlobal(default);
        var parent = (ICanHaveChildren)imgShip.Parent!;
        var copy = imgShip.Clone();
        (copy.X, copy.Y, copy.Width, copy.Height) = (from.X - origin.X, from.Y - origin.Y, from.Width, from.Height);
        parent.AddChild(copy);
        copy.Picture.ShowShip(ship);
        _flights.AddTween(GTween.Create(copy)
            .MoveX(copy.X - Distance, Seconds, GQuad.EaseInOut)
            .FadeTo(0, Seconds, GQuad.EaseInOut)
            .OnComplete(() =>
            {
                parent.RemoveChild(copy);
                copy.Dispose();
            }));
    }

    /// <summary>Copies that are still flying go with the view.</summary>
    public void Dispose() => _flights.Clear();
}
