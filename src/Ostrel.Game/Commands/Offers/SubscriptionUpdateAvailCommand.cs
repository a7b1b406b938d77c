/*
 * With a defId it replaces the subscription on offer; with null it keeps Avail, and dispatches the
 * update either way.
 */
namespace Ostrel.Game.Commands;

/// <summary>The server offers another subscription.</summary>
public sealed class SubscriptionUpdateAvailCommand(int? defId) : BaseCommand
{
    protected override void Run()
    {
        if (defId is { } offered)
            GameContext.Subscription.Avail = SubscriptionModel.FindDefinition(offered);
        GameContext.Subscription.DispatchAvailUpdate();
    }
}
