/*
 * Reports a finished boat production by instance id, with two separate turn figures that may hold
 * fractions.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class FinishBoatProductionTask() : BaseTask("finish_boat_prod")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
    [JsonPropertyName("turns")] public double Turns { get; set; }
    [JsonPropertyName("turns_debug")] public double TurnsDebug { get; set; }
}
