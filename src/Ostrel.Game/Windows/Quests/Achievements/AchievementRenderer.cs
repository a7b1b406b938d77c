/*
 * Draws one achievement as a list row with its state, stars, progress, rewards and, during its
 * event, the offer of a video. Begin wires the button and the model's events and resets the video;
 * Draw fills in everything that depends on progress and runs again when an update names this
 * achievement. The button and the watched video lead to different ways of collecting, and both ask
 * IsCollectable again at that moment instead of relying on what was last drawn.
 */
namespace Ostrel.Game.Windows;

/// <summary>An achievement at its present level: how far it is, and what it pays.</summary>
public sealed class AchievementRenderer : Row<AchievementModel>
{
    private const int RewardSlots = 2;

    [Component] private Label lblTitle = null!, lblName = null!, lblText = null!, lblProgress = null!, lblDefId = null!;
    [Component] private Image imgNew = null!;
    [Component] private Button btnCollect = null!;
    [Component] private ProgressBar pbAchievement = null!;
    [Component] private NestedView insignia = null!;

    private VideoOffer? _video;

    /// <summary>
    /// Goals, progress and reward amounts are all worked out for this one level, so they have to be
    /// asked for with the same value to agree with each other.
    /// </summary>
    private static int GoalLevel => GameContext.EventsModel.PlayerStartLevel;

    /// <summary>Only those of a running event have one.</summary>
    private bool OffersVideo => Item.IsCollectable(GoalLevel) && GameContext.EventsModel.GetActiveEventsDefId().Contains(Item.Definition.EventId);

    protected override void Begin(AchievementModel achievement)
    {
        MapButton(btnCollect, OnBtnCollect);
        MapListener(GameContext.Achievements, AchievementsModelEvent.AchievementConfirmed, OnAchievementUpdated);
        MapListener(GameContext.Achievements, AchievementsModelEvent.AchievementUpdated, OnAchievementUpdated);
        imgNew.Visible = achievement.Definition.ContentVersionId == GameContext.ContentSettings.NewContentVersion;
        lblDefId.Visible = GameContext.SessionData.IsTester;
        if (lblDefId.Visible)
            lblDefId.Text = $"DefId: {achievement.DefId}";
        View.CurrentState = "NO_ADDVERT";
        View.SetSwitch("REWARD", false);
        // Draw makes an offer only while this is null, so an offer left over from before would
        // keep the new achievement from getting its own.
        _video = null;
    }

    protected override void Draw(AchievementModel achievement)
    {
        var (isCollectable, goal) = (achievement.IsCollectable(GoalLevel), Utils.FormatNumber(achievement.GetGoalProgress(GoalLevel)));
        // Done is tested first and wins over collectable.
        View.CurrentState = achievement.IsDone ? "DONE" : isCollectable ? "COLLECTABLE" : "default";
        insignia.ModelName = AchievementsMenu.InsigniaPrefix + achievement.Rank;
        // A level that is earned but not yet collected already shows its star: with a StarsCount
        // of 1 out of 3, a collectable row shows 2.
        new Stars(View, gap: 5).Show(achievement.StarsCount + (isCollectable || achievement.IsDone ? 1 : 0), achievement.TotalStars);
        lblTitle.Text = AchievementLevelDefinition.GetRankLoca(achievement.Rank).Localized();
        lblName.Text = achievement.NameLoc.Localized();
        lblText.Text = achievement.DescLoc.Localized(goal);
        pbAchievement.Value = achievement.GetProgressRatio(GoalLevel) * pbAchievement.Max;
        lblProgress.Text = $"{Utils.FormatNumber(achievement.Progress)} / {goal}";
        // Slots count from 1, as in the control names, and rewards from 0. With a single reward,
        // slot 2 gets null and is hidden; a finished achievement hides both.
        for (var slot = 1; slot <= RewardSlots; slot++)
            DrawReward(slot, achievement.IsDone ? null : achievement.Rewards.ElementAtOrDefault(slot - 1));
        // Made once and kept over later redraws. The condition is passed as a function, so it can
        // be evaluated anew after this draw.
        if (_video is null && OffersVideo)
            (_video = Own(new VideoOffer(View, VideoRewardPlacement.Achievement, OnVideoWatched, () => OffersVideo))).Offer(achievement.DefId);
        _video?.Update();
    }

    private void DrawReward(int slot, RewardDefinition? reward)
    {
        if (View.Find<Image>($"imgReward{slot}") is not { } image || View.Find<Label>($"lblReward{slot}") is not { } label)
            return;
        // The picture is looked up only when there is a reward, and the label shares the result:
        // no picture, no amount. That is also why reward cannot be null below.
        image.Visible = label.Visible = reward is not null && image.Picture.ShowResource(reward.ObjectType, reward.ObjectDefId);
        if (label.Visible)
            label.Text = Utils.FormatNumber(reward!.GetAmount(GoalLevel, GameContext.PlayerFigures));
    }

    private void OnAchievementUpdated(AchievementsModelEvent news)
    {
        if (news.Achievements.Contains(Item))
            Redraw();
    }

    private void OnBtnCollect()
    {
        PlayFx(FxKey.UiClicked);
        if (Item.IsCollectable(GoalLevel))
            new ConfirmAchievementCommand(Item).Execute();
    }

    private void OnVideoWatched(double multiplier)
    {
        // The reward may have been taken while the video was on.
        if (Item.IsCollectable(GoalLevel))
            GameContext.UI.Show(UIView.VideoRewardCollect, UILayerType.Window2, new VideoRewardCollectData(Item, multiplier));
    }
}
