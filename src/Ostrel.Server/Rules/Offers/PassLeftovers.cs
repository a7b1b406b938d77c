using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;

namespace Ostrel.Server;

/// <summary>What the player has earned in a pass and not taken is left on the quay when its event is over.</summary>
internal sealed class PassLeftovers : Rule
{
    /// <summary>By pass: the last tier taken of each kind, and whether the pass is settled.</summary>
    private const string Passes = "passes";

    private const string Settled = "settled";
    private const string Standard = "standard";
    private const string Extra = "extra";
    private const string Bonus = "bonus";

    /// <summary>Seconds. The game looks for the end of an event only now and then, and lets the player claim until it has.</summary>
    private const int Grace = 60;

    public override void OnTask(Turn turn, PlayerTask task)
    {
        if (task.Action == "claim_battlepass_rewards")
        {
            // The game saves no pass that it has taken down, so its last row may lack the last claim.
            var pass = PageOf(turn, task.Data.Int("battlepass_id"));
            var kind = task.Data.Int("bonus") == 1 ? Bonus : task.Data.Int("extra") == 1 ? Extra : Standard;
            pass[kind] = Math.Max(pass.Int(kind), task.Data.Int("tier"));
        }
        OweLeftovers(turn, task.Time - Grace);
    }

    public override void Settle(Turn turn) => OweLeftovers(turn, turn.Now);

    public override void ChangeSeason(Turn turn) => turn.Owned.Remove(Passes);

    private static JsonObject PageOf(Turn turn, int passId) => turn.Owned.Part(Passes).Part($"{passId}");

    private static void OweLeftovers(Turn turn, int time)
    {
        foreach (var row in turn.Document.Rows("battlepass"))
        {
            var pass = turn.Definitions.GetDefinition<BattlepassDefinition>(ObjectType.Battlepass, row.Int("def_id"), logMissingDefinition: false);
            if (pass is null || !Events.IsOver(turn, pass.EventId, time) || PageOf(turn, pass.DefId).Int(Settled) == 1)
                continue;
            var sum = new TreasureHuntQuestRewardSum<TreasureHuntQuestReward>();
            sum.Add(Leftovers(turn, pass, row));
            foreach (var reward in sum.Sum())
                Presents.Owe(turn, Rewards.Row(reward));
            PageOf(turn, pass.DefId)[Settled] = 1;
        }
    }

    private static IEnumerable<IReward> Leftovers(Turn turn, BattlepassDefinition pass, JsonView row)
    {
        var points = turn.Document.Rows("material").FirstOrDefault(material => material.Int("def_id") == pass.CollectedMaterialId).Number("amount");
        var reached = pass.Tiers?.Where(tier => tier.GoalAmount <= points).ToList() ?? [];
        var forAll = reached.Where(tier => tier.Id > LastTaken(Standard)).SelectMany(tier => PrizeOf(tier.Id, tier.StandardRewards, "standard_rewards"));
        if (row.Int("purchased") != 1)
            return forAll;
        var forBuyers = reached.Where(tier => tier.Id > LastTaken(Extra)).SelectMany(tier => PrizeOf(tier.Id, tier.ExtraRewards, "extra_rewards"));
        var chests = Math.Max(0, pass.GetBonusChestCount(points) - LastTaken(Bonus));
        return [.. forAll, .. forBuyers, .. Enumerable.Repeat(RewardsOf(pass.BonusRewards), chests).SelectMany(static chest => chest)];

        int LastTaken(string kind) => Math.Max(PageOf(turn, pass.DefId).Int(kind), row.Int($"claimed_{kind}_tier"));

        List<ChestReward> RewardsOf(IReadOnlyList<RewardDefinition>? pool) =>
            BattlePassTierDefinition.GetRewards(pool, turn.Level, turn.Player, turn.Definitions) ?? [];

        IEnumerable<IReward> PrizeOf(int tierId, IReadOnlyList<RewardDefinition>? pool, string track) => RewardsOf(pool) switch
        {
            [{ } chest, ..] when chest.ObjectType == ObjectType.Chest => (row.Object(track)?.Array("tier") ?? [])
                .Where(tier => tier.Int("id") == tierId)
                .SelectMany(static tier => tier.Array("reward"))
                .Select(static item => new ChestReward { ObjectType = ObjectType.From(item.Text("type")), DefId = item.Int("def_id"), Amount = item.Amount("amount") }),
            var rewards => rewards.Take(1),
        };
    }
}
