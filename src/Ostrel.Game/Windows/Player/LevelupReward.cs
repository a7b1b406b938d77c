namespace Ostrel.Game.Windows;

/// <summary>
/// One of the things that a new level or a chest brings, with its name: many come for the first time. A ship has no amount, nor has
/// what is still to be drawn.
/// </summary>
public sealed class LevelupReward : Row<IReward>
{
    [Component] private BoundsImage imgItem = null!;
    [Component] private Label lblAmount = null!, lblName = null!;

    protected override void Draw(IReward reward)
    {
        View.CurrentState = reward.ObjectType == ObjectType.Ship || reward.Amount <= 0 ? "SHIP" : "default";
        lblAmount.Text = Utils.FormatNumber(reward.Amount);
        lblName.Text = RewardName.Of(reward);
        imgItem.Picture.ShowReward(reward);
    }
}
