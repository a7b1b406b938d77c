using Ostrel.Game.Models;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

public sealed class SendFirstShipControllerNewNSF(PersonalTaskNew task) : SendFirstShipControllerNew(task)
{
    protected override Button? SendButton => ButtonOfReadyShip;
}
