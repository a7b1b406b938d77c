/*
 * Reports quests as seen without saying which, having no own arguments.
 */
namespace Ostrel.Game.Server;

public sealed class MarkQuestSeenTask() : BaseTask("seen_quests");
