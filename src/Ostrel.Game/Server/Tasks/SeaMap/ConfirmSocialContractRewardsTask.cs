/*
 * Confirms rewards of social contracts; their instance ids travel as one text.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ConfirmSocialContractRewardsTask() : BaseTask("confirm_social_contract_rewards")
{
    [JsonPropertyName("inst_ids")] public string ObjectIds { get; set; } = "";
}
