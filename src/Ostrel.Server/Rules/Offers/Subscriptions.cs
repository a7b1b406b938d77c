using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Server;

namespace Ostrel.Server;

/// <summary>Which subscription is on offer. One with a free trial shows no other price, so another follows it.</summary>
internal sealed class Subscriptions : Rule
{
    private const string Key = "subscription";
    private const string Tried = "subscription_tried";
    private const string Farewell = "subscription_farewell";
    private const int Trial = 1;
    private const int ForGems = 2;
    private const int InTheStore = 3;

    public override void OnTask(Turn turn, PlayerTask task)
    {
        if (task.Action != "activate_subscription")
            return;
        turn.Owned[Tried] = true;
        turn.Ask(TagName.Subscription);
    }

    public override void Close(Turn turn)
    {
        if (turn.TakeAsked(TagName.Subscription) > 0)
            turn.Push[TagName.Subscription] = OnOffer(turn);
        // Nobody is told of one that ended before the server took notice: a city keeps the last for ever.
        if (EndOf(turn) > turn.Now)
            turn.Owned[Farewell] = true;
        else if (turn.Owned.Remove(Farewell))
            turn.Push.AddRow(TagName.PushItemShowOnly, Presents.Message("CLUB_OVER"));
    }

    public override void Login(Turn turn)
    {
        turn.TakeAsked(TagName.Subscription);
        var subscription = turn.Document.Object(Key)?.Thaw() ?? [];
        subscription["current_def_id"] = OnOffer(turn);
        turn.Push[Key] = subscription;
    }

    /// <summary>Of the one that the player had last; 0 without one.</summary>
    private static int EndOf(Turn turn)
    {
        var last = turn.Document.Rows(Key).FirstOrDefault(static row => row.Flag("active"));
        return turn.Definitions.GetDefinition<SubscriptionDefinition>(ObjectType.Subscription, last.Int("def_id"), logMissingDefinition: false)
            ?.GetPriceDef(last.Int("purchased_price_def_id")) is { } price ? last.Int("purchased") + price.Duration : 0;
    }

    private static int OnOffer(Turn turn) => turn.Owned.Int(Tried) == 0 ? Trial : turn.World.Options.Tester ? InTheStore : ForGems;
}
