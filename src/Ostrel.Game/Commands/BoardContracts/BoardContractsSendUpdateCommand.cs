namespace Ostrel.Game.Commands;

/// <summary>Asks the server to fill the slots whose time is over.</summary>
/// <param name="forced">At once. Otherwise some time within a minute, since an event ends for all players in the same second.</param>
public sealed class BoardContractsSendUpdateCommand(bool forced) : BaseCommand
{
    private const int LongestDelay = 60;

    protected override void Run()
    {
        if (forced)
            Tasks.AddTask(new BoardContractsUpdateTask(), triggerUpdate: true);
        else
            GameContext.SynchronizedTime.AddTrigger(DelayedSend, Random.Shared.NextDouble() * LongestDelay);
    }

    private static void DelayedSend() => GameContext.CommunicationStack?.AddTask(new BoardContractsUpdateTask());
}
