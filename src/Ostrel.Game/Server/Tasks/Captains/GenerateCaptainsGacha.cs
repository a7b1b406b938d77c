/*
 * Sends the action alone, since the class adds no properties.
 */
namespace Ostrel.Game.Server;

public sealed class GenerateCaptainsGacha() : BaseTask("generate_captains_gacha");
