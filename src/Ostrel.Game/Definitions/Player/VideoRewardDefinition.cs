/*
 * Holds the limit and the reward factor for one video placement. InitBy fills them after the base
 * class has read its part; counting the views and multiplying the reward are left to the caller.
 */
namespace Ostrel.Game.Definitions;

/// <summary>A place where a video may be watched for a reward.</summary>
public sealed class VideoRewardDefinition : Definition
{
    public string? PlacementType { get; private set; }

    public int MaxWatchableTimes { get; private set; }

    public double RewardMultiplier { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        PlacementType = data.Text("placement_type");
        MaxWatchableTimes = data.Int("max_watchable_times");
        RewardMultiplier = data.Number("reward_multiplier");
    }
}
