/*
 * Serves several steps of a lost treasure with one payload, so the caller passes the action.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class LostTreasureTask(string action) : BaseTask(action)
{
    /// <summary>
    /// The constructor takes any string; use one of these constants.
    /// </summary>
    public const string Unlock = "unlock_lost_treasure";
    public const string Collect = "collect_lost_treasure";
    public const string Activate = "activate_lost_treasure";

    [JsonPropertyName("rewards")] public List<ObjectTaskReward> Rewards { get; init; } = [];
    [JsonPropertyName("watched_video")] public int WatchedVideo { get; set; }
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
