using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;
using Ostrel.UI;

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
        MapButton(btnLocked, () => Signpost.LeadToBuilding(plot.RequirementDefId));
        MapSignal(btnUnlocked.OnMouseOver, () => MarkPlot(true));
        MapSignal(btnUnlocked.OnMouseOut, () => MarkPlot(false));
    }

    protected override void OnClosing() => MarkPlot(false);

    private void MarkPlot(bool marks)
    {
        if (marks != _marksPlot)
            GameContext.BuildablesModel.ShowPossibleBuildareaGrid(Data.DefId, _marksPlot = marks);
    }
}
