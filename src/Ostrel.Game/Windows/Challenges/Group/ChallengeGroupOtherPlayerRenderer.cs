namespace Ostrel.Game.Windows;

/// <summary>A place in the ranking of a group, also the player's own.</summary>
public sealed class ChallengeGroupOtherPlayerRenderer : ChallengeGroupRenderer<RankedPlayer>
{
    protected override void Draw(RankedPlayer ranked)
    {
        var player = ranked.Player;
        ShowPlayer(player);
        View.CurrentState = "OPT_IN_OFF";
        View.SetSwitch("CURRENT_PLAYER", player.IsCurrentPlayer);
        View.CurrentState = ranked.TotalItems < 2 ? player.IsCurrentPlayer ? "NO_BORDER" : "ONE_ROW"
            : Index == 0 ? "TOP_ROW"
            : Index == ranked.TotalItems - 1 ? "BOTTOM_ROW"
            : "MIDDLE_ROW";
        ShowResult(ChallengeTexts.Place(player.Rank), player.Progress, ranked.Tier, player.IsCurrentPlayer);
    }
}

/// <param name="TotalItems">The length of the ranking.</param>
/// <param name="Tier">The prize of the place.</param>
public sealed record RankedPlayer(ChallengePlayerData Player, int TotalItems, ChallengeEveryoneMilestoneDefinition? Tier);
