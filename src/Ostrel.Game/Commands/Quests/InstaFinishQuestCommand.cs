namespace Ostrel.Game.Commands;

/// <summary>Lets a tester skip a quest, without its reward.</summary>
public sealed class InstaFinishQuestCommand(QuestModel quest) : GuardedCommand
{
    public override bool IsAllowed => GameContext.SessionData.IsTester && quest.IsActive;

    protected override void Act()
    {
        Tasks.AddTask(new InstaFinishQuestTask { QuestDefId = quest.DefId });
        GameContext.Quests.ConfirmQuest(quest.DefId);
    }
}
