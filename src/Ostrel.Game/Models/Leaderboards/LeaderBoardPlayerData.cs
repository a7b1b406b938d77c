/*
 * Holds one player's result, filled from server JSON by UpdatePlayerData and UpdatePlayerRewards,
 * while the facts of the competition are read through from its definition. Both updates can run
 * again on the same entry, and some fields keep their old value when the new data lacks them.
 * SortPlayers orders entries by the key that Standing builds.
 */
namespace Ostrel.Game.Models;

/// <summary>One entry in the standings of a competition.</summary>
public sealed class LeaderBoardPlayerData(LeaderBoardDefinition competition)
{
    public string? Id { get; private set; }

    /// <summary>The points, despite its name.</summary>
    public int Rank { get; private set; }

    public int Placement { get; private set; }

    public string? Name { get; private set; }

    public string? ImageUrl { get; private set; }

    /// <summary>When the prize was taken; 0 until then.</summary>
    public int ConfirmedAt { get; set; }

    /// <summary>When the goal was reached; 0 until then.</summary>
    public int FinishedAt { get; private set; }

    public int ProgressUpdatedAt { get; private set; }

    public bool ItIsMe { get; set; }

    public IReadOnlyList<LeaderBoardReward> Rewards { get; private set; } = [];

    public int LeaderboardId => competition.DefId;

    public int StartedAt => competition.StartTime;

    public string? GoalType => competition.GoalType;

    public int GoalObjectId => competition.GoalObjectId;

    public bool IsEndless => competition.IsEndless;

    /// <summary>
    /// In an endless competition a finishing time alone isn't enough: with 0 points the entry still
    /// counts as unfinished.
    /// </summary>
    public bool IsFinished => FinishedAt > 0 && !(IsEndless && Rank < 1);

    /// <summary>The order of the standings.</summary>
    public static int SortPlayers(LeaderBoardPlayerData a, LeaderBoardPlayerData b) =>
        Standing(a).CompareTo(Standing(b)) is not 0 and var order ? order : string.CompareOrdinal(a.Id, b.Id);

    public void UpdatePlayerData(JsonView data)
    {
        (Id, Name) = (data.Text("player_id"), data.Text("name"));
        (Rank, Placement, FinishedAt) = (data.Int("progress"), data.Int("placement"), data.Int("finished_at"));
        ImageUrl = data.Text("photo") ?? ImageUrl;
        // The server may not have heard of the claim yet.
        if (ConfirmedAt < 1)
            ConfirmedAt = data.Int("confirmed_at");
        if (data.Has("progress_updated_at"))
            ProgressUpdatedAt = data.Int("progress_updated_at");
    }

    public void UpdatePlayerRewards(JsonView data)
    {
        // Missing or empty rewards leave the earlier ones in place.
        if (data.Array("rewards").Any())
            Rewards = [.. data.Array("rewards").Select(static reward => new LeaderBoardReward(reward))];
    }

    /// <summary>
    /// Smaller keys come first: false before true puts the finished ahead, then the earlier finish,
    /// the lower placement, more points (50 becomes -50, before -20) and the earlier progress.
    /// </summary>
    private static (bool, int, int, int, int) Standing(LeaderBoardPlayerData player) =>
        (!player.IsFinished, player.FinishedAt, player.Placement, -player.Rank, player.ProgressUpdatedAt);
}
