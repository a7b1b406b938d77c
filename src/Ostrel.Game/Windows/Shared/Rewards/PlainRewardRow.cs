namespace Ostrel.Game.Windows;

/// <summary>The picture of a reward and its amount. The list's signal makes it show them again, for windows that count the amounts up.</summary>
public abstract class PlainRewardRow : Row<IReward>
{
    [Component] private IHaveSkin imgItem = null!;
    [Component] private IHaveText? lblAmount, tipReward;

    protected override void Begin(IReward reward)
    {
        if (ControlSignal is { } signal)
            MapSignal(signal, Redraw);
    }

    protected override void Draw(IReward reward)
    {
        lblAmount?.Text = AmountOf(reward);
        tipReward?.Text = RewardName.Of(reward);
        imgItem.Picture.ShowReward(HasPicture(reward.ObjectType) ? reward.ObjectType : null, reward.DefId);
    }

    protected virtual string AmountOf(IReward reward) => Utils.FormatNumber(Math.Floor(reward.Amount));

    protected virtual bool HasPicture(ObjectType? type) => true;
}
