namespace Ostrel.Game.Windows;

/// <summary>Asks before gems are spent. Closing it spends none.</summary>
public sealed class GemPaymentConfirmation : Window<GemPaymentData>
{
    [Component] private Label lblWhat = null!, lblText = null!;
    [Component] private Label? lblCost;
    [Component] private Button btnOk = null!;

    public GemPaymentConfirmation() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(GemPaymentData data)
    {
        PlayFx(FxKey.UiOpen);
        lblWhat.Text = data.What;
        lblText.Text = GameContext.Localization.SayAnother([data.Terms ?? "GEMS_SPEND"], [Utils.FormatNumber(data.Price)]);
        View.Fill(lblCost, Utils.FormatNumber(data.Price));
        MapButton(btnOk, OnBtnOk);
    }

    private void OnBtnOk()
    {
        UnmapSignal(btnOk.OnTriggered, OnBtnOk);
        PlayFx(FxKey.UiClose);
        try
        {
            Data.Confirm();
        }
        finally
        {
            Close();
        }
    }
}
