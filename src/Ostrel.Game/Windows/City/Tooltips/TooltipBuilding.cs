namespace Ostrel.Game.Windows;

/// <summary>Name and level of the building under the pointer. It waits a moment, so that it does not flash up while the pointer passes.</summary>
public sealed class TooltipBuilding : Window<BuildingModel>
{
    private const double ShowDelay = 0.25;
    private const double Margin = 10;

    [Component] private Label lblText = null!, lblLevel = null!;
    [Component] private IBaseControl grpMain = null!;

    public TooltipBuilding()
    {
        AddTrait(new HideOnWindowOpened());
        AddTrait(new HideOnBuilder());
    }

    /// <summary>Null once the tooltip has gone.</summary>
    public BuildingModel? Building => Started ? Data : null;

    public override void Start()
    {
        base.Start();
        if (!Started)
            return;
        View.Root!.Visible = false;
        MapTrigger(ShowNow, ShowDelay);
        MapSignal(GameContext.CityScreen!.OnCameraUpdate, (_, _, _) => Place());
    }

    public void ShowNow()
    {
        UnmapTrigger(ShowNow);
        if (!Started)
            return;
        View.Root!.Visible = true;
        Place();
    }

    protected override void Draw(BuildingModel building)
    {
        View.Fill(lblLevel, building.Level);
        lblText.Text = building.NameLoc.Localized();
        lblText.Width = NumberUtils.Round(Math.Max(lblText.TextWidth, lblLevel.TextWidth) + Margin);
        grpMain.Width = View.Root!.Width = lblText.Width + Margin;
        if (building.IsRuin || building.Type is BuildingType.RecipeFactory or BuildingType.Tavern)
            View.CurrentState = "NO_LEVEL";
    }

    /// <summary>It stands above the bubbles of its building, but never behind the counters or beside the window. Those of others send it down to its own roof.</summary>
    private void Place()
    {
        MainHUDControl.KeepBelowCounters(View, grpMain);
        var root = View.Root!;
        grpMain.X = Math.Clamp(root.X, 0, GameContext.UIFramework.StageArea.Width - root.Width) - root.X;
        if (grpMain.Y > 0)
            return;
        var (lift, drop) = (0.0, 0.0);
        foreach (var shown in GameContext.UI.Views)
        {
            if (!shown.Id.IsBubble || shown.View.Root is not { Visible: true } bubble || Overlap(bubble, root) is not (> 0 and var overlap))
                continue;
            if (shown.Target == Data)
                lift = Math.Max(lift, overlap);
            else
                drop = Math.Max(drop, bubble.Y + bubble.Height - root.Y);
        }
        grpMain.Y = lift > 0 ? Math.Max(-lift, GameContext.UI.FreeArea.Y - root.Y) : drop <= root.Height ? drop : 0;
    }

    private static double Overlap(IBaseControl bubble, IBaseControl tooltip) =>
        bubble.X < tooltip.X + tooltip.Width && tooltip.X < bubble.X + bubble.Width && tooltip.Y < bubble.Y + bubble.Height
            ? tooltip.Y + tooltip.Height - bubble.Y
            : 0;
}
