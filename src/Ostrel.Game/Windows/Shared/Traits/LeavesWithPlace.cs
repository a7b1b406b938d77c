using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>A place that leaves the sea map takes its window along, and the player reads why.</summary>
/// <param name="window">The window that closes.</param>
/// <param name="place">Null while the window may outlive it, because something earned there is still shown.</param>
public sealed class LeavesWithPlace(BaseViewController window, Func<MapLocationModel?> place) : BaseViewController
{
    public override void Start()
    {
        base.Start();
        MapTicker(_ => CloseIfGone());
    }

    private void CloseIfGone()
    {
        if (place() is not { IsHidden: true })
            return;
        GameContext.UI.Show(UIView.TextHint, UILayerType.TooltipLayer, new TextHintData(TextHint.PlaceClosed), window.ViewBounds);
        window.Close();
    }
}
