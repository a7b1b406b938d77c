using Ostrel.Game.Foundation;
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>The display over every scene: it fits itself to the stage and makes room for the menus of builders.</summary>
public sealed class MainHUDControl : BaseViewController
{
    /// <summary>From here on the counters have room for everything.</summary>
    private const double NarrowWidth = 1880;

    public override void Start()
    {
        base.Start();
        MapListener(GameContext.UI, UIServiceEvent.ShowView, OnViewShown);
        MapListener(GameContext.UI, UIServiceEvent.HideView, OnViewHidden);
        MapSignal(GameContext.NativeStage.OnResize, Resize);
        Resize(0, 0);
    }

    private void Resize(int width, int height) =>
        View!.CurrentState = View.Root!.Parent is { Width: > NarrowWidth } ? "WIDE" : "NARROW";

    private void OnViewShown(UIServiceEvent shown)
    {
        if (UIService.IsBuildingMenuId(shown.Id))
            View!.CurrentState = "PLACEMENT_STARTED";
        else if (UIService.IsDecorationMenuId(shown.Id))
            View!.CurrentState = "DECORATION_STARTED";
    }

    private void OnViewHidden(UIServiceEvent hidden)
    {
        if (UIService.IsDecorationMenuId(hidden.Id))
            View!.CurrentState = "DECORATION_FINISHED";
        if (UIService.IsBuildingOrDecorationMenuId(hidden.Id))
            View!.CurrentState = "PLACEMENT_FINISHED";
    }
}
