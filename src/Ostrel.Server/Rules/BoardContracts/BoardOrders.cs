using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;
using Ostrel.Game.Server;

namespace Ostrel.Server;

/// <summary>Draws what the townspeople pin up.</summary>
internal static class BoardOrders
{
    public static readonly Figures Tuned = Tuning.Section<Figures>("board");

    public static JsonObject Next(Turn turn, int slotId)
    {
        if (turn.World.Options.Tester && slotId == Tuned.VideoSlot)
        {
            var video = Row(turn, slotId, BoardContractKind.VideoReward);
            video["prestige_points"] = Tuned.Points[0];
            return video;
        }

        var goods = KnownGoods.Draw(turn, turn.Random.Next(Tuned.Points.Length) + 1);
        // Beyond one load of each good, it must fit into the store beside all that the player keeps there.
        var room = (int)(turn.Document.Int("mat_slot_max") * Tuned.ShareOfStore / goods.Length);
        var wanted = goods.Select(good =>
        {
            var load = turn.Player.LoadOf(good);
            return (good, Math.Clamp(room, load, Tuned.Loads.Draw(turn.Random) * load));
        }).ToList();
        var isRush = turn.Random.NextDouble() < Tuned.Rush.Chance && !Others(turn, slotId).Any(static other => other.Text("type") == BoardContractKind.TimeLimited);
        return isRush
            ? Order(turn, Row(turn, slotId, BoardContractKind.TimeLimited, Tuned.Rush.Hours * ServerClock.SecondsPerHour), wanted, Tuned.Rush.Factor)
            : Order(turn, Row(turn, slotId, BoardContractKind.Standard), wanted);
    }

    /// <summary>It can be handed in at once: a little of what the player has most of.</summary>
    public static JsonObject ForTheGuide(Turn turn, int slotId)
    {
        var stock = turn.Document.Rows("material").ToLookup(static row => row.Int("def_id"), static row => row.Number("amount"));
        var good = KnownGoods.Of(turn).MaxBy(id => stock[id].Sum());
        return Order(turn, Row(turn, slotId, BoardContractKind.Guide), [(good, Math.Clamp((int)stock[good].Sum() / 2, 1, turn.Player.MedianCapacity))]);
    }

    /// <summary>The wait after a skip.</summary>
    public static JsonObject Pause(Turn turn, int slotId) => Row(
        turn, slotId, BoardContractKind.Cooldown, SettingsDefinition.RetrieveDefaultDefinition(turn.Definitions)?.GetInt(SettingsDefinition.BoardContractExchangeCooldown) ?? 0);

    private static JsonObject Row(Turn turn, int slotId, string type, int duration = 0) =>
        new() { ["slot_id"] = slotId, ["type"] = type, ["generated_at"] = turn.Now, ["duration"] = duration };

    private static IEnumerable<JsonObject> Others(Turn turn, int slotId) => turn.Owned.Rows(TagName.BoardContract).Where(slot => slot.Int("slot_id") != slotId);

    private static JsonObject Order(Turn turn, JsonObject row, List<(int Good, int Amount)> wanted, int factor = 1)
    {
        var player = turn.Player;
        var loads = wanted.Sum(one => (double)one.Amount / player.LoadOf(one.Good));
        // A share of the first levels would be a point or two.
        var xpPerLoad = Math.Max(player.Level, Tuned.ShareOfLevelPerLoad * player.XpOfLevel);
        var points = Tuned.Points[wanted.Count - 1];
        var faces = Others(turn, row.Int("slot_id")).Select(static other => other.Int("board_contractor_id")).ToList();
        row["board_contractor_id"] = turn.Draw(turn.Definitions.GetAll<BoardContractorDefinition>(ObjectType.BoardContractor), int.MaxValue)
            .MinBy(who => faces.Count(face => face == who.DefId))?.DefId;
        row["difficulty"] = (int)Math.Ceiling(loads);
        row["prestige_points"] = points;
        row["requirements"] = wanted.Select(static one => new JsonObject { ["material_id"] = one.Good, ["amount"] = one.Amount }).ToJsonArray();
        row["rewards"] = new JsonArray(
            Reward(ObjectType.Material, Material.Coin, Math.Round(factor * Tuned.PursesPerGood * wanted.Count * player.Purse * Math.Min(1, (double)player.Level / Tuned.FullPayFromLevel))),
            Reward(ObjectType.Xp, 0, Math.Ceiling(factor * loads * xpPerLoad)));
        foreach (var pass in turn.Definitions.GetAll<BattlepassDefinition>(ObjectType.Battlepass).Where(pass => Events.IsRunning(turn, pass.EventId)))
            row.List("rewards").Add(Reward(ObjectType.Material, pass.CollectedMaterialId, Tuned.PassPointsPerPoint * points));
        return row;
    }

    private static JsonObject Reward(ObjectType type, int id, double amount) => Rewards.Row(type, id, amount, idKey: "material_id");

    /// <param name="Points">The renown for a contract of one good, of two, and so on.</param>
    /// <param name="FullPayFromLevel">Below it, coins would soon buy nothing that the player still wants.</param>
    internal sealed record Figures(
        int FromLevel, int Slots, int GuideSlot, int VideoSlot, int[] Points, Between Loads, double ShareOfStore,
        int PursesPerGood, int FullPayFromLevel, double ShareOfLevelPerLoad, int PassPointsPerPoint, RushFigures Rush);

    /// <summary>One order at most is urgent: it goes after some hours, and pays so many times the usual.</summary>
    internal sealed record RushFigures(double Chance, int Hours, int Factor);
}
