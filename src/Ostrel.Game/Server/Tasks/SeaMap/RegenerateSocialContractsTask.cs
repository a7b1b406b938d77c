/*
 * Asks for new social contracts, without any arguments of its own.
 */
namespace Ostrel.Game.Server;

public sealed class RegenerateSocialContractsTask() : BaseTask("regenerate_social_contracts");
