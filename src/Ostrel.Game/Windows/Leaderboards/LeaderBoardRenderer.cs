/*
 * Draws one player's row: cup, rank, name, time, score and chest. Begin sets what belongs to the
 * player and the click, and Draw what depends on the row's index, the clock and the model. The
 * list must hand over a LeaderBoardModel as context before its rows are drawn.
 */
namespace Ostrel.Game.Windows;

/// <summary>A place in the standings of the competition that is the list's context. A click on its chest tells the row itself.</summary>
public sealed class LeaderBoardRenderer : Row<LeaderBoardPlayerData>
{
    [Component] private Image imgFirst = null!, imgSecond = null!, imgThird = null!, imgPlayer = null!, imgMaterial = null!, imgReward = null!;
    [Component] private IHaveText lblRank = null!, lblName = null!, lblFinishTime = null!, lblMaterial = null!;
    [Component] private Button btnReward = null!;

    public Button BtnReward => btnReward;

    protected override void Begin(LeaderBoardPlayerData player)
    {
        // The row passes itself as the message, and the list page casts it back to read its index
        // and its button.
        MapButton(btnReward, () => Tell(this));
        imgFirst.Picture.Show(Thumbnail.UI, "cup_gold");
        imgSecond.Picture.Show(Thumbnail.UI, "cup_silver");
        imgThird.Picture.Show(Thumbnail.UI, "cup_bronze");
        imgPlayer.Picture.ShowAvatar(player.ImageUrl);
    }

    protected override void Draw(LeaderBoardPlayerData player)
    {
        var model = (LeaderBoardModel)Context!;
        // Four questions set the state one after the other: finish, own row, endless, goal. Here a
        // finished player stays FINISHED even after the end of the competition.
        View.CurrentState = player.IsFinished ? "FINISHED" : GameContext.SynchronizedTime.Timestamp >= model.EndTime ? "NOT_FINISHED" : "default";
        View.CurrentState = player.ItIsMe ? "PLAYER" : "NOT_PLAYER";
        View.CurrentState = player.IsEndless ? "ENDLESS" : "NOT_ENDLESS";
        View.CurrentState = player.GoalType;
        (imgFirst.Visible, imgSecond.Visible, imgThird.Visible) = (Index == 0, Index == 1, Index == 2);
        // Index counts from 0 and places from 1; the chest below needs the same step.
        lblRank.Text = UIText.Of(Index + 1);
        lblName.Text = player.Name ?? "";
        lblFinishTime.Text = Utils.CreateTimeString(0, player.FinishedAt - player.StartedAt);
        lblMaterial.Text = Utils.FormatNumber(player.Rank);
        // A material goal without an object has no icon, and null is shown instead.
        var hasMaterial = player is { GoalType: LeaderBoardDefinition.MaterialGoal, GoalObjectId: not 0 };
        imgMaterial.Picture.Show(Thumbnail.Material, hasMaterial ? Material.IconFor(player.GoalObjectId) : null);
        imgReward.Picture.Show(Thumbnail.UI, model.GetChestImageByPlacement(Index + 1));

        // Who never took part wins nothing, whatever his place.
        btnReward.Visible = imgReward.Visible = player is not { ItIsMe: true, IsFinished: false, Rank: 0 };
    }
}
