namespace Ostrel.Game.Commands;

/// <summary>A ship delivers to a global contractor.</summary>
public sealed class UnloadShipGlobalContractorCommand(ShipModel ship)
    : ShipHalfwayCommand(ship, new UnloadShipGlobalContractorTask { ObjectId = ship.ObjectId }, reportFirst: true);
