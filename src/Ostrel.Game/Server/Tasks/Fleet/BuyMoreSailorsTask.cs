/*
 * Reports a sailor purchase whose amount is set after construction, 0 until then.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class BuyMoreSailorsTask() : BaseTask("purchase")
{
    [JsonPropertyName("type")] public string Type => "sailors";
    [JsonPropertyName("amount")] public int Amount { get; set; }
}
