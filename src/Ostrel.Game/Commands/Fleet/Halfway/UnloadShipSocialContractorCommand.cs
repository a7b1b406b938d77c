namespace Ostrel.Game.Commands;

/// <summary>A ship delivers to a neighbour.</summary>
public sealed class UnloadShipSocialContractorCommand(ShipModel ship)
    : ShipHalfwayCommand(ship, new UnloadShipSocialContractTask { ObjectId = ship.ObjectId }, reportFirst: false);
