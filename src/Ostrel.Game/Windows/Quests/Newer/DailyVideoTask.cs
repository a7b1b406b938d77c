using Ostrel.Game.Commands;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>A video that counts as one task of the day.</summary>
internal sealed class DailyVideoTask : ViewPart, IDisposable
{
    private const double GlowScale = 0.8;

    private readonly DailyProgress _progress;
    private readonly VideoRewardWrapper _videoReward = new(VideoRewardPlacement.DailyQuestTask);

    [Component] private Button btnWatchAd = null!;
    [Component] private Image imgAdKey = null!;
    [Component] private Group? grpGlow;

    private ShakeRotationAnim? _shakeAnim;
    private QuestModel? _quest;

    /// <summary>The quest for which a video runs. The player may turn to the story meanwhile.</summary>
    private QuestModel? _playingFor;

    public DailyVideoTask(IView view, DailyProgress progress)
        : base(view)
    {
        _progress = progress;
        if (!_videoReward.IsEnabled())
            return;
        _videoReward.AvailabilityChanged.Add(UpdateAvailability);
        _videoReward.Complete.Add(OnVideoComplete);
        btnWatchAd.OnTriggered.Add(OnBtnWatchAd);
        (_shakeAnim = DailyQuestTokenAnim.Waving(imgAdKey)).Play();
        if (grpGlow is null)
            return;
        grpGlow.AddChild(DevariSpineUIControlNew.Glow(GlowScale));
    }

    /// <summary>Null withdraws the offer.</summary>
    public void OfferFor(QuestModel? quest)
    {
        _quest = quest;
        UpdateAvailability(_videoReward.IsAvailable());
    }

    public void Dispose()
    {
        btnWatchAd.OnTriggered.Remove(OnBtnWatchAd);
        _shakeAnim?.Dispose();
        _videoReward.Dispose();
    }

    private void UpdateAvailability(bool available) => View.CurrentState = available && _quest is { TakesVideo: true } ? "SHOW_VIDEOADD" : "HIDE_VIDEOADD";

    private void OnBtnWatchAd()
    {
        if (_playingFor is not null || _quest is not { TakesVideo: true })
            return;
        _playingFor = _quest;
        View.CurrentState = "PLAYING_ADDVERT";
        _videoReward.Play(_quest.DefId);
    }

    private void OnVideoComplete(bool result)
    {
        View.CurrentState = "NOT_PLAYING_ADDVERT";
        if (result && _playingFor is { TakesVideo: true } quest)
        {
            _shakeAnim?.Dispose();
            if (quest == _quest)
                _progress.Fly(DailyQuestTokenAnim.PlaceOf(imgAdKey), quest);
            new QuestVideoWatchedCommand(quest).Execute();
        }
        _playingFor = null;
        UpdateAvailability(!result && _videoReward.IsAvailable());
    }
}
