/*
 * Fills each milestone's own bar: full when claimed, empty when still ahead, and by percentage for
 * the current one.
 */
namespace Ostrel.Game.Windows;

/// <summary>A milestone with a bar of its own.</summary>
public sealed class GlobalContractorRenderer2 : MilestoneRow
{
    [Component] private ProgressBar pbProgress = null!;

    protected override void Draw(GlobalContractorMilestoneDefinition milestone)
    {
        base.Draw(milestone);
        View.CurrentState = Index == Errand.Place.Milestones.Count - 1 ? "FINAL" : "ORDINARY";
        // With Max 200 and 45 percent, the current bar stands at 90.
        pbProgress.Value = pbProgress.Max * (IsConfirmed ? 1 : IsCurrent ? Errand.MilestonePercent / 100.0 : 0);
    }
}
