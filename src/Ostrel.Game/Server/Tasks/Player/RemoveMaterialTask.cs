/*
 * Reports an amount removed from one material, whose id travels as "def_id".
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class RemoveMaterialTask() : BaseTask("remove_material")
{
    [JsonPropertyName("amount")] public int Amount { get; set; }
    [JsonPropertyName("def_id")] public int Id { get; set; }
}
