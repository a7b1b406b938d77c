/*
 * Carries news of changes to the city's buildings, plots and production queues. One class serves
 * all the kinds: whoever raises an event passes one of the static types to the constructor and
 * fills the payload in the object initializer, after which no property can be set again. The
 * compiler does not tie a payload to a kind, so sender and listener must agree on which properties
 * count.
 */
namespace Ostrel.Game.Models;

/// <summary>
/// Only the name of the type reaches the base class, so two kinds with the same text could not be
/// told apart by it.
/// </summary>
public sealed class BuildablesModelEvent(EventType<BuildablesModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<BuildablesModelEvent> BuildingsAdded = new("BuildablesModelEvent.BUILDINGS_ADDED");
    public static readonly EventType<BuildablesModelEvent> BuildingsRemoved = new("BuildablesModelEvent.BUILDINGS_REMOVED");
    public static readonly EventType<BuildablesModelEvent> BuildingsMoved = new("BuildablesModelEvent.BUILDINGS_MOVED");
    public static readonly EventType<BuildablesModelEvent> BuildingPlacementFinished = new("BuildablesModelEvent.BUILDING_PLACEMENT_FINISHED");
    public static readonly EventType<BuildablesModelEvent> BuildareasAdded = new("BuildablesModelEvent.BUILDAREAS_ADDED");
    public static readonly EventType<BuildablesModelEvent> BuildareasBought = new("BuildablesModelEvent.BUILDAREAS_BOUGHT");
    public static readonly EventType<BuildablesModelEvent> BuildingsUpgraded = new("BuildablesModelEvent.BUILDINGS_UPGRADED");
    public static readonly EventType<BuildablesModelEvent> BuildingsUpgradeStart = new("BuildablesModelEvent.BUILDINGS_UPGRADE_START");
    public static readonly EventType<BuildablesModelEvent> BuildingsStateChanged = new("BuildablesModelEvent.BUILDINGS_STATE_CHANGED");
    public static readonly EventType<BuildablesModelEvent> ProductionRecipeUpgraded = new("BuildablesModelEvent.PRODUCTION_RECIPE_UPGRADED");
    public static readonly EventType<BuildablesModelEvent> ProductionQueueAddedItem = new("BuildablesModelEvent.PRODUCTION_QUEUE_ADDED_ITEM");
    public static readonly EventType<BuildablesModelEvent> ProductionQueueCollectedItem = new("BuildablesModelEvent.PRODUCTION_QUEUE_COLLECTED_ITEM");
    public static readonly EventType<BuildablesModelEvent> ProductionQueueFinishedProduction = new("BuildablesModelEvent.PRODUCTION_QUEUE_FINISHED_PRODUCTION");
    public static readonly EventType<BuildablesModelEvent> ProductionQueueAddedSlot = new("BuildablesModelEvent.PRODUCTION_QUEUE_ADDED_SLOT");

    /// <summary>
    /// Empty unless set, so a listener can loop over it without a null check. The list is held by
    /// reference, so later changes to it show here too.
    /// </summary>
    public IReadOnlyList<BuildingModel> Buildings { get; init; } = [];

    public IReadOnlyList<BuildareaModel> Buildareas { get; init; } = [];

    public IReadOnlyList<ProductionRecipe> Recipes { get; init; } = [];

    /// <summary>Each belongs to the building at the same position.</summary>
    public IReadOnlyList<ProductionQueue> Queues { get; init; } = [];

    /// <summary>
    /// Stays 0 when the sender leaves it out.
    /// </summary>
    public int QueueItemId { get; init; }
}
