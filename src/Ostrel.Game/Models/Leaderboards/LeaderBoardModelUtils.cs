/*
 * Decides whether the competition is shown and picks the prizes that suit a level. The filters
 * return new lists and leave their input alone; first-place prizes are also sorted by a key in
 * which false comes before true, and equal keys keep their order.
 */
namespace Ostrel.Game.Models;

public static class LeaderBoardModelUtils
{
    /// <summary>Whether the player is shown the competition at all.</summary>
    public static bool IsLeaderBoardEnabled(int now)
    {
        var board = GameContext.LeaderBoard;
        // An EventId below 1 means no event has to run. After EndTime the competition stays
        // visible only while it has standings, and only within its show period.
        return GameContext.Features.IsEnabled(Feature.LeaderBoard)
            && board.DataAvailable
            && (board.EventId < 1 || GameContext.EventsModel.IsActive(board.EventId))
            && GameContext.PlayerModel.Level >= board.PlayerLevelLimit
            && (board.EndTime >= now || board.CurrentPlayers.Count > 0)
            && board.IsInShowTimePeriod(now, activeAfterEndTime: true);
    }

    /// <summary>Ships first, then captains, then the rest.</summary>
    public static List<LeaderBoardRewardDefinition> FilterFirstPlaceRewardsByLevel(IEnumerable<LeaderBoardRewardDefinition> allFirstPlaceRewards, int currentLevel) =>
    [
        .. FilterRewardsByLevel(allFirstPlaceRewards, currentLevel)
            .OrderBy(static reward => (reward.ObjectType != ObjectType.Ship, reward.ObjectType != ObjectType.Captain)),
    ];

    public static List<LeaderBoardRewardDefinition> FilterRewardsByLevel(IEnumerable<LeaderBoardRewardDefinition> rewards, int currentLevel) =>
        [.. rewards.Where(reward => reward.FitsLevel(currentLevel))];
}
