namespace Ostrel.Game.Windows;

/// <summary>A row in the window of a group challenge. It shows a cup and a chest; a click on the chest asks what is in it.</summary>
public abstract class ChallengeGroupRenderer<TItem> : Row<TItem>
{
    private ChestDefinition? _chest;

    [Component] private IHaveText lblRank = null!, lblName = null!, lblPoints = null!;
    [Component] private Image imgPlayer = null!, imgReward = null!, imgCup = null!;
    [Component] private Button btnReward = null!;

    protected override void Begin(TItem item) => MapButton(btnReward, () => Tell(new PrizeQuestion(_chest, btnReward)));

    /// <param name="points">Null for a row that has none.</param>
    /// <param name="isOwn">The player's own place wins nothing before his first point.</param>
    protected void ShowResult(string rank, double? points, ChallengeEveryoneMilestoneDefinition? tier, bool isOwn = false)
    {
        View.Fill(lblRank, rank);
        View.Fill(lblPoints, points is null ? "" : Utils.FormatNumberKMBT(points.Value));
        var chestId = isOwn && points == 0 ? 0 : tier?.RewardChestId ?? 0;
        _chest = GameContext.Definitions.GetDefinition<ChestDefinition>(ObjectType.Chest, chestId, logMissingDefinition: false);
        imgCup.Picture.Show(Thumbnail.UI, tier?.Texture);
        imgReward.Picture.Show(Thumbnail.UI, _chest?.UiTexture);
        btnReward.Visible = _chest is not null;
    }

    protected void ShowPlayer(ChallengePlayerData player)
    {
        View.CurrentState = "PLAYER";
        View.CurrentState = "NO_PARTICULAR_POSITION";
        lblName.Text = player.Name;
        imgPlayer.Picture.ShowAvatar(player.AvatarUrl);
    }
}

/// <summary>The player wants to know what a chest holds.</summary>
public sealed record PrizeQuestion(ChestDefinition? Chest, Button Button);
