namespace Ostrel.Game.Commands;

/// <summary>Joins a group challenge while that is possible, and asks who else is in it.</summary>
public sealed class ChallengeOptInCommand(int incrementalId) : GuardedCommand
{
    public override bool IsAllowed => Challenge?.JoinAvailable(Now) == true;

    private ChallengeData? Challenge => GameContext.Challenges.GetChallenge(incrementalId);

    protected override void Act()
    {
        var challenge = Challenge!;
        (challenge.Joined, challenge.PlayersUpdating) = (true, true);
        Tasks.AddTask(new ChallengeOptInTask(incrementalId));
        Tasks.AddTask(new ChallengeGetDataTask(incrementalId), triggerUpdate: true);
        GameContext.Challenges.DispatchUpdated();
    }
}
