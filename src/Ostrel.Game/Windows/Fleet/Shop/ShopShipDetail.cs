/*
 * Shows one ship for sale as a page of the classic shop and sells it for materials or gems. Begin
 * builds the OfferView and the marks that Draw and the handlers rely on, so it has to run first.
 * Changes in materials or level lead to Draw, which weighs the offer anew.
 */
namespace Ostrel.Game.Windows;

/// <summary>A ship of the classic shop in full.</summary>
public sealed class ShopShipDetail : ShopPage<ShipDTO>
{
    [Component] private Image imgShip = null!, imgStamp = null!;
    [Component] private IBaseControl grpNameBackground = null!;

    private OfferView _offer = null!;
    private ShopMarks _marks = null!;

    public Button BtnBuy => _offer.BtnBuy;

    protected override void Begin(ShipDTO ship)
    {
        base.Begin(ship);
        PlayFx(FxKey.UiOpen);
        (_offer, _marks) = (new OfferView(View, gemSlot: 1), Own(new ShopMarks(View)));
        MapButton(_offer.BtnBuy, OnBuyByMaterials);
        MapButton(_offer.BtnBuyDisabled, () => TextHint.Explain(_offer.BtnBuyDisabled, reason: ""));
        MapButton(_offer.BtnLocked, () => _offer.ExplainLock(ship));
        MapButton(_offer.BtnGemBuy, OnBuyByGems);
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, Redraw);
        MapListener(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, Redraw);
        grpNameBackground.Enabled = ship.Definition.EventId != 0;
        imgStamp.Visible = false;
        imgShip.Picture.ShowShip(ship.Definition);
        _marks.ShowDefId(ship.DefId);
        _marks.ShowNew(ship.Definition);
    }

    protected override void Draw(ShipDTO ship)
    {
        // Comes before Show, which reads price, counts and obstacles from this object.
        ship.UpdateFromDefinition();
        _offer.Show(ship);
    }

    private void OnBuyByMaterials()
    {
        PlayFx(FxKey.UiClicked);
        // IsStarted is asked after the purchase, as that may have ended the page, and then there
        // is nothing left to animate.
        if (ShipOfferRules.BuyForMaterials(Item) && IsStarted)
        {
            _offer.PlayAnimation(withExplosions: true);
            _marks.AnimateBoughtStamp();
        }
        Redraw();
    }

    private void OnBuyByGems()
    {
        PlayFx(FxKey.UiClicked);
        // Kept because the callback may run later, when the row shows another ship or none; the
        // animation plays only if it is still this one.
        var ship = Item;
        ShipOfferRules.AskForGems(ship, () =>
        {
            if (IsStarted && Item == ship)
                _offer.PlayAnimation(withExplosions: true);
        });
        Redraw();
    }
}
