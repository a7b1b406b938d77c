namespace Ostrel.Game.Commands;

/// <summary>Takes the reward of a quest's next level.</summary>
public sealed class TreasureHuntQuestClaim(TreasureHuntQuest quest) : TreasureHuntCommand
{
    private readonly int _level = quest.RewardLevel;

    public override bool IsAllowed => quest.RewardLevel == _level && _level > quest.ConfirmedLevel;

    /// <summary>Marks the level that pays next as paid, here and at the server.</summary>
    internal static void ConfirmSingle(TreasureHuntQuest quest)
    {
        Log.Debug("Going to confirm quest {0} level {1}", quest.DefId, quest.RewardLevel);
        Tasks.AddTask(new TreasureHuntConfirmTilemapQuestTask(quest.MapDefId, quest.DefId, quest.RewardLevel));
        quest.GetLevel(quest.RewardLevel)?.IsDone = true;
        quest.Init(quest.Progress, confirmedLevel: quest.RewardLevel);
    }

    protected override void Act()
    {
        var rewards = quest.Rewards;
        ConfirmSingle(quest);
        new AddRewardsCommand(rewards).Execute();
        Quests.DispatchUpdated();
    }
}
