namespace Ostrel.Game.Commands;

/// <summary>A ship lands its sailors at an outpost.</summary>
public sealed class UnloadShipOutpostCommand(ShipModel ship)
    : ShipHalfwayCommand(ship, new UnloadShipOutpostTask { ObjectId = ship.ObjectId }, reportFirst: false);
