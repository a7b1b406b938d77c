/*
 * Shows one shop offer in a window of its own and sells it for materials or gems. Begin wires the
 * buttons and model events, Draw repaints from the offer, and both ways of buying end in AfterBuy,
 * which sets the flag that Draw and the other handlers read. The ship itself arrives separately,
 * through the ShipAdded event, and OnBtnUpgrade needs it to open the upgrade window.
 */
namespace Ostrel.Game.Windows;

/// <summary>A ship of the newer shop in full. Once it is bought, the window leads on to its first upgrade.</summary>
public sealed class ShopShipDetail_2 : Window<ShipDTO>
{
    [Component] private Button btnClose = null!, btnUpgrade = null!, btnSubscribe = null!;

    private OfferView _offer = null!;
    /// <summary>
    /// Null until ShipAdded brings a shop ship with this DefId; until then the upgrade button does
    /// nothing.
    /// </summary>
    private ShipModel? _boughtShip;
    private bool _bought;

    public ShopShipDetail_2() => AddTrait(KeyboardTrait.CloseStatic());

    public Button BtnBuy => _offer.BtnBuy;

    public Button BtnClose => btnClose;

    public override void Start()
    {
        base.Start();
        PlayFx(FxKey.UiOpen);
        _offer = new OfferView(View, gemSlot: 2);
    }

    protected override void Begin(ShipDTO ship)
    {
        MapButton(_offer.BtnBuy, OnBtnBuy);
        MapButton(_offer.BtnBuyDisabled, () => TextHint.Explain(_offer.BtnBuyDisabled, reason: ""));
        MapButton(_offer.BtnLocked, () => _offer.ExplainLock(ship));
        MapButton(_offer.BtnGemBuy, OnBtnGemBuy);
        MapButton(btnUpgrade, OnBtnUpgrade);
        MapButton(btnSubscribe, OnBtnSubscribe);
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipAdded, OnShipAdded);
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, Redraw);
        MapListener(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, Redraw);
        MapListener(GameContext.EventsModel, EventsModelEvent.EventsDeactivated, OnEventsDeactivated);
        new ShipPortrait(View).Show(ship.Definition);
    }

    protected override void Draw(ShipDTO ship)
    {
        ship.UpdateFromDefinition();
        // Null before the purchase. After it, a ship that starts at level 1 of 5 gives
        // "BOUGHT_UPGRADE", and one that starts at 5 of 5 gives "BOUGHT".
        _offer.Show(ship, !_bought ? null : ship.StartLevel < ship.TotalLevels ? "BOUGHT_UPGRADE" : "BOUGHT");
        if (_boughtShip is not null)
            new BerthNote(View).ShowBought(_boughtShip);
    }

    protected override void OnClosing() => PlayFx(FxKey.UiClose);

    private void OnShipAdded(VesselsModelEvent added) =>
        _boughtShip = added.Ships.FirstOrDefault(ship => ship.SourceType == SourceType.Shop && ship.DefId == Data.DefId) ?? _boughtShip;

    /// <summary>The ships of an event go with it.</summary>
    private void OnEventsDeactivated(EventsModelEvent ended)
    {
        // After a purchase the window outlives the event, so that the player can still go on to
        // the upgrade.
        if (!_bought && !ShipOfferRules.IsOffered(Data))
            Close();
    }

    private void OnBtnBuy()
    {
        PlayFx(FxKey.UiClicked);
        if (!_bought && ShipOfferRules.BuyForMaterials(Data))
            AfterBuy(forGems: false);
        Redraw();
    }

    private void OnBtnGemBuy()
    {
        PlayFx(FxKey.UiClicked);
        // The purchase finishes in the callback, which need not have run when this method returns;
        // so AfterBuy redraws for itself.
        if (!_bought)
            ShipOfferRules.AskForGems(Data, () => AfterBuy(forGems: true));
        Redraw();
    }

    private void AfterBuy(bool forGems)
    {
        _bought = true;
        Redraw();
        // A gem purchase may be confirmed when the window is no longer started, and then there is
        // nothing to animate.
        if (Started)
            _offer.PlayAnimation(withExplosions: forGems);
    }

    private void OnBtnUpgrade()
    {
        if (_boughtShip is not { } ship)
            return;
        Close();
        ShipActions.OpenUpgrade(ship, UILayerType.Window2);
    }

    private void OnBtnSubscribe()
    {
        Close();
        GameContext.UI.ControllerFor(UIView.ShopShips2)?.Close();
        PlayFx(FxKey.UiClicked);
        ShipShop.OpenSubscription();
    }
}
