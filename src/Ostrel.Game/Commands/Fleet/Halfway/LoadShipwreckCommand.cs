namespace Ostrel.Game.Commands;

/// <summary>A ship loots a wreck.</summary>
public sealed class LoadShipwreckCommand(ShipModel ship)
    : ShipHalfwayCommand(ship, new LoadShipwreckTask { ObjectId = ship.ObjectId }, reportFirst: true);
