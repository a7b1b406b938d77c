using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>Holds the one building that is being placed or moved. Whether a spot is allowed, the building knows.</summary>
public abstract class BuildingBuilderBase : BaseViewController
{
    /// <summary>Null while nothing is placed.</summary>
    public BuildingModel? Building { get; private set; }

    public virtual bool WasMoved => false;

    /// <summary>The building hangs on the pointer until the button is released.</summary>
    public bool IsDragging { get; protected set; }

    public virtual void StartPlacement(BuildingModel building)
    {
        Building = building;
        GameContext.SharedDispatcher.PlacementStarted.Dispatch();
    }

    /// <summary>Buys a new building where it stands, or reports the move of an old one.</summary>
    public abstract void FinishPlacement();

    /// <summary>A new building goes again; a moved one returns to its place.</summary>
    public abstract void CancelPlacement();

    public abstract void OnMouseDown(IInteractable? interactable);

    public abstract void OnMouseUp(IInteractable? interactable);

    /// <summary>Lets go of the building as it is.</summary>
    public void SetNotBuilding(bool oneFrameDelay)
    {
        if (Building is null)
            return;
        if (oneFrameDelay)
            SynchronizedTime.NextFrame(SetBuildingAsNull);
        else
            SetBuildingAsNull();
    }

    /// <summary>Leaving the city must not leave a building unpaid, or in a place that was never saved.</summary>
    protected override void OnClosing() => CancelPlacement();

    private void SetBuildingAsNull()
    {
        Building = null;
        GameContext.SharedDispatcher.PlacementFinished.Dispatch();
    }
}
