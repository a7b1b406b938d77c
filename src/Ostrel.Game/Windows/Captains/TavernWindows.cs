namespace Ostrel.Game.Windows;

/// <summary>The pages of the tavern that hires captains for some voyages.</summary>
public static class TavernState
{
    public const string Captains = "TavernState.CAPTAINS";
    public const string ChooseCaptain = "TavernState.CHOOSE";
    public const string EventCaptains = "TavernState.EVENT_CAPTAINS";
    public const string MyCaptains = "TavernState.MY_CAPTAINS";
}

/// <summary>The pages of the tavern whose captains stay and rise in level.</summary>
public static class TavernStateNew
{
    public const string Captains = "TavernStateNew.CAPTAINS";
    public const string Gacha = "TavernStateNew.GACHA";
}

/// <param name="Ship">The ship for which a captain is wanted.</param>
public sealed record TavernOpenData(string State, ShipModel? Ship = null);

public static class TavernWindows
{
    /// <summary>The tavern that the player has. For a ship the older one offers his own captains first, if he has any for it.</summary>
    public static void Open(ShipModel? ship = null, UILayerType? layer = null)
    {
        var (view, state) = GameContext.Features.IsEnabled(Feature.NewCaptains) ? (UIView.TavernNew, TavernStateNew.Captains)
            : ship is not null && (ship.Captain is not null || GameContext.CaptainsModel.UnassignedCaptainCount > 0)
                ? (UIView.Tavern, TavernState.ChooseCaptain)
                : (UIView.Tavern, TavernState.Captains);
        GameContext.UI.Show(view, layer ?? UILayerType.Window, new TavernOpenData(state, ship));
    }

    /// <summary>From the ship's place for a captain. Nobody comes or goes before she is home and unloaded, and the player reads that.</summary>
    public static void OpenFor(ShipModel ship, Button button)
    {
        if (ship.Cargo is null)
            Open(ship);
        else
            TextHint.ShowAt(button, TextHint.DockToAssignSwitchCaptain);
    }
}
