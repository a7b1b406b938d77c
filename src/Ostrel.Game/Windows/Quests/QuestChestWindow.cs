namespace Ostrel.Game.Windows;

/// <summary>The chest of a quest. It is taken as it comes on the screen; before it is earned the player only looks into it.</summary>
public abstract class QuestChestWindow(string videoPlacement) : RewardsWindow<QuestModel>
{
    private VideoOffer _video = null!;
    private bool _isEarned;

    [Component] private ListControl lstRewards = null!;

    protected override void Begin(QuestModel quest)
    {
        PlayFx(FxKey.UiOpen);
        ShowRewards<RewardRenderer>(lstRewards, quest.Rewards);
        _video = CreateOffer(videoPlacement);
        MapSignal(quest.OnUpdate, Redraw);
    }

    protected sealed override void Draw(QuestModel quest)
    {
        if (_isEarned)
            return;
        _isEarned = quest.CanBeFinished;
        ShowChest(quest, _isEarned);
        if (!_isEarned)
            return;
        if (quest.IsVideoRewardable)
            _video.Offer(quest.DefId);
        _video.Settle(this, () => new FinishQuestCommand(quest, _video.IsWatched, _video.Multiplier).TryExecute());
    }

    protected abstract void ShowChest(QuestModel quest, bool isEarned);
}
