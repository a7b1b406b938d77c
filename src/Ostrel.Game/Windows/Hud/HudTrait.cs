namespace Ostrel.Game.Windows;

/// <summary>
/// One feature's part of the main display: a button, its badges, its time. It binds its controls from the display's view, and
/// shows them by states of a group of its own, such as <c>View.SetSwitch("BATTLEPASS", on)</c>.
/// </summary>
public abstract class HudTrait : BaseViewController
{
    /// <summary>A window lies over the display. What the player wins there is counted when he can see it.</summary>
    protected bool IsCovered => GameContext.UI.IsUnderModal(Id);

    /// <summary>The player has gone to the city, the sea map or the treasure hunt; the view is in that state already.</summary>
    public virtual void StateChanged()
    {
    }
}
