/*
 * Reports the upgrade of a production recipe by its definition and the building's instance id.
 */
using System.Text.Json.Serialization;

namespace Ostrel.Game.Server;

public sealed class UpgradeProductionRecipeTask() : BaseTask("upgrade_production_recipe")
{
    [JsonPropertyName("recipe_def_id")] public int DefId { get; set; }
    [JsonPropertyName("building_inst_id")] public int BuildingInstId { get; set; }
}
