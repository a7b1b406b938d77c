/*
 * Reports a ship stored in the museum; its instance id is text here.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class StoreShipInMuseumTask(string instId) : BaseTask("store_ship_museum")
{
    [JsonPropertyName("inst_id")] public string InstId { get; } = instId;
}
