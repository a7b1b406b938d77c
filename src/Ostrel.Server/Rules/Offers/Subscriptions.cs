using Ostrel.Game.Definitions;
using Ostrel.Game.Server;

namespace Ostrel.Server;

/// <summary>Which subscription is on offer. One with a free trial shows no other price, so another follows it.</summary>
internal sealed class Subscriptions : Rule
{
    private const string Key = "subscription";
    private const string Tried = "subscription_tried";
    private const string Ends = "subscription_ends";
    private const int Trial = 1;
    private const int ForGems = 2;
    private const int InTheStore = 3;

    public override void OnTask(Turn turn, PlayerTask task)
    {
        if (task.Action != "activate_subscription")
            return;
        turn.Owned[Tried] = true;
        var subscription = turn.Definitions.GetDefinition<SubscriptionDefinition>(ObjectType.Subscription, task.Data.Int("def_id"));
        turn.Owned[Ends] = turn.Now + subscription?.GetPriceDef(task.Data.Int("price_def_id"))?.Duration;
        turn.Ask(TagName.Subscription);
    }

    public override void Close(Turn turn)
    {
        if (turn.TakeAsked(TagName.Subscription) > 0)
            turn.Push[TagName.Subscription] = OnOffer(turn);
        if (turn.Owned.Int(Ends) is > 0 and var end && end <= turn.Now)
        {
            turn.Owned.Remove(Ends);
            turn.Push.AddRow(TagName.PushItemShowOnly, Presents.Message("CLUB_OVER"));
        }
    }

    public override void Login(Turn turn)
    {
        turn.TakeAsked(TagName.Subscription);
        var subscription = turn.Document.Object(Key)?.Thaw() ?? [];
        subscription["current_def_id"] = OnOffer(turn);
        turn.Push[Key] = subscription;
    }

    private static int OnOffer(Turn turn) => turn.Owned.Int(Tried) == 0 ? Trial : turn.World.Options.Tester ? InTheStore : ForGems;
}
