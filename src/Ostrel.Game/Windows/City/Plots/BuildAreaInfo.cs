namespace Ostrel.Game.Windows;

/// <summary>The sign on a plot that borders on the player's own: for sale, or what it still waits for.</summary>
public sealed class BuildAreaInfo : Window<BuildareaDTO>
{
    [Component] private Button btnUnlocked = null!, btnLocked = null!;
    [Component] private NestedView tooltipRequirement = null!;

    private bool _marksPlot;

    public BuildAreaInfo() => AddTrait(new InvisibleOnBuilder());

    protected override void Begin(BuildareaDTO plot)
    {
        View.CurrentState = plot.RequirementNeed ? "LOCKED" : "UNLOCKED";
        if (plot.RequirementNeed)
            tooltipRequirement.Find<Label>("mainText")!.Text = "SPNL004".Localized(plot.RequirementName, plot.RequirementLevel);
        MapButton(btnUnlocked, () => GameContext.UI.Show(UIView.BuildAreaBuy, UILayerType.Window, plot.DefId));
        MapButton(btnLocked, () => ShowTheWay(plot));
        MapSignal(btnUnlocked.OnMouseOver, () => MarkPlot(true));
        MapSignal(btnUnlocked.OnMouseOut, () => MarkPlot(false));
    }

    /// <summary>Far from the plot nobody would know any more what he is to do there.</summary>
    private static void ShowTheWay(BuildareaDTO plot)
    {
        Signpost.LeadToBuilding(plot.RequirementDefId);
        TextHint.ShowAt(GameContext.UIFramework.StageArea, UILayerType.TooltipLayer, "PLOT_LOCKED", plot.RequirementName, plot.RequirementLevel);
    }

    protected override void OnClosing() => MarkPlot(false);

    private void MarkPlot(bool marks)
    {
        if (marks != _marksPlot)
            GameContext.BuildablesModel.ShowPossibleBuildareaGrid(Data.DefId, _marksPlot = marks);
    }
}
