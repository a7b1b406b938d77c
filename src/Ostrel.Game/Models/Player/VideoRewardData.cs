namespace Ostrel.Game.Models;

/// <summary>One video on offer, and what it is watched for.</summary>
public sealed class VideoRewardData(string placement, int defId, int instId, int timestamp)
{
    public string Placement { get; } = placement;

    public int DefId { get; } = defId;

    public int InstId { get; } = instId;

    /// <summary>Names this one video in all reports about it.</summary>
    public string Hash { get; } = $"{placement}_{defId}_{instId}_{timestamp}";
}
