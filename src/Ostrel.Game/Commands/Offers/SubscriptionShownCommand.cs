namespace Ostrel.Game.Commands;

/// <summary>The subscription's offer has opened by itself; the wait until it does so again begins.</summary>
public sealed class SubscriptionShownCommand : BaseCommand
{
    protected override void Run()
    {
        var subscription = GameContext.Subscription;
        subscription.Shown = Now;
        Tasks.AddTask(new ShowSubscriptionTask { DefId = subscription.Avail!.DefId });
    }
}
