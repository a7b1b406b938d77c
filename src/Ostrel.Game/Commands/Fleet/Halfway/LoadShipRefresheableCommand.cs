namespace Ostrel.Game.Commands;

/// <summary>A ship empties a source that then rests.</summary>
public sealed class LoadShipRefresheableCommand(ShipModel ship)
    : ShipHalfwayCommand(ship, new LoadShipRefresheableTask { ObjectId = ship.ObjectId }, reportFirst: true);
