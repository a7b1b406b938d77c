/*
 * Offers a multiplied reward for a video and reports through the offer's Collect as the window
 * closes. The reward button leads from "default" over PLAYING_ADDVERT to TO_COLLECT. Leaving
 * without a video reports false, on which the caller gives the plain reward.
 */
namespace Ostrel.Game.Windows;

/// <param name="Collect">Learns, when the window closes, whether the video was watched.</param>
public sealed record BattlepassVideoOffer(IReward Reward, int Multiplier, Action<bool> Collect);

/// <summary>Offers more of a tier's reward for a video.</summary>
public sealed class BattlepassVideoaddController : Window<BattlepassVideoOffer>
{
    private const double CountTime = 1.5;

    [Component] private Image imgReward = null!;
    [Component] private Label lblRewardAmount = null!, lblRewardLabel = null!;
    [Component] private Button btnCollect = null!, btnReward = null!;

    private RewardVideo _video = null!;
    private double _rewardAmount;
    private bool _watchedVideo;

    public BattlepassVideoaddController() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(BattlepassVideoOffer offer)
    {
        imgReward.Picture.ShowReward(offer.Reward);
        ShowAmount(offer.Reward.Amount);
        View.Fill(lblRewardLabel, offer.Multiplier);
        _video = Own(new RewardVideo(VideoRewardPlacement.BattlepassReward));
        MapButton(btnCollect, Close);
        MapButton(btnReward, OnBtnReward);
    }

    protected override void OnClosing()
    {
        if (HasData)
            Data.Collect(_watchedVideo);
    }

    /// <summary>
    /// The field keeps the exact amount for the tween to read back; only the text is rounded down,
    /// so 10.7 shows as 10.
    /// </summary>
    private void ShowAmount(double amount) => View.Fill(lblRewardAmount, Utils.FormatNumber(Math.Floor(_rewardAmount = amount)));

    private void OnBtnReward()
    {
        // Ignores further clicks while the video plays and after it has ended.
        if (!View.IsCurrentState("default"))
            return;
        View.CurrentState = "PLAYING_ADDVERT";
        // A video that does not start counts as not watched, so the view still reaches TO_COLLECT.
        if (!_video.Play(OnVideoComplete, Data.Reward.DefId))
            OnVideoComplete(false);
    }

    private void OnVideoComplete(bool result)
    {
        View.CurrentState = "TO_COLLECT";
        _watchedVideo = result;
        if (result)
        {
            // Display only: 50 with a multiplier of 3 counts up to 150, while the caller
            // multiplies the reward itself.
            MapTween(GTween.Create(this).Prop<BattlepassVideoaddController>(
                static window => window._rewardAmount, static (window, amount) => window.ShowAmount(amount), _rewardAmount * Data.Multiplier, CountTime));
        }
    }
}
