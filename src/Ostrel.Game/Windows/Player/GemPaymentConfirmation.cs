/*
 * Shows what is to be bought and its price, and passes the price last drawn to Data.Confirm when
 * the player agrees. Begin chooses the sentence once and maps a repeating Redraw, so that Draw
 * fetches words and price afresh and closes the window once the price falls below 1.
 */
namespace Ostrel.Game.Windows;

/// <summary>Asks before gems are spent. Closing it spends none. The world goes on meanwhile, so it asks for words and price anew.</summary>
public sealed class GemPaymentConfirmation : Window<GemPaymentData>
{
    [Component] private Label lblWhat = null!, lblText = null!;
    [Component] private Label? lblCost;
    [Component] private Button btnOk = null!;

    private string _sentence = "";
    private int _price;

    public GemPaymentConfirmation() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(GemPaymentData data)
    {
        PlayFx(FxKey.UiOpen);
        _sentence = GameContext.Localization.ChooseWording([data.Terms ?? "GEMS_SPEND"]);
        MapButton(btnOk, OnBtnOk);
        MapTrigger(Redraw, 1, repeat: true);
    }

    protected override void Draw(GemPaymentData data)
    {
        _price = data.Price();
        if (_price < 1)
        {
            TextHint.SayNothingToBuy(this);
            Close();
            return;
        }
        lblWhat.Text = data.What();
        lblText.Text = _sentence.Localized(Utils.FormatNumber(_price));
        View.Fill(lblCost, Utils.FormatNumber(_price));
    }

    private void OnBtnOk()
    {
        // Unmapped first, so that a second press cannot confirm twice; the finally block closes
        // the window even if Confirm throws.
        UnmapSignal(btnOk.OnTriggered, OnBtnOk);
        PlayFx(FxKey.UiClose);
        try
        {
            if (Data.Confirm(_price) == GemAnswer.NothingToBuy)
                TextHint.SayNothingToBuy(this);
        }
        finally
        {
            Close();
        }
    }
}
