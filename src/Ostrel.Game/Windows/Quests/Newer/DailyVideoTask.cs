/*
 * Offers a video that stands in for one task of the daily quest. OfferFor sets the quest,
 * UpdateAvailability turns quest and video into view states, and a click plays the video, whose
 * end leads to the command that records it. Dispose has to be called, as it takes the handler off
 * the button and ends the animation and the video.
 */
namespace Ostrel.Game.Windows;

/// <summary>A video that counts as one task of the day.</summary>
internal sealed class DailyVideoTask : ViewPart, IDisposable
{
    private const double GlowScale = 0.8;

    private readonly DailyProgress _progress;
    private readonly RewardVideo _video;

    [Component] private Button btnWatchAd = null!;
    [Component] private Image imgAdKey = null!;
    [Component] private Group? grpGlow;

    private ShakeRotationAnim? _shakeAnim;
    private QuestModel? _quest;

    public DailyVideoTask(IView view, DailyProgress progress)
        : base(view)
    {
        _progress = progress;
        _video = new RewardVideo(VideoRewardPlacement.DailyQuestTask, UpdateAvailability);
        // Without videos the button gets no handler and _shakeAnim stays null, which is why it is
        // used with a null check later.
        if (!_video.IsEnabled)
            return;
        btnWatchAd.OnTriggered.Add(OnBtnWatchAd);
        (_shakeAnim = DailyQuestTokenAnim.Waving(imgAdKey)).Play();
        grpGlow?.AddChild(DevariSpineUIControlNew.Glow(GlowScale));
    }

    /// <summary>Null withdraws the offer.</summary>
    public void OfferFor(QuestModel? quest)
    {
        _quest = quest;
        UpdateAvailability();
    }

    public void Dispose()
    {
        btnWatchAd.OnTriggered.Remove(OnBtnWatchAd);
        _shakeAnim?.Dispose();
        _video.Dispose();
    }

    private void UpdateAvailability()
    {
        View.CurrentState = _video.IsPlaying ? "PLAYING_ADDVERT" : "NOT_PLAYING_ADDVERT";
        View.CurrentState = _video.IsAvailable && _quest is { TakesVideo: true } ? "SHOW_VIDEOADD" : "HIDE_VIDEOADD";
    }

    private void OnBtnWatchAd()
    {
        // The quest is captured for the callback, because OfferFor may replace _quest while the
        // video plays.
        if (_quest is { TakesVideo: true } quest)
            _video.Play(watched => OnVideoComplete(quest, watched), quest.DefId);
    }

    /// <summary>The player may have turned to the story meanwhile.</summary>
    private void OnVideoComplete(QuestModel quest, bool watched)
    {
        if (!watched || !quest.TakesVideo)
            return;
        _shakeAnim?.Dispose();
        // The token flies only if the quest of the video is still the one on offer. The command
        // runs either way, so a watched video counts after a change of tab too.
        if (quest == _quest)
            _progress.Fly(DailyQuestTokenAnim.PlaceOf(imgAdKey), quest);
        new QuestVideoWatchedCommand(quest).Execute();
    }
}
