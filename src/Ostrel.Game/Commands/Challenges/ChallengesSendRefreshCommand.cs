/*
 * Queues the refresh task with triggerUpdate set; ChallengesWatcher runs this after replacing
 * ended challenges.
 */
namespace Ostrel.Game.Commands;

public sealed class ChallengesSendRefreshCommand : BaseCommand
{
    protected override void Run() => Tasks.AddTask(new ChallengesRefreshTask(), triggerUpdate: true);
}
