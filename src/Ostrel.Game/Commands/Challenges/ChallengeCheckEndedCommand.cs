/*
 * Queues a ChallengeCheckEndedTask for the given id and changes nothing else.
 */
namespace Ostrel.Game.Commands;

public sealed class ChallengeCheckEndedCommand(int incrementId) : BaseCommand
{
    protected override void Run() => Tasks.AddTask(new ChallengeCheckEndedTask(incrementId));
}
