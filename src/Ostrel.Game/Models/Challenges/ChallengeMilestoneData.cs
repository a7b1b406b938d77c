/*
 * Reads one milestone from its JSON element at construction; only the two claim flags can change
 * afterwards, and they start as false because nothing here reads them from the data.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>A number of points for which a challenge pays.</summary>
public sealed class ChallengeMilestoneData(JsonElement data)
{
    public int Id { get; } = data.GetIntField("id");

    public double RequiredTotalProgress { get; } = data.GetIntField("required_total_progress");

    public double RewardAmount { get; } = data.GetFloatField("reward_amount");

    public int RewardId { get; } = data.GetIntField("reward_id");

    public ObjectType? RewardType { get; } = ObjectType.From(data.GetStringField("reward_type"));

    public bool IsClaimed { get; set; }

    public bool IsClaimable { get; set; }
}
