namespace Ostrel.Game.Windows;

/// <summary>A captain with levels, in those of the controls that the layout has.</summary>
public sealed class CaptainCard(IView view) : ViewPart(view)
{
    private const int StarGap = -10;

    [Component] private IHaveSkin? imgCaptain, imgGacha;
    [Component] private Label? lblName, lblShardProgress;
    [Component] private ProgressBar? pbShards;
    [Component] private Group? grpStars;

    /// <summary>Face, name and bonus, on the ground of his rarity.</summary>
    /// <param name="level">Whose bonus is shown, if not his own.</param>
    public void Show(CaptainNewModel captain, int? level = null)
    {
        View.CurrentState = captain.RarityDef?.UiState;
        (imgCaptain ?? imgGacha)?.Picture.Show(Thumbnail.Captain, captain.Texture);
        lblName?.Text = captain.NameLoc.Localized();
        new CaptainNewBonusUtil(View).SetCaptain(captain.Def, level ?? captain.Level);
    }

    /// <summary>The way to his next rank; full at the last one.</summary>
    public void ShowShards(CaptainNewModel captain) => ShowShards(captain.HasNextTier ? captain.Shards : captain.ShardGoal, captain.ShardGoal);

    public void ShowShards(int held, int goal)
    {
        View.Fill(lblShardProgress, held, goal);
        if (pbShards is not null)
            (pbShards.Min, pbShards.Max, pbShards.Value) = (0, Math.Max(1, goal), held);
    }

    /// <param name="open">The texture of the ranks that he has not reached; by default the last one.</param>
    public StarsFil ShowStars(CaptainNewModel captain, int open = -1) =>
        Utils.FillWithMultiTexture(grpStars!, 1, StarGap, captain.Def.GetTotalTiers(), open).Fill(captain.Tier, StarsFil.YellowStar);
}
