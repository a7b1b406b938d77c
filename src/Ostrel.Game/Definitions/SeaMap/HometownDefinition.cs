/*
 * Adds nothing to the common map location, so its sailors, travel time and linked ids stay 0.
 */
namespace Ostrel.Game.Definitions;

public sealed class HometownDefinition : MapLocationDefinition;
