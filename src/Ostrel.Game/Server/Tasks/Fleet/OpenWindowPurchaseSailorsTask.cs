/*
 * Reports that the sailor purchase window opened, with an amount.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class OpenWindowPurchaseSailorsTask() : BaseTask("open_window_purchase_sailors")
{
    [JsonPropertyName("amount")] public double Amount { get; set; }
}
