/*
 * Reports the choice made at a crossroad, naming the crossroad's definition, the chosen option's
 * definition and that option's type.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ChooseCrossroadOptionTask() : BaseTask("choose_crossroad_option")
{
    [JsonPropertyName("option_type")] public string OptionType { get; set; } = "";
    [JsonPropertyName("crossroad_def_id")] public int CrossroadDefId { get; set; }
    [JsonPropertyName("option_def_id")] public int OptionDefId { get; set; }
}
