/*
 * Confirms one objective of an endless contract; both ids are fixed at construction, so they
 * cannot change while queued.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class ConfirmEndlessContractTask(int defId, int objectiveId) : BaseTask("confirm_endless_contractor")
{
    [JsonPropertyName("def_id")] public int DefId { get; } = defId;
    [JsonPropertyName("objective_id")] public int ObjectiveId { get; } = objectiveId;
}
