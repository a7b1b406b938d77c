namespace Ostrel.Game.Commands;

/// <summary>A ship loads at a source.</summary>
public sealed class LoadShipUpgradeableCommand(ShipModel ship)
    : ShipHalfwayCommand(ship, new LoadShipUpgradeableTask { ObjectId = ship.ObjectId }, reportFirst: true);
