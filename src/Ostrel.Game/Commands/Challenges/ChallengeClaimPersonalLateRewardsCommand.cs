using Ostrel.Game.Definitions;
using Ostrel.Game.Models;

namespace Ostrel.Game.Commands;

/// <summary>Takes all that was left lying in personal challenges that have ended.</summary>
public sealed class ChallengeClaimPersonalLateRewardsCommand : ChallengeClaimCommand
{
    protected override void Run()
    {
        if (Model.GetLateRewards(ChallengeType.Personal) is not { Count: > 0 } rewards)
            return;
        rewards.ForEach(Take);
        ShowChest(Sum(rewards), "DC016", ChallengesUtils.RetrieveDefaultChestImage(), thenReopen: true);
        Model.DispatchUpdated();
    }
}
