/*
 * Carries only the common map location fields; its crew, travel time and linked ids stay 0.
 */
namespace Ostrel.Game.Definitions;

public sealed class MapEditorLocationDefinition : MapLocationDefinition;
