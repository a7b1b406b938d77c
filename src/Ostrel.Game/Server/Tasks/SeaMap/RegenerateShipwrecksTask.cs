/*
 * Sends the action "generate_wreck" alone, with no arguments of its own.
 */
namespace Ostrel.Game.Server;

public sealed class RegenerateShipwrecksTask() : BaseTask("generate_wreck");
