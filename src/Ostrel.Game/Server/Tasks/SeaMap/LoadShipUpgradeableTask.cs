/*
 * Reports a ship loaded at an upgradeable place, by instance id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class LoadShipUpgradeableTask() : BaseTask("load_ship_upgradeable")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
}
