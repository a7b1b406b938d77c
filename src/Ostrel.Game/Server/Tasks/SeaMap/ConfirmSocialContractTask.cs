/*
 * Confirms a social contract; the text travels under the singular key "inst_id".
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ConfirmSocialContractTask() : BaseTask("confirm_social_contract")
{
    [JsonPropertyName("inst_id")] public string ObjectIds { get; set; } = "";
}
