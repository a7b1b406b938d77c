/*
 * Asks for a refresh of the challenges and names none.
 */
namespace Ostrel.Game.Server;

public sealed class ChallengesRefreshTask() : BaseTask("refresh_challenges");
