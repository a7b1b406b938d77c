namespace Ostrel.Game.Models;

/// <summary>One line of what a recruitment slot gives: shards that a captain still needs, or experience for those beyond.</summary>
/// <param name="Amount">Shards or experience, as <paramref name="Type"/> says.</param>
/// <param name="ShardAmount">The shards that this line stands for.</param>
/// <param name="TotalShardAmount">All shards of the draw that the line comes from.</param>
/// <param name="EarlierShards">Those that the captain has from earlier draws of the same slot.</param>
public sealed record TavernGachaUIData(string Type, int CaptainDefId, int SlotDefId, int Amount, int ShardAmount, int TotalShardAmount, int EarlierShards)
{
    public const string Shard = "shard";
    public const string Xp = "xp";

    public static List<TavernGachaUIData> GetData(CaptainGachaSlot slot)
    {
        List<TavernGachaUIData> lines = [];
        Dictionary<int, int> given = [];
        foreach (var (defId, amount) in slot.Shards)
        {
            if (GameContext.CaptainsNewModel.GetCaptain(defId) is not { RarityDef: { } rarity } captain)
                continue;
            var counted = given.GetValueOrDefault(defId);
            var need = captain.HasNextTier ? captain.Def.GeShardAmountFromTier(captain.Tier + 1) - counted - captain.Shards : 0;
            var kept = Math.Min(Math.Max(need, 0), amount);
            if (amount - kept is > 0 and var surplus)
                lines.Add(new TavernGachaUIData(Xp, defId, slot.Def.DefId, rarity.GachaXp * surplus, surplus, amount, counted));
            if (kept < 1)
                continue;
            lines.Add(new TavernGachaUIData(Shard, defId, slot.Def.DefId, kept, kept, amount, counted));
            given[defId] = counted + kept;
        }
        return lines;
    }
}
