using System.Text.Json;
using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;
using Ostrel.Game.Server;

namespace Ostrel.Server;

/// <summary>The hunt's shop: each slot holds one thing, and the same again some time after it was bought. That wait outlasts a change of maps.</summary>
internal sealed class HuntShop : Rule
{
    /// <summary>The slots that were bought for money, whose goods the game has not got yet.</summary>
    private const string Paid = "hunt_paid";

    /// <summary>The map whose slots the game knows.</summary>
    private const string Told = "shop_told";

    private const string Purse = "purse";

    private static readonly Figures Tuned = Tuning.Section<Figures>("huntShop");

    public override void OnTask(Turn turn, PlayerTask task)
    {
        switch (task.Action)
        {
            case "purchase_tilemap_shop_item" when SlotOf(turn, task) is { } slot:
                Sell(turn, slot);
                break;
            case "tilemap_videoad_during_slot_cooldown" when SlotOf(turn, task) is { } slot:
                HalveWait(turn, StateOf(turn, slot));
                break;
            case "refresh_tilemap_shop":
                Hunts.Owned(turn).Remove(Told);
                break;
        }
    }

    public override void Close(Turn turn)
    {
        PushSlots(turn);
        foreach (var goods in TakePaid(turn))
            turn.Push.AddRow(TagName.TilemapShopPaymentRewards, ShopRow(turn, goods));
    }

    public override void Settle(Turn turn)
    {
        foreach (var goods in TakePaid(turn))
            Hunts.Owe(turn, goods.RowFor(turn));
    }

    public override void Login(Turn turn)
    {
        (turn.Owned[Hunts.Key] as JsonObject)?.Remove(Told);
        PushSlots(turn);
    }

    private static ShopSlot? SlotOf(Turn turn, PlayerTask task) => Hunts.MapOf(turn, task)?.ShopSlots.GetValueOrDefault(task.Data.Int("slot_id"));

    private static JsonObject StateOf(Turn turn, ShopSlot slot) => Hunts.Entry(turn, "slots", slot.SlotId);

    private static Shelf? ShelfOf(Turn turn, int slotId) =>
        (turn.World.Options.Tester ? Tuned.TesterSlots.GetValueOrDefault(slotId) : null) ?? Tuned.Slots.GetValueOrDefault(slotId);

    private static void Sell(Turn turn, ShopSlot slot)
    {
        var state = StateOf(turn, slot);
        state["sold_at"] = turn.Now;
        state["wait"] = slot.BuyableGroups.Values.FirstOrDefault()?.CoolDownAfterBuy ?? 0;
        state["videos"] = turn.World.Options.Tester ? Tuned.TesterVideos : 0;
        state["changed"] = 1;
        if (ShelfOf(turn, slot.SlotId) is { Buyable: > 0 } shelf)
            turn.Owned.List(Paid).Add(JsonSerializer.SerializeToNode(shelf.Goods));
    }

    private static void HalveWait(Turn turn, JsonObject state)
    {
        var left = state.Int("sold_at") + state.Int("wait") - turn.Now;
        if (left > 0 && state.Int("videos") > 0)
            (state["wait"], state["videos"]) = (state.Int("wait") - left / 2, state.Int("videos") - 1);
        state["changed"] = 1;
    }

    private static IEnumerable<HuntGoods> TakePaid(Turn turn) =>
        turn.Owned.Remove(Paid, out var paid) ? JsonSerializer.Deserialize<HuntGoods[][]>(paid)!.SelectMany(static goods => goods) : [];

    private static void PushSlots(Turn turn)
    {
        if (Hunts.RunningMap(turn) is not { } map)
            return;
        var isKnown = Hunts.Owned(turn).Int(Told) == map.DefId;
        Hunts.Owned(turn)[Told] = map.DefId;
        foreach (var slot in map.ShopSlots.Values)
        {
            if (ShelfOf(turn, slot.SlotId) is not { } shelf)
                continue;
            var state = StateOf(turn, slot);
            var isFresh = state.ContainsKey("sold_at") ? turn.Now >= state.Int("sold_at") + state.Int("wait") : !state.ContainsKey("stocked");
            if (isFresh)
            {
                state.Clear();
                state["stocked"] = turn.Now;
            }
            // A price stays as it was first told, also when the player has grown since.
            if (!state.ContainsKey(Purse))
                state[Purse] = turn.Player.Purse;
            if (state.Remove("changed") || isFresh || !isKnown)
                turn.Push.AddRow(TagName.TilemapShop, Row(turn, map, slot, shelf, isFresh));
        }
    }

    private static JsonObject Row(Turn turn, TileMapDefinition map, ShopSlot slot, Shelf shelf, bool isFresh)
    {
        var state = StateOf(turn, slot);
        var isSold = state.ContainsKey("sold_at");
        var (costId, costAmount) = shelf.Buyable > 0 ? (shelf.Buyable, 1) : shelf.Price?.For(state.Int(Purse)) ?? default;
        return new JsonObject
        {
            ["map_def_id"] = map.DefId,
            ["slot_id"] = slot.SlotId,
            ["from_buyable_group_def_id"] = slot.BuyableGroups.Keys.FirstOrDefault(),
            ["ui_type"] = shelf.Goods.Length > 1 ? "group_of_rewards" : "single_reward",
            ["reward"] = shelf.Goods.Select(goods => ShopRow(turn, goods)).ToJsonArray(),
            ["cost_type"] = shelf.Buyable > 0 ? "real_payment" : ObjectType.Material.ToString(),
            ["cost_id"] = costId,
            ["cost_amount"] = costAmount,
            ["type"] = isSold ? "depleted_on_cooldown" : "standard",
            ["stacks"] = isSold ? 0 : 1,
            ["stacks_at_creation"] = 1,
            ["generated_at"] = state.Int(isSold ? "sold_at" : "stocked"),
            ["duration"] = isSold ? state.Int("wait") : -1,
            ["video_speedups"] = state.Int("videos"),
            ["is_freshly_generated"] = isFresh,
        };
    }

    private static JsonObject ShopRow(Turn turn, HuntGoods goods) => goods.RowFor(turn, idKey: "material_id");

    private sealed record Figures(Dictionary<int, Shelf> Slots, Dictionary<int, Shelf> TesterSlots, int TesterVideos);

    /// <param name="Price">Without one, and without a buyable, it is free.</param>
    /// <param name="Buyable">What the store sells it as.</param>
    private sealed record Shelf(HuntGoods[] Goods, HuntGoods? Price = null, int Buyable = 0);
}
