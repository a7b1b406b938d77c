namespace Ostrel.Game.UI;

/// <summary>What commands ask of the sea map on screen.</summary>
public interface IMapControl
{
    /// <summary>A ship has been sent: the player goes back to where he chose it, and sees what it took along.</summary>
    void SailShip(BaseChangeData? changeData = null);

    /// <summary>Acts as on a tap: opens whatever the place calls for now. A window of that place must have closed before.</summary>
    void HandleClick(IInteractable? target);

    /// <summary>The player has chosen a ship for that place. Where she cannot go he is told why.</summary>
    void ReturnTo(IInteractable place);

    /// <summary>The player has opened these places. If he is at sea, he is shown one of them.</summary>
    void ShowOpened(IEnumerable<IInteractable> places);
}
