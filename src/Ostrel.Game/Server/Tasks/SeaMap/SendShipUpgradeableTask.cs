/*
 * Tells the server to send a ship to an upgradeable, and adds the destination's own figures under
 * keys that begin with "dest_".
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class SendShipUpgradeableTask() : BaseTask("send_ship_upgradeable")
{
    [JsonPropertyName("inst_id")] public int ObjectId { get; set; }
    [JsonPropertyName("dest_id")] public int UpgradeableDefId { get; set; }
    /// <summary>
    /// A double, unlike the numbers around it, so a fraction is kept.
    /// </summary>
    [JsonPropertyName("dest_amount")] public double UpgradeableAmount { get; set; }
    [JsonPropertyName("player_level")] public int PlayerLevel { get; set; }
    [JsonPropertyName("dest_material_koef")] public int UpgradeableMaterialKoef { get; set; }
    [JsonPropertyName("amount")] public int Amount { get; set; }
    [JsonPropertyName("dest_sailors")] public int UpgradeableSailors { get; set; }
}
