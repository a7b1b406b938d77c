namespace Ostrel.Game.Windows;

/// <summary>Asks before the offerwall opens; a no leads back to the gem shop. Its data is the campaign's picture.</summary>
public sealed class OfferwallConfirmOpenController : Window<string>
{
    [Component] private Button btnConfirm = null!, btnCancel = null!;
    [Component] private Image imgGems = null!;

    public OfferwallConfirmOpenController() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(string picture)
    {
        imgGems.Picture.ShowProduct(picture);
        MapButton(btnConfirm, OnConfirm);
        MapButton(btnCancel, OnCancel);
    }

    private void OnConfirm()
    {
        GameContext.OfferwallService.Open(new VideoRewardData(VideoRewardPlacement.GemShop, 0, 0, GameContext.SynchronizedTime.Timestamp));
        Close();
    }

    private void OnCancel()
    {
        GameContext.PaymentService.BuyGemsWindow();
        Close();
    }
}
