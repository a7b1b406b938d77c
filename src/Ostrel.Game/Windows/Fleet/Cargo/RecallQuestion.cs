using Ostrel.Game.Commands;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>
/// The button of a list that calls a ship back. Its row may have come to where the player was about to click another one, so the first
/// click only asks.
/// </summary>
public sealed class RecallQuestion
{
    private (ShipModel Ship, int SentTimestamp)? _asked;

    /// <param name="place">In the middle of the row, because above its end lies the button that closes the window. The row may be gone at once.</param>
    /// <returns>True: the player has answered.</returns>
    public bool Press(IBaseControl place, ShipModel ship)
    {
        var voyage = (ship, ship.SentTimestamp);
        if (_asked != voyage)
        {
            _asked = voyage;
            GameContext.UI.Root.SpendClick();
            TextHint.Explain(place, "SEND_RECALL_SURE".Localized(ship.NameLoc.Localized()));
            return false;
        }
        if (ShipActions.RecallSecondsLeft(ship) > 0)
            TextHint.ShowAt(place, TextHint.CalledBack, null, ship.NameLoc.Localized());
        ShipActions.Recall(ship);
        return true;
    }
}
