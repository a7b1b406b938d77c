/*
 * Confirms a depletable place of the sea map by definition id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ConfirmDepletableTask() : BaseTask("confirm_depletable")
{
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
