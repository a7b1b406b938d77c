/*
 * Adds a recipe to the production queue of a building; QueueId goes out under the short key id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class AddToProductionQueueTask() : BaseTask("add_to_production_queue")
{
    [JsonPropertyName("id")] public int QueueId { get; set; }
    [JsonPropertyName("recipe_def_id")] public int RecipeDefId { get; set; }
    [JsonPropertyName("building_inst_id")] public int BuildingInstId { get; set; }
}
