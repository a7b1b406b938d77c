using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>Fills the chest of a treasure that has come out of the fog.</summary>
internal sealed class Treasures : Rule
{
    private const string List = "treasure";

    private static readonly Figures Tuned = Tuning.Section<Figures>("treasure");

    public override void Close(Turn turn)
    {
        foreach (var treasure in turn.Document.Rows(List).Where(static row => !row.Flag("done") && !row.Array("rewards").Any()))
        {
            turn.Push.AddRow(List, new JsonObject
            {
                ["def_id"] = treasure.Int("def_id"),
                ["rewards"] = new JsonArray(
                    Rewards.Purses(turn, Tuned.Purses),
                    Rewards.Loads(turn, Tuned.Loads),
                    Rewards.OfMaterial(Material.Gem, Tuned.Gems),
                    Rewards.OfMaterial(Tuning.RecruitToken, Tuned.Tokens)),
            });
        }
    }

    private sealed record Figures(int Purses, int Loads, int Gems, int Tokens);
}
