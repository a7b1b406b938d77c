/*
 * After each batch, looks for unfinished contractors in the document whose final reward is still
 * empty, and pushes the contents of their chest. Once the document holds contents, the row is
 * passed over.
 */
using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>Fills the chest that some contractors give for their last contract.</summary>
internal sealed class ContractorChests : Rule
{
    private const string List = "contractor";
    private const string Contents = "final_reward";

    public override void Close(Turn turn)
    {
        foreach (var row in turn.Document.Rows(List).Where(static row => !row.Flag("done") && !row.Array(Contents).Any()))
        {
            // Only the first final reward is looked at, and the chest is filled for the level kept
            // in the row, not the player's present one.
            var contractor = turn.Definitions.GetDefinition<ContractorDefinition>(ObjectType.Contractor, row.Int("def_id"), logMissingDefinition: false);
            if (contractor?.FinalRewards is [var chest, ..] && chest.ObjectType == ObjectType.Chest
                && Rewards.OfChest(turn, chest.ObjectDefId, row.Int("player_level")) is { Count: > 0 } rewards)
            {
                turn.Push.AddRow(List, new JsonObject { ["def_id"] = contractor.DefId, [Contents] = rewards });
            }
        }
    }
}
