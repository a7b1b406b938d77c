/*
 * At the close of a turn, goes through the saved rows of passes whose event is running and works
 * out the chest contents of each tier that has none yet. Standard and extra rewards are two
 * separate tracks, both handled by Fill. The results go into the turn's push under the pass, and
 * PassLeftovers later reads such contents from the saved row by tier id.
 */
using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;

namespace Ostrel.Server;

/// <summary>Fills the chests among the tiers of a running pass.</summary>
internal sealed class PassChests : Rule
{
    private const string List = "battlepass";

    public override void Close(Turn turn)
    {
        foreach (var row in turn.Document.Rows(List))
        {
            var pass = turn.Definitions.GetDefinition<BattlepassDefinition>(ObjectType.Battlepass, row.Int("def_id"), logMissingDefinition: false);
            if (pass is null || !Events.IsRunning(turn, pass.EventId))
                continue;
            Fill(turn, pass, row, "standard_rewards", static tier => tier.StandardRewards);
            Fill(turn, pass, row, "extra_rewards", static tier => tier.ExtraRewards);
        }
    }

    private static void Fill(
        Turn turn, BattlepassDefinition pass, JsonView row, string track, Func<BattlePassTierDefinition, IReadOnlyList<RewardDefinition>?> poolOf)
    {
        // A track missing from the saved row counts as empty, so each of its tiers is still to be
        // filled.
        var filled = (row.Object(track)?.Array("tier") ?? []).Select(static tier => tier.Int("id")).ToHashSet();
        foreach (var tier in pass.Tiers?.Where(tier => !filled.Contains(tier.Id)) ?? [])
        {
            // Only the first reward for the player's level counts: if that is no chest, the tier
            // is passed over even when a chest comes later in the pool.
            if (poolOf(tier)?.FirstOrDefault(reward => reward.IsForLevel(turn.Level)) is not { } chest || chest.ObjectType != ObjectType.Chest)
                continue;
            var contents = Rewards.OfChest(turn, chest.ObjectDefId, turn.Level);
            // PassLeftovers reads the item by "def_id". The clone is needed because a JsonNode can
            // have only one parent.
            foreach (var reward in contents)
                reward!["def_id"] = reward["id"]!.DeepClone();
            turn.Push.Part(List)["def_id"] = pass.DefId;
            turn.Push.Part(List).Part(track).List("tier").Add(new JsonObject { ["id"] = tier.Id, ["reward"] = contents });
        }
    }
}
