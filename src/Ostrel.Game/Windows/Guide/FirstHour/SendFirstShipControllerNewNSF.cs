/*
 * Sends with the chosen ship's button from the window's list.
 */
namespace Ostrel.Game.Windows;

public sealed class SendFirstShipControllerNewNSF(PersonalTaskNew task) : SendFirstShipControllerNew(task)
{
    protected override Button? SendButton => ButtonOfReadyShip;
}
