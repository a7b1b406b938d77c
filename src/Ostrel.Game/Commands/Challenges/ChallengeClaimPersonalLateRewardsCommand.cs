namespace Ostrel.Game.Commands;

/// <summary>Takes all that was left lying in personal challenges that have ended.</summary>
public sealed class ChallengeClaimPersonalLateRewardsCommand : ChallengeClaimCommand
{
    public override bool IsAllowed => Model.HasLateReward(ChallengeType.Personal);

    protected override void Act()
    {
        var rewards = Model.GetLateRewards(ChallengeType.Personal);
        rewards.ForEach(Take);
        ShowChest(Sum(rewards), "DC016", ChallengesUtils.RetrieveDefaultChestImage(), thenReopen: true);
        Model.DispatchUpdated();
    }
}
