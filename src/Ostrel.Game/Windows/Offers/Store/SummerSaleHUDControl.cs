/*
 * Keeps the sale button in step with server time: each update builds a fresh GemSale, shows its
 * state and countdown, and sets the alarm that calls the update again at the next change.
 */
namespace Ostrel.Game.Windows;

/// <summary>The button of a sale in the gem shop.</summary>
public sealed class SummerSaleHUDControl : HudTrait
{
    [Component] private Label lblSaleTime = null!;
    [Component] private Button btnSummerSale = null!;

    private Alarm _nextChange = null!;

    public override void Start()
    {
        base.Start();
        // Has to exist before UpdateSummerSale first runs, since that sets it.
        _nextChange = Own(new Alarm(UpdateSummerSale));
        MapButton(btnSummerSale, static () => GameContext.PaymentService.BuyGemsWindow());
        UpdateSummerSale();
    }

    private void UpdateSummerSale()
    {
        var sale = new GemSale(GameContext.Definitions.GetAll<ProductDefinition>(ObjectType.Product), GameContext.SynchronizedTime.Timestamp);
        View.SetSwitch("SUMMER_SALE", sale.IsRunning);
        CountdownOf(lblSaleTime).Start(sale.EndTime, style: CountdownStyle.Clock);
        _nextChange.Set(sale.NextChange);
    }
}
