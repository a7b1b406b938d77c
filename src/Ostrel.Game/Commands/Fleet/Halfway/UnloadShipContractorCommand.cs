namespace Ostrel.Game.Commands;

/// <summary>A ship delivers to a contractor.</summary>
public sealed class UnloadShipContractorCommand(ShipModel ship)
    : ShipHalfwayCommand(ship, new UnloadShipContractorTask { ObjectId = ship.ObjectId }, reportFirst: false);
