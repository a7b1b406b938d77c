namespace Ostrel.Game.Commands;

/// <summary>Takes over what the login says of the subscription.</summary>
public sealed class SubscriptionUpdateCommand(JsonView? data) : BaseCommand
{
    protected override void Run()
    {
        if (data is { } subscription)
            GameContext.Subscription.Init(subscription);
    }
}
