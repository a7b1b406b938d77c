/*
 * Draws one offer as a card in the shop's list and sells it on the spot. Draw asks ShipOfferRules
 * what blocks the offer, and takes the view state, the grey tint and the berth note from that one
 * answer. A purchase ends in Stamp, which keeps the ship's DefId in _stampedId and starts the
 * stamp held by _marks; while the card is stamped, both buy handlers ignore clicks. SetView and
 * Destroy go through EndMoves, so that neither the bounce nor the marks outlive their view.
 */
namespace Ostrel.Game.Windows;

/// <summary>The card of a ship that is for sale. It sells the ship itself, and leaves the details to its window.</summary>
public sealed class ShopShipRenderer : Row<ShipDTO>
{
    private const double BounceHeight = 20;
    private const double BounceSeconds = 0.1;

    /// <summary>More than "She is yours!" to read.</summary>
    private const double SecondsToReadMore = 1.2;

    [Component] private Image imgShip = null!, imgNotificationRed = null!;
    [Component] private IBaseControl grpNameBackground = null!;
    [Component] private Group? grpScene;
    [Component] private Label lblAmount = null!, lblLevel = null!, lblRequirement = null!;
    [Component] private Label? lblXp;
    [Component] private Button btnDetails = null!;
    [Component] private Button? btnBuy, btnBuyDisabled, btnGemBuy, btnSubscribe;

    /// <summary>
    /// Made by Marks on first use for the present view, and set to null in EndMoves so that the
    /// next view gets marks of its own.
    /// </summary>
    private ShopMarks? _marks;
    /// <summary>
    /// The DefId last stamped on this card. Begin compares it with the new item to tell the same
    /// ship given again from a different one.
    /// </summary>
    private int _stampedId;
    private GTweenStep? _bounce;

    public Button BtnDetails => btnDetails;

    public Button? BtnBuy => btnBuy;

    /// <summary>A purchase gives the row its item anew, so the stamp must outlast that.</summary>
    private ShopMarks Marks => _marks ??= new ShopMarks(View);

    public override void SetView(IView? view)
    {
        // Comes before the base call, because the bounce and the marks still belong to the old
        // view.
        EndMoves();
        base.SetView(view);
    }

    public override void Destroy() => EndMoves();

    protected override void Begin(ShipDTO ship)
    {
        MapButton(btnDetails, OnBtnDetails);
        MapSignal(btnDetails.OnMouseDown, OnBtnDetailsDown);
        MapButton(btnBuy, OnBtnBuy);
        MapButton(btnBuyDisabled, OnBtnBuyDisabled);
        MapButton(btnGemBuy, OnBtnGemBuy);
        MapButton(btnSubscribe, OnBtnSubscribe);
        // With 12 stamped, an item with DefId 12 keeps the stamp; any other ship must not inherit
        // it from the row's earlier use.
        if (ship.DefId != _stampedId)
            Marks.EndStamp();
        // Hidden first for each item, or a reused row would go on showing the mark of the ship
        // before.
        imgNotificationRed.Visible = false;
        if (!ship.IsSubscription && RemoveSeenNotification.ForTarget(ship.Definition, imgNotificationRed) is { } mark)
            Own(mark.MarkSeen());
    }

    protected override void Draw(ShipDTO ship)
    {
        var forGems = ShipOfferRules.CostsOnlyGems(ship);
        var block = ShipOfferRules.Find(ship, forGems, countFirst: true);
        View.CurrentState = OfferView.StateOf(block);
        (block == OfferBlock.BigWorkshop ? lblRequirement : lblLevel).Text = OfferView.ReasonFor(block, ship);
        // Missing materials are not among these: a ship that the player merely cannot pay for yet
        // keeps its colours, and the berth note below still treats it as for sale.
        var isOutOfReach = block is OfferBlock.MaximumCount or OfferBlock.PlayerLevel or OfferBlock.BigWorkshop;
        imgShip.SetGrey(isOutOfReach);
        grpScene?.SetGrey(isOutOfReach);
        // Just one of the two ways to pay is offered. A layout may lack either button, and then
        // its assignment is skipped.
        btnGemBuy?.Visible = forGems;
        btnBuy?.Visible = !forGems;

        var stats = new ShipCardStats(View);
        stats.Show(ship.Definition);
        stats.ShowFigures(ship.Tax, ship.TaxMax, ship.Capacity, ship.CapacityMax);
        new Stars(View).ShowShip(ship.Definition, ship.StartLevel);
        new BerthNote(View).Show(ship.Definition, isForSale: block is OfferBlock.None or OfferBlock.Materials);
        // Only ships that belong to no event, with an EventId of 0, have the name background
        // enabled.
        grpNameBackground.Enabled = ship.Definition.EventId == 0;
        lblAmount.Text = $"{ship.CurrentCount}/{ship.MaxCount}";
        View.Fill(lblXp, Utils.FormatNumber(ship.Xp));
        Marks.ShowNew(ship.Definition);
        Marks.ShowId($"DefId: {ship.DefId} Lvl: {ship.PlayerLevel}");
        if (ship.IsSubscription)
            Marks.ShowSubscriptionBadge();

        var price = new PriceSlots(View);
        if (ship.MaximumCountBuild)
            price.Hide();
        else if (forGems)
            price.ShowGems(ship.GemPrice, slot: 3);
        else
            price.ShowFromRight(ship.MaterialPrice);
    }

    private void EndMoves()
    {
        GTween.Abort(_bounce);
        _marks?.Dispose();
        _marks = null;
    }

    private void OnBtnDetails()
    {
        PlayFx(FxKey.UiClicked);
        Tell(this);
    }

    private void OnBtnDetailsDown()
    {
        // In the middle of a bounce the card is not at the place that it must come back to.
        if (!GameContext.Features.IsEnabled(Feature.TweenUI) || _bounce is { Sequence.IsRunning: true })
            return;
        var card = View.Root!;
        // Both targets are worked out while the chain is built, before the card moves: from Y 100
        // it goes to 80 and then back to 100. A bounce begun halfway would take the wrong Y as its
        // resting place.
        _bounce = GTween.Create(card).MoveY(card.Y - BounceHeight, BounceSeconds).Then().MoveY(card.Y, BounceSeconds);
    }

    private void OnBtnBuyDisabled() =>
        TextHint.Explain(btnBuyDisabled!, OfferView.ReasonFor(ShipOfferRules.Find(Item, ShipOfferRules.CostsOnlyGems(Item), countFirst: true), Item));

    /// <summary>The stamp lies over the buttons: who clicks on has not seen yet that the ship is his.</summary>
    private void OnBtnBuy()
    {
        if (Marks.IsStamped)
            return;
        PlayFx(FxKey.UiClicked);
        // Kept in a local, since the purchase can change the row's item; Stamp compares the two.
        var ship = Item;
        if (ShipOfferRules.BuyForMaterials(ship))
            Stamp(ship);
        else
            Redraw();
    }

    private void OnBtnGemBuy()
    {
        if (Marks.IsStamped)
            return;
        PlayFx(FxKey.UiClicked);
        var ship = Item;
        // A purchase is stamped by the callback. Only the answer that there is nothing to buy
        // needs a redraw here.
        if (ShipOfferRules.AskForGems(ship, () => Stamp(ship)) == GemAnswer.NothingToBuy)
            Redraw();
    }

    private void Stamp(ShipDTO bought)
    {
        // The gem callback can come late, when the row has stopped or holds another offer; the
        // stamp would then land on the wrong card.
        if (!IsStarted || Item != bought)
            return;
        _stampedId = bought.DefId;
        // The player may own several ships of this DefId, and the highest ObjectId is taken as the
        // new one: of 4 and 9, that is 9. The fleet must already hold the bought ship here, as
        // MaxBy gives null for an empty selection.
        var isStored = new BerthNote(View).ShowBought(GameContext.VesselsModel.Ships.Where(ship => ship.DefId == bought.DefId).MaxBy(static ship => ship.ObjectId)!);
        Marks.AnimateBoughtStamp(isStored ? SecondsToReadMore : 0);
    }

    private void OnBtnSubscribe()
    {
        // Sends null where the details button sends the row, so that the listener can tell the two
        // apart.
        Tell(null);
        ShipShop.OpenSubscription();
    }
}
