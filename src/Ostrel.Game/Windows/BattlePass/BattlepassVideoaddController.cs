using Devari2D;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <param name="Video">The window disposes it.</param>
/// <param name="Collect">Learns, when the window closes, whether the video was watched.</param>
public sealed record BattlepassVideoOffer(VideoRewardWrapper Video, IReward Reward, int Multiplier, Action<bool> Collect);

/// <summary>Offers more of a tier's reward for a video.</summary>
public sealed class BattlepassVideoaddController : Window<BattlepassVideoOffer>
{
    private const double CountTime = 1.5;

    [Component] private Image imgReward = null!;
    [Component] private Label lblRewardAmount = null!, lblRewardLabel = null!;
    [Component] private Button btnCollect = null!, btnReward = null!;

    private double _rewardAmount;
    private bool _watchedVideo;

    public BattlepassVideoaddController() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(BattlepassVideoOffer offer)
    {
        imgReward.Picture.ShowReward(offer.Reward);
        ShowAmount(offer.Reward.Amount);
        View.Fill(lblRewardLabel, offer.Multiplier);
        MapSignal(Own(offer.Video).Complete, OnVideoComplete);
        MapButton(btnCollect, Close);
        MapButton(btnReward, OnBtnReward);
    }

    protected override void OnClosing()
    {
        if (HasData)
            Data.Collect(_watchedVideo);
    }

    private void ShowAmount(double amount) => View.Fill(lblRewardAmount, Utils.FormatNumber(Math.Floor(_rewardAmount = amount)));

    private void OnBtnReward()
    {
        if (!View.IsCurrentState("default"))
            return;
        View.CurrentState = "PLAYING_ADDVERT";
        Data.Video.Play(Data.Reward.DefId);
    }

    private void OnVideoComplete(bool result)
    {
        View.CurrentState = "TO_COLLECT";
        _watchedVideo = result;
        if (result)
        {
            MapTween(GTween.Create(this).Prop<BattlepassVideoaddController>(
                static window => window._rewardAmount, static (window, amount) => window.ShowAmount(amount), _rewardAmount * Data.Multiplier, CountTime));
        }
    }
}
