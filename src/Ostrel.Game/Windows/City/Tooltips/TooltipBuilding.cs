using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;
using Ostrel.UI;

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
        MapSignal(GameContext.CityScreen!.OnCameraUpdate, (_, _, _) => ClearCounters());
    }

    public void ShowNow()
    {
        UnmapTrigger(ShowNow);
        if (!Started)
            return;
        View.Root!.Visible = true;
        ClearCounters();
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

    private void ClearCounters() => MainHUDControl.KeepBelowCounters(View, grpMain);
}
