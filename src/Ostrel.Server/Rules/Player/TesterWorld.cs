using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;
using Ostrel.Game.Server;

namespace Ostrel.Server;

/// <summary>What a server with adverts and a store would say, so that a tester meets every window.</summary>
internal sealed class TesterWorld : Rule
{
    private const string Videos = "video_rewards";

    private static readonly Figures Tuned = Tuning.Section<Figures>("tester");

    public override void OnTask(Turn turn, PlayerTask task)
    {
        if (!turn.World.Options.Tester)
            return;
        if (task.Action == "rate_box")
            turn.Owned["rated"] = true;
        if (task.Action == "offer_wall_tracking" && task.Data.Text("action_type") == "closed")
            Presents.Owe(turn, Rewards.OfMaterial(Material.Gem, Tuned.OfferwallGems));
    }

    public override void Close(Turn turn)
    {
        if (!turn.World.Options.Tester || turn.Owned.Int("tester_greeted") == 1)
            return;
        turn.Owned["tester_greeted"] = true;
        turn.Push.AddRow(TagName.PushItemShowOnly, Presents.Message("TESTER_WORLD"));
    }

    public override void Login(Turn turn)
    {
        var isTester = turn.World.Options.Tester;
        // The game saves how many he has watched; without a tester that must not switch them on.
        if (!isTester && turn.Document.Has(Videos))
            turn.Push[Videos] = null;
        if (isTester && !turn.Document.Has(Videos))
            turn.Push[Videos] = new JsonObject { ["enabled"] = 1, ["cooldown"] = ServerClock.SecondsPerHour, ["max_watchable_times"] = Tuned.VideosPerHour };
        // A pack without a price is never offered.
        if (isTester)
        {
            foreach (var (packType, priceId) in Tuned.PackPrices)
                turn.Push.AddRow("dwh_price_ids", new JsonObject { ["pack_type"] = packType, ["price_id"] = priceId });
        }

        if (isTester && turn.Owned.Int("rated") == 0)
            turn.Push[TagName.ShowRating] = new JsonObject { ["delay"] = Tuned.RatingDelay };
    }

    private sealed record Figures(int VideosPerHour, int OfferwallGems, int RatingDelay, Dictionary<string, int> PackPrices);
}
