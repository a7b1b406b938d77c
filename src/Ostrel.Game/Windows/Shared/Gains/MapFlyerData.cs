namespace Ostrel.Game.Windows;

/// <param name="EventType">The name of the fleet's event: the ship has reached its place, or the home port.</param>
public sealed record MapFlyerData(ShipModel Ship, string EventType);
