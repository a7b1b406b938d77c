namespace Ostrel.Game.Windows;

/// <summary>Shows what a chest holds, and offers a video that multiplies it.</summary>
public abstract class RewardsWindow<TData> : Window<TData>
{
    private readonly UISignal1<object?> _listUpdateSignal = new();
    private List<AnimatedReward> _items = [];

    protected RewardsWindow() => AddTrait(KeyboardTrait.CloseStatic("btnCollect")).ClosingSound = FxKey.ChestTake;

    /// <param name="list">Takes the rewards.</param>
    /// <param name="rewards">As they are without a video.</param>
    protected void ShowRewards<TRow>(ListControl list, IEnumerable<IReward> rewards)
        where TRow : PlainRewardRow, new()
    {
        _items = AnimatedReward.CreateAnimatedItemsList(rewards);
        list.ControlSignal = _listUpdateSignal;
        list.Show<TRow>(_items);
    }

    /// <summary>The offer stays hidden until it is made.</summary>
    protected VideoOffer CreateOffer(string placement) => Own(new VideoOffer(
        View, placement, multiplier => MapTween(AnimateDataProvider.Start(_items, AnimateDataProvider.CountTime, multiplier, _listUpdateSignal))));
}
