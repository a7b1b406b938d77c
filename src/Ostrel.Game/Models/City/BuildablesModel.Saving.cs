using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>The city as the login brings it, and as it is saved.</summary>
public sealed partial class BuildablesModel
{
    private const string BuildingKey = "building";

    private readonly SavedList _savedBuildings = new(BuildingKey);
    private readonly SavedList _savedRecipes = new("production_recipe_upgrade");
    private readonly SavedList _savedItems = new("production_queue");

    /// <summary>From the menu of a workshop: nobody has to show the player any more how that is done.</summary>
    public bool HasStartedWork { get; set; }

    /// <summary>The same for a workshop with recipes.</summary>
    public bool HasStartedRecipe { get; set; }

    /// <summary>Reads all of its keys.</summary>
    public void Init(JsonView login)
    {
        SetNextBuildingObjectId(login.Int("ai_building"));
        (HasStartedWork, HasStartedRecipe) = (login.Flag("started_work"), login.Flag("started_recipe"));
        InitBuildings(login);
        InitBuildareas(login);
        UpdateProductionRecipes(login);
        UpdateProductionQueues(login);
    }

    public void InitBuildings(JsonView data)
    {
        // Whatever the counter says, no id is given twice, not even that of a row which cannot be read today.
        var highestId = data.List(BuildingKey, "item", static row => row.Int("inst_id")).DefaultIfEmpty().Max();
        _buildingId = Math.Max(_buildingId, highestId + 1);
        _savedBuildings.Read(data, ReadBuilding);
    }

    public void UpdateProductionRecipes(JsonView data) => _savedRecipes.Read(data, ReadRecipe);

    public void UpdateProductionQueues(JsonView data) => _savedItems.Read(data, ReadQueueItem);

    public void Write(Utf8JsonWriter json)
    {
        json.WriteNumber("ai_building", _buildingId);
        json.WriteBoolean("started_work", HasStartedWork);
        json.WriteBoolean("started_recipe", HasStartedRecipe);
        json.WriteStartObject(BuildingKey);
        json.WriteStartArray("item");
        foreach (var building in _buildings)
        {
            // Ruins are worked out anew at every start, and what is still being placed is not paid.
            if (!building.IsNew)
                WriteBuilding(json, building);
        }
        _savedBuildings.WriteUnread(json);
        json.WriteEndArray();
        json.WriteEndObject();

        if (_boughtAreas is not null)
            json.WriteString(BuildareaKey, _boughtAreas);
        using (_savedRecipes.Write(json))
        {
            for (var i = 0; i < _recipes.Count; i++)
                WriteRecipe(json, _recipes.GetValueAtIndex(i));
        }
        using (_savedItems.Write(json))
        {
            // In the order of the buildings, which is the one that the queues have after a login.
            foreach (var building in _buildings)
            {
                if (GetProductionQueue(building.ObjectId) is { } queue)
                    WriteQueue(json, queue);
            }
        }
    }

    private static void WriteRecipe(Utf8JsonWriter json, ProductionRecipe recipe)
    {
        if (recipe.CurrentLevel == 1)
            return;
        json.WriteStartObject();
        json.WriteNumber("recipe_def_id", recipe.DefId);
        json.WriteNumber("level", recipe.CurrentLevel);
        json.WriteEndObject();
    }

    private static void WriteQueue(Utf8JsonWriter json, ProductionQueue queue)
    {
        for (var i = 0; i < queue.TotalItems; i++)
        {
            var item = queue.Items[i];
            json.WriteStartObject();
            json.WriteNumber("id", item.Id);
            json.WriteNumber("building_inst_id", queue.BuildingInstId);
            json.WriteNumber("material_id", item.MaterialId);
            json.WriteNumber("material_amount", item.MaterialAmount);
            json.WriteNumber("start_time", item.StartTime);
            json.WriteNumber("duration", item.Duration);
            json.WriteEndObject();
        }
    }

    private bool ReadBuilding(JsonView row)
    {
        var (objectId, level) = (row.SavedInt("inst_id"), row.SavedInt("level"));
        return objectId >= 0 && level >= 0 && GetBuilding(objectId) is null && AddBuilding(
            row.SavedInt("def_id"),
            level,
            row.SavedInt("grid_x"),
            row.SavedInt("grid_y"),
            objectId,
            row.SavedInt("prod_start"),
            row.SavedInt("prod_id"),
            row.SavedInt("upg_start"),
            row.SavedInt("upg_type"),
            row.SavedInt("bought_slots_amount"),
            ReadVisualNumero(row, level)) is not null;
    }

    /// <summary>In cities from the time when several levels shared a picture, a building shows at once what its own level has earned.</summary>
    private int ReadVisualNumero(JsonView row, int level)
    {
        var saved = row.SavedInt("visual_numero");
        var step = saved % BuildingDefinition.VisualsPerRow;
        var earned = GameContext.Definitions.GetDefinition<BuildingDefinition>(ObjectType.Building, row.SavedInt("def_id"))?.GetLevelDefinition(Now, level)?.VisualNumero ?? 0;
        return saved + Math.Max(0, earned - step);
    }

    private void WriteBuilding(Utf8JsonWriter json, BuildingModel building)
    {
        // The museum only mirrors the clock of its collection, which is saved with the collection.
        var produces = building.HasProduction && building.Type != BuildingType.Museum;
        var queue = GetProductionQueue(building.ObjectId);
        json.WriteStartObject();
        json.WriteNumber("inst_id", building.ObjectId);
        json.WriteNumber("def_id", building.DefId);
        json.WriteNumber("level", building.Level);
        json.WriteNumber("grid_x", building.SettledTile.X);
        json.WriteNumber("grid_y", building.SettledTile.Y);
        json.WriteNumber("prod_start", produces ? building.ProductionStart : 0);
        json.WriteNumber("prod_id", produces ? building.ProductionId : 0);
        json.WriteNumber("upg_start", building.HasUpgrade ? building.UpgradeStart : 0);
        json.WriteFlag("upg_type", building.HasUpgrade && building.UpgradeForGems);
        json.WriteNumber("visual_numero", building.VisualNumero);
        json.WriteNumber("bought_slots_amount", queue is null ? 0 : queue.AvailableSlots - CountFreeSlots(building));
        json.WriteEndObject();
    }

    private bool ReadRecipe(JsonView row)
    {
        var level = row.SavedInt("level");
        if (FindRecipe(row.SavedInt("recipe_def_id"), "updateRecipes") is not { } recipe || level < 1)
            return false;
        // A row that was once kept unread may stand behind a newer one.
        recipe.CurrentLevel = Math.Max(recipe.CurrentLevel, level);
        return true;
    }

    private bool ReadQueueItem(JsonView row)
    {
        var materialId = row.SavedInt("material_id");
        if (FindQueue(row.SavedInt("building_inst_id"), "updateProductionQueues") is not { } queue
            || _definitions.GetDefinition(ObjectType.Material, materialId) is null)
        {
            return false;
        }
        // An item's id is its position, also when a row before it is lost.
        queue.AddItem(queue.TotalItems + 1, materialId, row.SavedInt("material_amount"), row.SavedInt("start_time"), row.SavedInt("duration"));
        return true;
    }
}
