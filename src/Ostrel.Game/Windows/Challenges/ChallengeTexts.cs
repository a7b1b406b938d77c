namespace Ostrel.Game.Windows;

/// <summary>How names, places and points of challenges read, in whichever window.</summary>
internal static class ChallengeTexts
{
    /// <summary>A tester also sees which definition and which run it is.</summary>
    public static string TitleOf(ChallengeData challenge) =>
        challenge.ChallengeNameLoc.Localized() + (GameContext.SessionData.IsTester ? $" {challenge.DefId}/{challenge.IncrementedId}" : "");

    /// <summary>English has four endings: 1st, 2nd, 3rd, and that of 4th and 11th.</summary>
    public static string Place(int rank) => (rank % 100 is > 10 and < 20 ? "RANK_N" : (rank % 10) switch
    {
        1 => "RANK_1",
        2 => "RANK_2",
        3 => "RANK_3",
        _ => "RANK_N",
    }).Localized(rank);

    public static string Share(double topPercents) => "DC021".Localized("PERCENT".Localized((int)topPercents));

    /// <summary>The place for the first three, the top share for all others.</summary>
    public static string Result(int rank, double topPercents) => ChallengeDefinition.IsExactRank(rank) ? Place(rank) : Share(topPercents);

    /// <summary>The way from the last milestone to the next.</summary>
    public static void ShowProgress(IView view, ChallengeData challenge, ProgressBar bar, IHaveText missing, IHaveText total)
    {
        var (points, next, previous) = (challenge.Points, challenge.CurrentMilestoneRequiredPoints, challenge.PrevMilestoneRequiredPoints);
        bar.Max = next - previous;
        bar.Value = points - previous;
        view.Fill(missing, Utils.FormatNumber(Math.Max(0, next - points)));
        view.Fill(total, Utils.FormatNumber(Math.Min(points, next)));
    }
}
