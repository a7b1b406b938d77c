/*
 * Reports an account deletion with the id of its reason.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class DeleteAccountTask() : BaseTask("delete_account")
{
    [JsonPropertyName("reason_id")] public int ReasonId { get; set; }
}
