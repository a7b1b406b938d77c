using Ostrel.Game.Foundation;
using Ostrel.Game.Server;

namespace Ostrel.Game.Commands;

/// <summary>Joins a group challenge while that is possible, and asks who else is in it.</summary>
public sealed class ChallengeOptInCommand(int incrementalId) : BaseCommand
{
    protected override void Run()
    {
        var model = GameContext.Challenges;
        if (model.GetChallenge(incrementalId) is not { } challenge || !challenge.JoinAvailable(Now))
            return;
        (challenge.Joined, challenge.PlayersUpdating) = (true, true);
        Tasks.AddTask(new ChallengeOptInTask(incrementalId));
        Tasks.AddTask(new ChallengeGetDataTask(incrementalId), triggerUpdate: true);
        model.DispatchUpdated();
    }
}
