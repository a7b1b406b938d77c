/*
 * Queues the server's task, then marks this one quest seen in the local model.
 */
namespace Ostrel.Game.Commands;

public sealed class MarkQuestSeenCommand(int questDefId) : BaseCommand
{
    protected override void Run()
    {
        Tasks.AddTask(new MarkQuestSeenTask());
        GameContext.Quests.MarkQuestSeen(questDefId);
    }
}
