namespace Ostrel.Game.Windows;

/// <summary>A bubble over a building. It cannot be seen while a building's menu is open.</summary>
public abstract class BuildingBubble<TData> : Window<TData>
{
    protected BuildingBubble(InvisibleOnBuilder? givesWay = null) => GivesWay = AddTrait(givesWay ?? new InvisibleOnBuilder());

    protected InvisibleOnBuilder GivesWay { get; }

    /// <summary>From now on the bubble moves with the building.</summary>
    /// <param name="building">The building under the bubble.</param>
    /// <param name="whileState">The bubble closes when the building leaves this state.</param>
    protected void Follow(BuildingModel building, string? whileState = null)
    {
        MapListener(building, BuildingModelEvent.PositionChanged, _ => GameContext.UI.UpdateBounds(Id, building.Bounds));
        if (whileState is null)
            return;
        MapListener(building, BuildingModelStateEvent.StateChanged, _ =>
        {
            if (building.State != whileState)
                Close();
        });
    }

    /// <summary>A tap on the building itself counts too, before the city acts on it.</summary>
    protected void MapTapOn(BuildingModel building, Action listener) => MapSignal(GameContext.SharedDispatcher.InteractableClicked, tapped =>
    {
        if (tapped == building)
            listener();
    });
}
