using Ostrel.Game.Server;

namespace Ostrel.Server;

/// <summary>Which subscription is on offer. One with a free trial shows no other price, so another follows it.</summary>
internal sealed class Subscriptions : Rule
{
    private const string Key = "subscription";
    private const string Tried = "subscription_tried";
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
