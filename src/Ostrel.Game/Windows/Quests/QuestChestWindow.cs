namespace Ostrel.Game.Windows;

/// <summary>The chest of a quest. Closing it finishes the quest, if that is earned.</summary>
public abstract class QuestChestWindow(string videoPlacement) : RewardsWindow<QuestModel>
{
    [Component] private ListControl lstRewards = null!;

    private VideoOffer? _video;

    protected override void Begin(QuestModel quest)
    {
        PlayFx(FxKey.UiOpen);
        _video = ShowRewards<RewardRenderer>(lstRewards, quest.Rewards, videoPlacement);
        if (quest is { CanBeFinished: true, IsVideoRewardable: true })
            _video.Offer(quest.DefId);
    }

    protected override void OnClosing()
    {
        // The chest may be looked into before it is earned.
        if (_video is not null && Data.CanBeFinished)
            new FinishQuestCommand(Data, _video.IsWatched, _video.Multiplier).Execute();
    }
}
