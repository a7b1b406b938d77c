namespace Ostrel.Game.Windows;

/// <summary>A place's window with the list of ships, as the guide sees it.</summary>
public interface IShipListWindow
{
    /// <summary>The one that the next click on "Send" sends.</summary>
    ShipModel? ChosenShip { get; }

    /// <summary>A button of the ship's row, such as "btnSelect", "btnAction" or "btnCaptain"; null while the ship has no row in view.</summary>
    Button? GetBtnForShip(ShipModel ship, string btnName);

    void ScrollToShip(ShipModel ship);
}
