/*
 * Asks for a new endless contractor by its definition id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class GenerateEndlessContractorTask() : BaseTask("generate_endless_contractor")
{
    [JsonPropertyName("def_id")] public int DefId { get; set; }
}
