/*
 * Keeps the tavern's slots as rows in the player's captain_gacha data, one row per slot definition
 * id. A task changes rows and leaves an ask behind, for the whole offer or for a single slot;
 * Close takes the asks back and copies the rows concerned into the push. Rotate and Sell both
 * write through Fill, which replaces a row outright and has Draw pick its captains. Whatever is
 * sent passes through Listed, which can hold a stored row back from the game.
 */
using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>Draws what the slots of the tavern hold: all of them when the game asks for a rotation, one after it has been bought.</summary>
internal sealed class Recruitment : Rule
{
    private const string Gacha = "captain_gacha";
    private const string Slots = "slots";
    private const string RotationTime = "rotation_time";
    private const string Count = "purchased_count";
    private const string BoughtAt = "purchased_at";
    private const string SoldByStore = "sold_by_store";

    /// <summary>The captain whom the guide has the player hire.</summary>
    private const int FirstCaptain = 40;

    public override void OnTask(Turn turn, PlayerTask task)
    {
        if (task.Action == "generate_captains_gacha")
            Rotate(turn);
        else if (task.Action == "purchase" && task.Data.Text("type") == "captain_shard")
            Sell(turn, task.Data.Int("def_id"));
    }

    public override void Close(Turn turn)
    {
        // The slots' asks are taken before the rotation is looked at, so they are used up even
        // when the whole offer goes out and covers them.
        var sold = Listed(turn, [.. SlotsOf(turn).Where(slot => turn.TakeAsked(AskFor(slot)) > 0)]);
        if (turn.TakeAsked(Gacha) > 0)
            turn.Push[Gacha] = Offer(turn);
        else if (sold.Count > 0)
            turn.Push.Part("captain_gacha_slots")[Slots] = sold;
    }

    /// <summary>An offer of the season can be had again in the next one.</summary>
    public override void ChangeSeason(Turn turn)
    {
        // Slots without an end time keep their count, and a slot that has no row yet is passed
        // over.
        foreach (var slot in SlotsOf(turn).Where(static slot => slot.EndTime > 0))
            RowOf(turn, slot)?[Count] = 0;
    }

    public override void Login(Turn turn)
    {
        // The full offer below covers whatever was asked for, so the asks are dropped lest a later
        // Close send the same again.
        turn.TakeAsked(Gacha);
        foreach (var slot in SlotsOf(turn))
            turn.TakeAsked(AskFor(slot));
        if (turn.Owned.ContainsKey(Gacha) && FeatureFlags.IsOn(turn, FeatureFlags.NewCaptains))
            turn.Push[Gacha] = Offer(turn);
    }

    private static IEnumerable<CaptainNewGachaSlotDefinition> SlotsOf(Turn turn) =>
        turn.Definitions.GetAll<CaptainNewGachaSlotDefinition>(ObjectType.CaptainNewGachaSlot).Where(static slot => slot.Active);

    private static string AskFor(CaptainNewGachaSlotDefinition slot) => $"{Gacha}_{slot.DefId}";

    private static JsonObject? RowOf(Turn turn, CaptainNewGachaSlotDefinition slot) => turn.Owned[Gacha]?[Slots]?[$"{slot.DefId}"]?.AsObject();

    private static JsonObject Offer(Turn turn) => new()
    {
        [RotationTime] = turn.Owned.Part(Gacha).Int(RotationTime),
        [Slots] = Listed(turn, SlotsOf(turn)),
    };

    /// <summary>A slot without captains would hold the game's next rotation up for ever.</summary>
    private static JsonArray Listed(Turn turn, IEnumerable<CaptainNewGachaSlotDefinition> slots) => slots
        .Select(slot => RowOf(turn, slot)).OfType<JsonObject>()
        .Where(static row => row["captains"] is not JsonArray { Count: 0 })
        .Where(row => row.Int(SoldByStore) == 0 || IsUnopened(turn, row))
        .Select(static row => row.DeepClone()).ToJsonArray();

    /// <summary>The store reports a sale before the game has booked it, and until then the game needs the slot's contents.</summary>
    private static bool IsUnopened(Turn turn, JsonObject row) => Definition.GetValueIntArray(turn.Document.Text("captain_gacha_paid")).Contains(row.Int("slot_id"));

    private static void Rotate(Turn turn)
    {
        var interval = SettingsDefinition.RetrieveDefaultDefinition(turn.Definitions)?.GetInt(SettingsDefinition.CaptainRotationInterval) ?? 0;
        turn.Owned.Part(Gacha)[RotationTime] = turn.Now + (interval > 0 ? interval : ServerClock.SecondsPerDay);
        foreach (var slot in SlotsOf(turn))
        {
            // Fill builds a new row, so what has to outlast the rotation is read from the old one
            // first: the time of the last purchase and, for a disposable slot, the count. Without
            // an old row both are 0.
            var before = RowOf(turn, slot) ?? [];
            Fill(turn, slot, slot.IsDisposable ? before.Int(Count) : 0, before.Int(BoughtAt));
        }
        turn.Ask(Gacha);
    }

    private static void Sell(Turn turn, int slotId)
    {
        // A slot that is inactive, or that no rotation has filled yet, sells nothing.
        if (SlotsOf(turn).FirstOrDefault(slot => slot.DefId == slotId) is not { } slot || RowOf(turn, slot) is not { } row)
            return;
        if (slot.ForHardCurrency)
        {
            // The row keeps its captains. Listed shows it from now on just as long as
            // captain_gacha_paid names the slot, and the next Fill drops the mark along with the
            // row.
            row[SoldByStore] = 1;
            return;
        }
        // Whoever reads "2 left" beside a captain means that one.
        if (slot is { SlotType: "shard", LimitedCount: > 0 })
            (row[Count], row[BoughtAt]) = (row.Int(Count) + 1, turn.Now);
        else
            Fill(turn, slot, row.Int(Count) + 1, turn.Now);
        // Where the captains are emptied below, Listed leaves the row out and this ask sends
        // nothing, but the new count and time stay stored.
        turn.Ask(AskFor(slot));
        // The game has taken it off its list until the next rotation.
        if (slot is { PriceId: Material.Gem, PriceAmount: > 0, SlotType: "shard" or CaptainNewGachaSlotDefinition.Chest })
            RowOf(turn, slot)!["captains"] = new JsonArray();
    }

    /// <summary>
    /// A token offer gets no captains key at all, which Listed lets pass; an empty list it would
    /// hold back.
    /// </summary>
    private static void Fill(Turn turn, CaptainNewGachaSlotDefinition slot, int count, int boughtAt)
    {
        var row = new JsonObject { ["slot_id"] = slot.DefId, ["updated_at"] = turn.Now, [BoughtAt] = boughtAt, [Count] = count };
        if (slot.SlotType != "token_offer")
            row["captains"] = Draw(turn, slot);
        turn.Owned.Part(Gacha).Part(Slots)[$"{slot.DefId}"] = row;
    }

    private static JsonArray Draw(Turn turn, CaptainNewGachaSlotDefinition slot)
    {
        // The slot with the lowest order id holds the first captain alone, with the pieces of his
        // first tier, until the player has a piece or a tier of him.
        if (slot == SlotsOf(turn).MinBy(static one => one.OrderId) && IsStranger(turn) && Find(turn, FirstCaptain)?.GetCaptainTier(1) is { } hiring)
            return [Shards(FirstCaptain, hiring.ShardAmount)];

        var pool = slot.GetPool(turn.Level);
        // Whoever is drawn twice brings all his pieces on one card.
        var drawn = new OrderedDictionary<int, int>();
        for (var draw = 0; pool.Count > 0 && draw < slot.DropAmount; draw++)
        {
            // A draw by weight: with chances of 50, 30 and 20, a roll of 60 falls to 10 and then
            // to -20, which picks the second entry. An entry with chance 0 cannot be hit.
            var rest = turn.Random.Next(pool.Sum(static entry => entry.Chance));
            // The condition lowers the roll as it goes, so it depends on First testing the entries
            // in order and once each.
            var entry = pool.First(entry => (rest -= entry.Chance) < 0);
            drawn[entry.CaptainDefId] = drawn.GetValueOrDefault(entry.CaptainDefId) + entry.ShardAmount;
        }
        // The cards stand in the order in which their captains were first drawn. An empty pool
        // gives an empty list.
        return drawn.Select(static captain => Shards(captain.Key, captain.Value)).ToJsonArray();
    }

    private static bool IsStranger(Turn turn) =>
        !turn.Document.Rows("captain_new").Any(static row => row.Int("def_id") == FirstCaptain && row.Int("shards") + row.Int("tier") > 0);

    private static CaptainNewDefinition? Find(Turn turn, int defId) =>
        turn.Definitions.GetDefinition<CaptainNewDefinition>(ObjectType.CaptainNew, defId, logMissingDefinition: false);

    private static JsonObject Shards(int captainDefId, int amount) => new() { ["captain_def_id"] = captainDefId, ["shards"] = amount };
}
