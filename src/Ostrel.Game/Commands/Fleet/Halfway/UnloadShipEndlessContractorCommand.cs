namespace Ostrel.Game.Commands;

/// <summary>A ship delivers to an endless contractor.</summary>
public sealed class UnloadShipEndlessContractorCommand(ShipModel ship)
    : ShipHalfwayCommand(ship, new UnloadShipEndlessContractorTask { ObjectId = ship.ObjectId }, reportFirst: false);
