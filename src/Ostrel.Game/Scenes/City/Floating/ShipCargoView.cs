namespace Ostrel.Game.Scenes;

/// <summary>The crate that a ship has brought home.</summary>
public sealed class ShipCargoView(ShipCargoModel model) : CargoView(model, startPos: -25, topPos: -15, bottomPos: -20, rotationZ: 40);
