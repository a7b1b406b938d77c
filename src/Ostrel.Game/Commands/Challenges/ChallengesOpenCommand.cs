namespace Ostrel.Game.Commands;

/// <summary>The one way to the challenges. Rewards of those that have ended come first, and lead here again.</summary>
/// <param name="initialOpening">False on the way back from one of them: the list stands where it stood.</param>
public sealed class ChallengesOpenCommand(bool initialOpening) : BaseCommand
{
    protected override void Run()
    {
        var (model, ui) = (GameContext.Challenges, GameContext.UI);
        if (model.HasLateReward(ChallengeType.Personal))
        {
            ui.Show(UIView.ChallengePersonalRewardsMessage, UILayerType.Alert, new ChallengePersonalRewardsMessageData(ChallengesUtils.RetrieveDefaultChestImage()));
        }
        else if (model.GetLateRewards(ChallengeType.Everyone) is [var reward, ..])
        {
            var message = new ChallengeGroupRewardsMessageData(reward, RetrieveEveryoneMilestoneImage(model.GetChallenge(reward.ForChallengeId), reward), reward.AvatarUrl);
            ui.Show(UIView.ChallengeGroupRewardsMessage, UILayerType.Alert, message);
        }
        else
        {
            if (initialOpening)
                model.LastSlotsScrollPosition = 0;
            ui.Show(UIView.Challenges, UILayerType.Window, new ChallengesViewData(model));
        }
    }

    private static string? RetrieveEveryoneMilestoneImage(ChallengeData? challenge, ChallengeReward reward) =>
        GameContext.Definitions.GetDefinition<ChallengeDefinition>(ObjectType.Challenge, challenge?.DefId ?? reward.ForChallengeDefId, logMissingDefinition: false)
            ?.GetEveryoneMilestone(reward.ForRank, reward.EveryoneTypeTopPercens)?.Texture;
}

public sealed record ChallengesViewData(ChallengesModel Model);

/// <param name="Texture">The picture of the chest.</param>
public sealed record ChallengePersonalRewardsMessageData(string? Texture);

/// <param name="Texture">The cup of the player's result.</param>
public sealed record ChallengeGroupRewardsMessageData(ChallengeReward Reward, string? Texture, string? PlayerAvatar);
