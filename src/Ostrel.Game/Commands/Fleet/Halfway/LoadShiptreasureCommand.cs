namespace Ostrel.Game.Commands;

/// <summary>A ship lifts a treasure.</summary>
public sealed class LoadShiptreasureCommand(ShipModel ship)
    : ShipHalfwayCommand(ship, new LoadShiptreasureTask { ObjectId = ship.ObjectId }, reportFirst: true);
