/*
 * Draws one rank of the summary with its insignia, its title and the number of achievements in
 * which the player has reached it.
 */
namespace Ostrel.Game.Windows;

/// <summary>A rank, and in how many achievements the player has earned it.</summary>
public sealed class AchievementSummary : Row<SummaryData>
{
    [Component] private Label lblTitle = null!, lblAmount = null!;
    [Component] private NestedView insignia = null!;

    protected override void Draw(SummaryData summary)
    {
        insignia.ModelName = AchievementsMenu.InsigniaPrefix + summary.Rank;
        lblTitle.Text = AchievementLevelDefinition.GetRankLoca(summary.Rank).Localized();
        lblAmount.Text = $"{summary.Current}";
        // Zero is tested before the total, so a rank with 0 of 0 shows as default and not as
        // complete.
        View.CurrentState = summary.Current == 0 ? "default" : summary.Current == summary.Total ? "COMPLETE" : "IN_PROGRESS";
    }
}
