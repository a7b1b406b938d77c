/*
 * Offers to fill the free beds at a gem price that BussinessEquation works out from their number.
 * Start and the CountUpdated event both run UpdateView, so amount and price follow the sailor
 * count; OnBtnBuy hands the question to GemPurchase, with BuyForGems as the step that buys.
 */
namespace Ostrel.Game.Windows;

/// <summary>Fills all free beds with sailors at once, for gems. It closes when none is free.</summary>
public sealed class BuyMoreSailors : BaseViewController
{
    [Component] private Label lblAmount = null!;
    [Component] private Button btnBuy = null!;

    public BuyMoreSailors() => AddTrait(KeyboardTrait.CloseStatic());

    /// <summary>
    /// Never below 0, even with more sailors than beds. The cast cuts off any fraction, so 2.5 free
    /// beds would count as 2.
    /// </summary>
    private static int SailorsToMax => (int)Math.Max(0, GameContext.SailorsModel.SailorsCapacity - GameContext.SailorsModel.SailorsCount);

    public override void Start()
    {
        base.Start();
        MapButton(btnBuy, OnBtnBuy);
        MapListener(GameContext.SailorsModel, SailorsModelEvent.CountUpdated, _ => UpdateView());
        UpdateView();
    }

    private static int GemsNeeded() => BussinessEquation.GemsForSailors(SailorsToMax);

    private void UpdateView()
    {
        if (SailorsToMax < 1)
        {
            TextHint.SayNothingToBuy(this);
            Close();
            return;
        }
        lblAmount.Text = Utils.FormatNumber(SailorsToMax);
        btnBuy.Text = Utils.FormatNumber(GemsNeeded());
    }

    private void OnBtnBuy()
    {
        if (GemPurchase.Ask(() => "GEMS_SAILORS".Localized(Utils.FormatNumber(SailorsToMax)), Id.ModelName, GemsNeeded, BuyForGems) == GemAnswer.TooFewGems)
            Close();
    }

    private void BuyForGems(int gems)
    {
        Close();
        new BuyMoreSailorsCommand(SailorsToMax, gems).Execute();
    }
}
