/*
 * Draws the offerwall card from the current campaign and opens the confirmation window from either
 * of its buttons. ShowCampaign runs from the constructor and again whenever the _nextChange alarm
 * fires, setting that alarm anew each time. The owner must call Dispose, which stops the alarm and
 * unhooks the buttons.
 */
namespace Ostrel.Game.Windows;

/// <summary>The gem shop's card of the offerwall, with the bonus of its campaign.</summary>
public sealed class OfferwallController : ViewPart, IDisposable
{
    private const string UsualPicture = "11";

    private readonly Alarm _nextChange;

    [Component] private BoundsImage imgGems = null!;
    [Component] private Label lblGemBonusAmount = null!;
    [Component] private Button btnBuyBig = null!, btnBuy = null!;

    private string? _picture;

    public OfferwallController(IView view)
        : base(view)
    {
        // Must exist before ShowCampaign, which sets it.
        _nextChange = new Alarm(ShowCampaign);
        btnBuyBig.OnTriggered.Add(OnBtnBuy);
        btnBuy.OnTriggered.Add(OnBtnBuy);
        ShowCampaign();
    }

    public void Dispose()
    {
        _nextChange.Dispose();
        btnBuyBig.OnTriggered.Remove(OnBtnBuy);
        btnBuy.OnTriggered.Remove(OnBtnBuy);
    }

    private void ShowCampaign()
    {
        var now = GameContext.SynchronizedTime.Timestamp;
        var campaign = OfferwallDefinition.GetCurrentOfferwall(now, GameContext.Definitions);
        _picture = campaign?.Picture ?? UsualPicture;
        imgGems.Picture.ShowProduct(_picture);
        // With no campaign the comparison is false, just as for one whose StartTime still lies
        // ahead.
        View.CurrentState = campaign?.StartTime <= now ? "WITH_BONUS" : "NO_BONUS";
        View.Fill(lblGemBonusAmount, campaign?.Bonus ?? 0);
        _nextChange.Set(campaign?.NextChange(now));
    }

    private void OnBtnBuy()
    {
        GameContext.UI.Show(UIView.OfferwallConfirmOpen, UILayerType.Popup, _picture);
        GameContext.UI.ControllerFor(UIView.ProductPurchase)?.Close();
    }
}
