namespace Ostrel.Game.Windows;

/// <summary>An achievement whose video was watched.</summary>
public sealed record VideoRewardCollectData(AchievementModel Achievement, double Multiplier);

/// <summary>Takes the reward of an achievement, and counts it up to what the video has made of it. Only the button closes the window.</summary>
public sealed class VideoRewardCollect : Window<VideoRewardCollectData>
{
    [Component] private Button btnCollect = null!;
    [Component] private Image imgReward = null!;
    [Component] private Label lblReward = null!;

    protected override void Begin(VideoRewardCollectData data)
    {
        MapButton(btnCollect, Close);
        var amount = 0;
        foreach (var reward in data.Achievement.Rewards)
        {
            var shownAs = reward.ObjectType == ObjectType.Sailor ? ObjectType.Xp : reward.ObjectType;
            if (imgReward.Picture.ShowResource(shownAs, reward.ObjectDefId))
                amount = reward.GetAmount(GameContext.EventsModel.PlayerStartLevel, GameContext.PlayerFigures);
        }
        var counter = Own(new CountingLabel(lblReward));
        counter.Set(amount);
        counter.CountTo((int)(amount * data.Multiplier), AnimateDataProvider.CountTime);
        new ConfirmAchievementCommand(data.Achievement, data.Multiplier, videoWatched: true).TryExecute();
    }
}
