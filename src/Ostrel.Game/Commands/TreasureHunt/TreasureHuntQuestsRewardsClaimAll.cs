namespace Ostrel.Game.Commands;

/// <param name="claimables">None when only supplies are left.</param>
/// <param name="rewards">Those of all their reached levels, added up.</param>
public sealed class TreasureHuntQuestsRewardsClaimAll(IReadOnlyList<TreasureHuntQuest> claimables, IReadOnlyList<IReward> rewards) : TreasureHuntCommand
{
    public override bool IsAllowed => claimables.All(static quest => quest.GetClaimableLevels().Count > 0);

    protected override void Act()
    {
        foreach (var quest in claimables)
        {
            for (var left = quest.GetClaimableLevels().Count; left > 0; left--)
                TreasureHuntQuestClaim.ConfirmSingle(quest);
        }
        new AddRewardsCommand(rewards).Execute();
        Quests.DispatchUpdated();
    }
}
