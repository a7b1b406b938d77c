/*
 * Shows whether the purchase of a pass succeeded and writes the result into the battlepass model.
 * A failure sets the pass back to not purchased, so that it can be offered again.
 */
namespace Ostrel.Game.Windows;

/// <summary>Tells how the purchase of the pass has ended, and notes it in the pass.</summary>
public sealed class BattlepassPaymentConfirmationViewController : Window<PaymentOutcome>
{
    private static readonly Logger Log = Logger.Of<BattlepassPaymentConfirmationViewController>();

    [Component] private IHaveText lblFlavourText = null!;

    public BattlepassPaymentConfirmationViewController() => AddTrait(KeyboardTrait.CloseStatic("btnOk"));

    protected override void Begin(PaymentOutcome outcome)
    {
        // A product that is missing or is no pass gives null, which shows FAILED even after a
        // success and leaves the model untouched.
        var pass = outcome.Product.Find() as BattlepassDefinition;
        View.CurrentState = outcome.Success && pass is not null ? "default" : "FAILED";
        if (pass is null)
        {
            Log.Warn("There is no pass {0}.", outcome.Product.DefId);
        }
        else if (outcome.Success)
        {
            View.Fill(lblFlavourText, Material.NameLoc(pass.RewardMaterialId).Localized());
            GameContext.Battlepasses.UpdatePurchased(pass.DefId, BattlepassModel.IsPurchased);
        }
        else if (GameContext.Battlepasses.Battlepass is { IsBought: false })
        {
            // Reached only while the current pass is not bought, so a late failure cannot undo a
            // purchase.
            GameContext.Battlepasses.UpdatePurchased(pass.DefId, BattlepassModel.NotPurchased);
        }
    }
}
