/*
 * Presents the prizes, countdown and price of the pass and starts its purchase. Begin closes the
 * window at once if the event is unknown; otherwise it fills the view and has Draw renew the price
 * on each store change. The buy button checks pass and price afresh before it calls the payment
 * service, and closes the window either way.
 */
namespace Ostrel.Game.Windows;

/// <summary>Shows what buying the pass brings, and hands the purchase to the store.</summary>
public sealed class BattlepassPaymentViewController : Window<BattlepassDefinition>
{
    [Component] private Button btnBuy = null!;
    [Component] private IHaveText lblCountdown = null!, lblFlavourText = null!, lblPrice = null!;
    [Component] private Image imgLeft = null!, imgRight = null!, imgMaterials = null!, imgCaptains = null!, imgBonus = null!;

    public BattlepassPaymentViewController() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(BattlepassDefinition pass)
    {
        if (BattlepassWindows.EndOf(pass) is not { } end)
        {
            Close();
            return;
        }

        imgLeft.Picture.Show(Thumbnail.UI, "exploration_pass_left");
        imgRight.Picture.Show(Thumbnail.UI, "exploration_pass_right");
        imgMaterials.Picture.Show(Thumbnail.UI, "icon_materials");
        imgCaptains.Picture.Show(Thumbnail.UI, "icon_captains");
        imgBonus.Picture.Show(Thumbnail.UI, "chest_new_10_closed");
        View.Fill(lblFlavourText, Material.NameLoc(pass.RewardMaterialId).Localized());
        // The ship is shown only if the extra rewards hold one for the player's level.
        if (pass.GetShipExtraReward(GameContext.PlayerModel.Level) is { } ship)
            new ShipPrize(View).Show(ship.ObjectDefId, GameContext.EventsModel.PlayerStartLevel);
        CountdownOf(lblCountdown).Start(end);
        foreach (var change in StorePrice.Changes)
            MapListener(GameContext.PaymentService, change, Redraw);
        MapButton(btnBuy, OnBtnBuy);
    }

    protected override void Draw(BattlepassDefinition pass) => BattlepassWindows.PriceOf(pass).ShowIn(View, lblPrice);

    private void OnBtnBuy()
    {
        // The window may have stood open for a while: the pass must still be the current one and
        // on sale, and its price must be known and payable. Otherwise the click just closes the
        // window.
        if (GameContext.Battlepasses.Battlepass is { Purchased: BattlepassModel.NotPurchased } current && current.Definition == Data
            && BattlepassWindows.PriceOf(Data) is { CanBuy: true, Price: { } price })
        {
            GameContext.PaymentService.BuyBattlepass(Data, price, Data.Description.Localized());
        }

        Close();
    }
}
