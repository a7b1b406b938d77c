namespace Ostrel.Game.Windows;

/// <summary>Shows what a chest holds and offers a video that multiplies it. Closing takes it, in whatever way that is done.</summary>
public abstract class RewardsWindow<TData> : Window<TData>
{
    protected RewardsWindow() => AddTrait(KeyboardTrait.CloseStatic("btnCollect")).ClosingSound = FxKey.ChestTake;

    /// <summary>The offer stays hidden until it is made.</summary>
    /// <param name="list">Takes the rewards.</param>
    /// <param name="rewards">As they are without a video.</param>
    /// <param name="placement">Of the video.</param>
    protected VideoOffer ShowRewards<TRow>(ListControl list, IEnumerable<IReward> rewards, string placement)
        where TRow : PlainRewardRow, new()
    {
        var items = AnimatedReward.CreateAnimatedItemsList(rewards);
        var listUpdateSignal = list.ControlSignal = new UISignal1<object?>();
        list.Show<TRow>(items);
        return Own(new VideoOffer(
            View, placement, multiplier => MapTween(AnimateDataProvider.Start(items, AnimateDataProvider.CountTime, multiplier, listUpdateSignal))));
    }
}
