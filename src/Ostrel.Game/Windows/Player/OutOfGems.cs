namespace Ostrel.Game.Windows;

/// <summary>Says how many gems are missing, and leads to their shop where there is one.</summary>
public sealed class OutOfGems : Window<OutOfGemsData>
{
    [Component] private Label lblText = null!, lblAmount = null!, lblHint = null!;
    [Component] private Button btnVisitShop = null!, btnOk = null!;

    /// <summary>Ties what the player does in the shop to this showing.</summary>
    private int _popUpId;

    public OutOfGems() => AddTrait(KeyboardTrait.CloseStatic("btnOk").SetCloseMethod(() => Leave("closed")));

    protected override void Begin(OutOfGemsData data)
    {
        _popUpId = GameContext.SynchronizedTime.Timestamp;
        GameContext.AppService.Tracking.IntermediaryScreenHandle("opened", data.GemsNeeded, data.Origin, _popUpId);
        lblText.Text = "INSC005".Localized(data.GemsNeeded);
        lblAmount.Text = Utils.FormatNumber(data.GemsNeeded);
        btnVisitShop.Visible = GameContext.PaymentService.HasStore;
        btnOk.Visible = !btnVisitShop.Visible;
        if (!btnVisitShop.Visible)
            lblHint.Text = "GEMS_FOUND".Localized();
        MapButton(btnVisitShop, OpenGemShop);
    }

    private void OpenGemShop()
    {
        GameContext.PaymentService.BuyGemsWindow(_popUpId);
        Leave("shop");
    }

    private void Leave(string action)
    {
        GameContext.AppService.Tracking.IntermediaryScreenHandle(action);
        Close();
    }
}
