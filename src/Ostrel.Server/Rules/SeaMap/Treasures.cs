using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;

namespace Ostrel.Server;

/// <summary>Fills the chest of a treasure that has come out of the fog.</summary>
internal sealed class Treasures : Rule
{
    private const string List = "treasure";

    private static readonly Figures Tuned = Tuning.Section<Figures>("treasure");

    /// <summary>While no answer came a ship may have brought the chest home empty. The game may not run long enough to hear of its contents.</summary>
    public override void OnTask(Turn turn, PlayerTask task)
    {
        if (task.Action != "unload_ship_treasure" || !EmptyTreasures(turn).Any(row => row.Int("def_id") == task.Data.Int("debug_uniqueId")))
            return;
        foreach (var reward in DrawContents(turn))
            Presents.Owe(turn, reward);
    }

    public override void Close(Turn turn)
    {
        foreach (var treasure in EmptyTreasures(turn).Where(row => !row.Flag("done") || turn.Document.HasVoyageTo(ObjectType.Shiptreasure, row.Int("def_id"))))
            turn.Push.AddRow(List, new JsonObject { ["def_id"] = treasure.Int("def_id"), ["rewards"] = DrawContents(turn).ToJsonArray() });
    }

    private static IEnumerable<JsonView> EmptyTreasures(Turn turn) => turn.Document.Rows(List).Where(static row => !row.Array("rewards").Any());

    private static JsonObject[] DrawContents(Turn turn) =>
    [
        Rewards.Purses(turn, Tuned.Purses),
        Rewards.Loads(turn, Tuned.Loads),
        Rewards.OfMaterial(Material.Gem, Tuned.Gems),
        Rewards.OfMaterial(Tuning.RecruitToken, Tuned.Tokens),
    ];

    private sealed record Figures(int Purses, int Loads, int Gems, int Tokens);
}
