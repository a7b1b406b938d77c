/*
 * Narrows SpeedUpBubble to the producing state and adds nothing else.
 */
namespace Ostrel.Game.Windows;

public sealed class BuildingProductionSpeedUp() : SpeedUpBubble(BuildingModel.Producing);
