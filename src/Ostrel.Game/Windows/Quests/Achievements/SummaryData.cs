using static Ostrel.Game.Definitions.AchievementLevelDefinition;

namespace Ostrel.Game.Windows;

/// <summary>One rank of the ladder.</summary>
/// <param name="Rank">Its name.</param>
/// <param name="Current">The achievements in which the player has it.</param>
/// <param name="Total">The achievements that have it.</param>
public sealed record SummaryData(string Rank, int Current, int Total)
{
    private const int LevelsPerRank = 3;

    private static readonly string[] Ranks =
        [Seamen, Cadet, ThirdOfficer, SecondOfficer, Commander, Captain, Commodore, RearAdmiral, ViceAdmiral, Admiral, AdmiralOfTheFleet];

    /// <summary>Levels that do not fill a rank are not counted, nor are those beyond the last.</summary>
    public static IEnumerable<SummaryData> Ladder(IEnumerable<AchievementModel> achievements) => Ranks.Select((rank, index) =>
    {
        var thatHaveIt = achievements.Where(achievement => index < achievement.TotalLevels / LevelsPerRank).ToList();
        var reached = thatHaveIt.Count(achievement => index < ((achievement.Level - 1) / LevelsPerRank) + (achievement.IsDone ? 1 : 0));
        return new SummaryData(rank, reached, thatHaveIt.Count);
    });
}
