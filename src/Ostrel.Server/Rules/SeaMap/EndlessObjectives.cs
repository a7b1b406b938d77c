/*
 * Compares, after each batch, the objective id that a contractor's row names with the objectives
 * it holds. When the place is open and that id is missing, a new objective is drawn and pushed
 * under it. Everything is read from the document, so nothing is remembered here.
 */
using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>
/// Gives an endless contractor his next wish, the first one when his place opens, because it is made for the player's level.
/// One that runs is never sent again: that would wipe out what was delivered.
/// </summary>
internal sealed class EndlessObjectives : Rule
{
    private const string List = "endless_contractor";
    private const string Current = "current_objective_id";

    private static readonly Figures Tuned = Tuning.Section<Figures>("endless");

    public override void Close(Turn turn)
    {
        foreach (var row in turn.Document.Rows(List))
        {
            // An id of zero or less asks for nothing. Otherwise the id is passed on to Draw as the
            // inst_id, by which the next Close recognises the objective as present.
            var id = row.Int(Current);
            if (id > 0 && Islanders.IsOpen(turn, ObjectType.EndlessContractor, row) && !row.Array("objectives").Any(objective => objective.Int("inst_id") == id))
                turn.Push.AddRow(List, new JsonObject { ["def_id"] = row.Int("def_id"), [Current] = id, ["objectives"] = new JsonArray(Draw(turn, id)) });
        }
    }

    private static JsonObject Draw(Turn turn, int id)
    {
        var player = turn.Player;
        // Each slot draws its own number of loads: 3 loads of a material whose load is 40 require
        // 120.
        var slots = KnownGoods.Draw(turn, Tuned.Slots.Draw(turn.Random)).Select((material, index) => new JsonObject
        {
            ["slot_id"] = index + 1,
            ["done"] = false,
            ["material_koef"] = 1,
            ["progress"] = 0,
            ["requirement_amount"] = Tuned.Loads.Draw(turn.Random) * player.LoadOf(material),
            ["requirement_object_def_id"] = material,
            ["requirement_type"] = ObjectType.Material.ToString(),
            ["sailors"] = player.CrewOfAVoyage,
        }).ToJsonArray();
        // Coins follow the number of slots really drawn, so the slots must be built first. With 2
        // purses per slot, 3 slots and a purse of 100, they come to 600. Experience is rounded up:
        // a share of 0.25 of 50 gives 13.
        JsonArray rewards =
        [
            Reward(ObjectType.Material, Material.Coin, Tuned.PursesPerSlot * slots.Count * player.Purse),
            Reward(ObjectType.Xp, 0, Math.Ceiling(Tuned.ShareOfLevel * player.XpOfLevel)),
        ];
        return new JsonObject
        {
            ["inst_id"] = id,
            ["done"] = false,
            ["requirements"] = new JsonObject { ["requirement"] = slots },
            ["rewards"] = new JsonObject { ["reward"] = rewards },
        };
    }

    /// <summary>
    /// The rewards of an objective name their id def_id, where Rewards.Row would write id by
    /// default.
    /// </summary>
    private static JsonObject Reward(ObjectType type, int id, double amount) => Rewards.Row(type, id, amount, idKey: "def_id");

    private sealed record Figures(Between Slots, Between Loads, int PursesPerSlot, double ShareOfLevel);
}
