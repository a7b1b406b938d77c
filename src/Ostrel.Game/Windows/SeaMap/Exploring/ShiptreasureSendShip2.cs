/*
 * Binds the newer salvage window to shiptreasures and leaves its behaviour to the base.
 */
namespace Ostrel.Game.Windows;

public sealed class ShiptreasureSendShip2 : BaseSalvageSendShip2<ShiptreasureModel>;
