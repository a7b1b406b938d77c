namespace Ostrel.Game.Models;

/// <summary>The competition as one more challenge. It follows the leaderboard's model.</summary>
public sealed class LeaderboardChallengeData : ChallengeData
{
    /// <summary>Its number as a run, as a definition and as a slot: no other has it.</summary>
    public const int ReservedId = -1;

    private LeaderBoardModel? _leaderboard;
    private string? _backgroundTexture;

    public LeaderboardChallengeData()
        : base(null) => (IncrementedId, DefId, SlotId, Joined) = (ReservedId, ReservedId, ReservedId, true);

    public override string? ChallengeNameLoc => _leaderboard?.TitleLoc;

    public override bool HasClaimableTier => _leaderboard?.GetFirstUnclaimedPlayerData() is not null;

    public override string? BackgroundTexture => _backgroundTexture;

    public override ChallengeType Type => ChallengeType.Leaderboard;

    public override bool HasDefinition => true;

    public void SetLeaderboard(LeaderBoardModel leaderboard)
    {
        _leaderboard = leaderboard;
        leaderboard.AddEventListener(LeaderBoardModelEvent.Changed, Changed);
        Changed(null);
    }

    public void SetBackgroundTexture(string? value) => _backgroundTexture = value;

    private void Changed(LeaderBoardModelEvent? change)
    {
        var board = _leaderboard!;
        (Player.Rank, Points) = (board.CurrentPlayerPosition + 1, board.CurrentPlayerPoints);
        (StartTime, EndTime) = (board.StartTime, board.EndTime);
    }
}
