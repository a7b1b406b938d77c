/*
 * Two kinds of production live here. A factory keeps its single production in its own
 * BuildingModel, which is looked up by object id; a recipe factory uses the two tables held here,
 * recipes by definition id and queues by object id. CreateRecipesAndQueue fills both when Open
 * makes a building the player's, so it must run before anything is queued, upgraded or read from a
 * save. The methods that change a queue or recipe look it up, change it and then dispatch an
 * event; an unknown id only logs a warning. The model's timer drives the queues through
 * UpdateQueues.
 */
namespace Ostrel.Game.Models;

/// <summary>Factories make one thing at a time; recipe factories work through a queue.</summary>
public sealed partial class BuildablesModel
{
    /// <summary>Sorted, so that what is saved does not depend on which factory was built first.</summary>
    private readonly SortedList<int, ProductionRecipe> _recipes = [];

    /// <summary>
    /// Keyed by the object id of the building. It is walked in the order in which the queues were
    /// first added.
    /// </summary>
    private readonly OrderedDictionary<int, ProductionQueue> _queues = [];

    /// <summary>
    /// Both numbers are ints and StartProduction takes them the other way round, so a mix-up would
    /// still compile. An unknown id does nothing.
    /// </summary>
    public void StartBuildingProduction(int objectId, int productionStart, int productionId, bool dispatchEvent = true) =>
        GetBuilding(objectId)?.StartProduction(productionId, productionStart, dispatchEvent);

    public void FinishBuildingProduction(int objectId) => GetBuilding(objectId)?.ApplyProduction();

    /// <summary>
    /// Speeding up applies the production at once, by the same call as finishing it, without a look
    /// at the clock.
    /// </summary>
    public void SpeedupBuildingProduction(int objectId) => FinishBuildingProduction(objectId);

    public bool IsProducing(int objectId) => GetBuilding(objectId) switch
    {
        { Type: BuildingType.Factory } factory => factory.State == BuildingModel.Producing,
        { Type: BuildingType.RecipeFactory } => GetProductionQueue(objectId)?.GetInProductionItem() is not null,
        _ => false,
    };

    /// <summary>What single productions will yield of a material; without one, of all that need room in the store.</summary>
    public double CommoditesCountInProduction(int materialId = 0)
    {
        var total = 0.0;
        foreach (var building in _buildings)
        {
            if (!building.HasProduction || building.Type == BuildingType.Museum)
                continue;
            if (materialId == 0 ? NeedsRoom(building.ProductionOutputId) : building.ProductionOutputId == materialId)
                total += building.ProductionOutputAmount;
        }
        return total;
    }

    /// <summary>What the queues hold of a material, finished or not.</summary>
    public double CommoditesCountInProductionQueues(int materialId = 0) =>
        _queues.Values.SelectMany(queue => queue.GetItemsByMaterial(materialId)).Sum(static item => (double)item.MaterialAmount);

    public BuildingModel? GetFactoryByOutputMaterial(int materialId) =>
        _buildings.Find(building => building.Type == BuildingType.Factory && building.ProductionOutputId == materialId);

    /// <summary>Who could make a material, ruins too; a recipe factory once for each of its recipes that does.</summary>
    public List<BuildingModel> GetBuildingByOutputMaterial(int materialDefId)
    {
        // Taken from the definitions and not from the opened recipes, because a ruin has opened
        // none yet. Filtered once, before the walk over the buildings.
        var recipes = _definitions.GetAll<ProductionRecipeDefinition>(ObjectType.ProductionRecipe)
            .Where(recipe => recipe.MaterialId == materialDefId).ToList();
        var makers = new List<BuildingModel>();
        foreach (var building in _buildings)
        {
            // Of a plain factory only production 1 is compared, whatever it is making at the
            // moment.
            var definition = building.Definition;
            if (building.Type == BuildingType.RecipeFactory)
                makers.AddRange(recipes.Where(recipe => definition.RecipeIds.Contains(recipe.DefId)).Select(_ => building));
            else if (building.Type == BuildingType.Factory && definition.GetLevelDefinition(Now)?.GetProductionById(1)?.MaterialDefId == materialDefId)
                makers.Add(building);
        }
        return makers;
    }

    public ProductionRecipe? GetRecipe(int defId) => _recipes.GetValueOrDefault(defId);

    /// <summary>
    /// An id that is not opened leaves a null in its place, so the result lines up with the ids
    /// given.
    /// </summary>
    public List<ProductionRecipe?> GetRecipes(IEnumerable<int> defIds) => [.. defIds.Select(GetRecipe)];

    public void UpgradeRecipe(int defId, int nextLevel)
    {
        if (FindRecipe(defId, "upgradeRecipe") is not { } recipe)
            return;
        recipe.CurrentLevel = nextLevel;
        // The building named is the one that opened the recipe last, since a later factory of the
        // kind replaces the entry.
        DispatchEvent(new BuildablesModelEvent(BuildablesModelEvent.ProductionRecipeUpgraded)
        {
            Buildings = [GetBuilding(recipe.BuildingInstId)!],
            Recipes = [recipe],
        });
    }

    /// <summary>
    /// Gives null without a warning, as many buildings have no queue; FindQueue is for calls that
    /// expect one.
    /// </summary>
    public ProductionQueue? GetProductionQueue(int objectId) => _queues.GetValueOrDefault(objectId);

    public List<ProductionQueue> GetProductionQueues() => [.. _queues.Values];

    /// <summary>Only a building that is paid gets a queue, and it is never taken away again.</summary>
    public List<BuildingModel> GetBuildingsFromQueues(IEnumerable<ProductionQueue> queues) =>
        [.. queues.Select(queue => GetBuilding(queue.BuildingInstId)!)];

    /// <summary>Answers the id of the new item, or -1. It does not look for a free slot.</summary>
    public int AddProductionToQueue(int buildingInstId, int recipeDefId)
    {
        const string Operation = "addProductionToQueue";
        if (FindQueue(buildingInstId, Operation) is not { } queue || FindRecipe(recipeDefId, Operation) is not { } recipe)
            return -1;
        // Ids follow the position: with two items in the queue the new one gets 3. Reading a save
        // numbers them by the same rule.
        var id = queue.TotalItems + 1;
        // The amount is fixed now, at the recipe's present level; a level without a definition
        // gives 0.
        var amount = recipe.GetLevelDefinition(recipe.CurrentLevel)?.Amount ?? 0;
        // Items run one after another. If the last ends at 500 and it is 450, the new one starts
        // at 500; if it is already 620, it starts at 620.
        queue.AddItem(id, recipe.MaterialId, amount, Math.Max(queue.LastItemProductionEnd, Now), recipe.Duration);
        Announce(BuildablesModelEvent.ProductionQueueAddedItem, [queue], id);
        return id;
    }

    public void CollectProductionQueue(int buildingInstId, int itemId)
    {
        if (FindQueue(buildingInstId, "collectProductionQueue") is not { } queue)
            return;
        queue.CollectItem(itemId);
        Announce(BuildablesModelEvent.ProductionQueueCollectedItem, [queue], itemId);
    }

    public void SpeedupProductionQueue(int buildingInstId, int itemId)
    {
        if (FindQueue(buildingInstId, "speedupProductionQueue") is not { } queue)
            return;
        queue.SpeedupItem(itemId, Now);
        // Announced as collected, so listeners cannot tell a speedup from a collection by the
        // event type.
        Announce(BuildablesModelEvent.ProductionQueueCollectedItem, [queue], itemId);
    }

    public void AddSlotToProductionQueue(int buildingInstId)
    {
        if (FindQueue(buildingInstId, "addSlotToProductionQueue") is not { } queue)
            return;
        queue.IncreaseAvailableSlots();
        Announce(BuildablesModelEvent.ProductionQueueAddedSlot, [queue]);
    }

    /// <summary>The next place of the queue that can be bought; null when the player has them all.</summary>
    public BuildingProductionSlotDefinition? GetSlotForSale(BuildingModel factory) =>
        GetProductionQueue(factory.ObjectId) is { } queue && queue.AvailableSlots < queue.TotalSlots
            ? factory.QueueSlots[^(queue.TotalSlots - queue.AvailableSlots)]
            : null;

    /// <summary>Those that the building begins with, and those that came with its levels.</summary>
    private static int CountFreeSlots(BuildingModel building)
    {
        // Counting stops at the first slot with a price: prices 0, 0, 5, 0 give 2. Saving
        // subtracts this count from the available slots to get the bought ones.
        var free = 0;
        while (free < building.QueueSlots.Count && building.QueueSlots[free].GemPrice <= 0)
            free++;
        return free + LevelSlots(building);
    }

    private static int LevelSlots(BuildingModel building) => building.LevelDefinition?.QueueSlots() ?? 0;

    /// <summary>
    /// An id that is no known material needs no room, and is not logged.
    /// </summary>
    private bool NeedsRoom(int materialId) =>
        _definitions.GetDefinition<MaterialDefinition>(ObjectType.Material, materialId, logMissingDefinition: false) is { Limited: true };

    private void CreateRecipesAndQueue(BuildingModel building, int boughtSlots)
    {
        foreach (var defId in building.Definition.RecipeIds)
        {
            // A second factory of the kind takes the recipe over at the level that was paid for.
            if (_definitions.GetDefinition<ProductionRecipeDefinition>(ObjectType.ProductionRecipe, defId) is { } definition)
                _recipes[defId] = new ProductionRecipe(definition, building.ObjectId) { CurrentLevel = GetRecipe(defId)?.CurrentLevel ?? 1 };
        }
        // Level slots count in both numbers, so they cancel out in GetSlotForSale. With five
        // slots, two of them free, and one from the level, 3 of 6 are available; the third from
        // the end is then the first slot with a price.
        if (building.QueueSlots.Count > 0)
            _queues[building.ObjectId] = new ProductionQueue(building.ObjectId, boughtSlots + CountFreeSlots(building), building.QueueSlots.Count + LevelSlots(building));
    }

    private ProductionRecipe? FindRecipe(int defId, string operation)
    {
        if (!_recipes.TryGetValue(defId, out var recipe))
            Warn(operation, "Recipe defId", defId);
        return recipe;
    }

    private ProductionQueue? FindQueue(int buildingInstId, string operation)
    {
        if (!_queues.TryGetValue(buildingInstId, out var queue))
            Warn(operation, "Queue building_inst_id", buildingInstId);
        return queue;
    }

    private void UpdateQueues()
    {
        // Created only when a queue has changed, since this runs at every tick.
        List<ProductionQueue>? changed = null;
        foreach (var (_, queue) in _queues)
        {
            if (queue.Update(Now))
                (changed ??= []).Add(queue);
        }
        // Announced after the walk and once for all: a listener that opened a new recipe factory
        // during it would change the dictionary being enumerated.
        if (changed is not null)
            Announce(BuildablesModelEvent.ProductionQueueFinishedProduction, changed);
    }

    /// <summary>
    /// Buildings and queues have the same order, so equal indexes belong together. Item id 0 means
    /// that no single item is concerned.
    /// </summary>
    private void Announce(EventType<BuildablesModelEvent> type, List<ProductionQueue> queues, int itemId = 0) =>
        DispatchEvent(new BuildablesModelEvent(type) { Buildings = GetBuildingsFromQueues(queues), Queues = queues, QueueItemId = itemId });
}
