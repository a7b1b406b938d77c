/*
 * Draws one owned ship as a card in the shop's list and reports clicks through the list's signal.
 * Telling the row itself makes the window open the ship's details, and telling null makes it
 * close. Draw runs again when this ship changes level or when any ship changes state.
 */
namespace Ostrel.Game.Windows;

/// <summary>The card of one of the player's own ships.</summary>
public sealed class ShopMyShipRenderer : Row<ShipModel>
{
    [Component] private Button? btnDetails, btnDetailsFull;
    [Component] private Button btnUse = null!;
    [Component] private IBaseControl? grpShipActive, imgGreenCheck, grpShipInDepot;
    [Component] private IBaseControl grpInfo = null!;

    protected override void Begin(ShipModel ship)
    {
        MapButton(btnDetails, OnBtnDetails);
        MapButton(btnDetailsFull, OnBtnDetails);
        MapButton(btnUse, OnBtnUse);
        // Listens to the whole fleet, because another ship that takes or frees berths can change
        // whether this one may be activated.
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipStateChanged, Redraw);
        MapListener(ship, ShipModelEvent.LevelChanged, Redraw);
        MapListener(ship, ShipModelEvent.UpgradeLevelChanged, Redraw);
        // There may be no notification for this ship; a mark that exists is owned by the row and
        // goes with it.
        if (RemoveSeenNotification.ForTarget(ship, grpInfo) is { } mark)
            Own(mark.MarkSeen());
    }

    protected override void Draw(ShipModel ship)
    {
        var (shown, stats, marks) = (new MyShipDTO(ship), new ShipCardStats(View), new ShopMarks(View));
        stats.Show(shown.Definition);
        stats.ShowFigures(shown.Tax, shown.TaxMax, shown.Capacity, shown.CapacityMax);
        marks.ShowDefId(shown.DefId);
        (grpShipActive ?? imgGreenCheck)?.Visible = ship.IsActive;
        grpShipInDepot?.Visible = !ship.IsActive;
        btnUse.Visible = ShipActions.CanActivate(ship);
        View.SetSwitch("ANCHOR", ship.IsAtAnchor);

        var subscription = GameContext.Subscription;
        // The states of a subscription apply to a lent ship only; if hers is neither active nor
        // available, the card looks like any other.
        View.CurrentState = !ship.IsSubscription ? "default"
            : subscription.IsActive(GameContext.SynchronizedTime.Timestamp) ? "SUBSCRIPTION_ACTIVE"
            : subscription.IsAvailable() ? "SUBSCRIPTION_AVAIL"
            : "default";
        new Stars(View, gap: 0).ShowShip(shown.Definition, shown.CurrentLevel);
        if (ship.IsSubscription)
            marks.ShowSubscriptionBadge();
    }

    private void OnBtnDetails() => Tell(this);

    private void OnBtnUse()
    {
        PlayFx(FxKey.UiClicked);
        if (OwnedShipView.Use(Item))
            Tell(null);
    }
}
