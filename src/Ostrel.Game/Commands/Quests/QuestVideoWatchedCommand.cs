namespace Ostrel.Game.Commands;

/// <summary>Counts a watched video as one finished task of a quest.</summary>
public sealed class QuestVideoWatchedCommand(QuestModel quest) : GuardedCommand
{
    public override bool IsAllowed => quest.TakesVideo;

    protected override void Act()
    {
        quest.SetVideoAddTaskViewed();
        Tasks.AddTask(new QuestVideoaddWatchedTask { QuestDefId = quest.DefId });
    }
}
