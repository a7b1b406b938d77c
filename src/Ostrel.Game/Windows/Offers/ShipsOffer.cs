/*
 * Shows one ship for sale, for gems or for materials, and carries out the purchase. Begin reads
 * the price once into _gemPrice and _materialPrice, from which CanBuy, Draw and the click handlers
 * work. Draw runs again when the materials change or the countdown ends, so that the buttons
 * follow CanBuy. Both ways of paying end in Buy, which closes the window, executes the command and
 * then shows the player the new ship.
 */
namespace Ostrel.Game.Windows;

/// <summary>The ship of a merchant or of the attic sale. The window outlasts the offer, but sells nothing then.</summary>
public sealed class ShipsOffer : Window<ShipModel>
{
    [Component] private Label lblTitle = null!, lblText = null!, lblCountdown = null!, lblRequirement = null!;
    [Component] private Label lblShipName = null!, lblXp = null!, lblGem = null!;
    [Component] private Label? lblDefId;
    [Component] private Button btnBuy = null!, btnBuyDisabled = null!, btnGemBuy = null!;
    [Component] private Image imgLeft = null!, imgCenter = null!, imgRight = null!;

    /// <summary>
    /// Above 0 the ship is sold for gems; at 0 _materialPrice is what she costs.
    /// </summary>
    private int _gemPrice;
    private IReadOnlyList<PriceData> _materialPrice = [];

    public ShipsOffer() => AddTrait(KeyboardTrait.CloseStatic());

    /// <summary>
    /// The museum counts as well as the fleet: with a MaxCount of 2, one ship in each reaches the
    /// limit.
    /// </summary>
    private bool MaxCountBuild =>
        GameContext.VesselsModel.GetShipDefIdCount(Data.DefId, [Data.SourceType]) + GameContext.MuseumModel.GetShipDefIdCount(Data.DefId, [Data.SourceType])
        == Data.Definition.MaxCount;

    /// <summary>
    /// Worked out anew at each use, because state, time and materials may change while the window
    /// is open. The end itself is already too late, and an end time of 0 (no known offer) rules out
    /// buying.
    /// </summary>
    private bool CanBuy => Data.State == ShipState.AtDocks && GameContext.SynchronizedTime.Timestamp < OfferCountdown.GetEndTime(Data)
        && !MaxCountBuild && !DTOUtil.MissingMaterials(_materialPrice);

    protected override void Begin(ShipModel ship)
    {
        PlayFx(FxKey.UiOpen);
        var price = ship.GetPrice(ship.Definition.StartLevel, ShipLevelDefinition.Both);
        (_gemPrice, _materialPrice) = (price?.GemPrice ?? 0, price?.MaterialPrice ?? []);
        View.Fill(lblXp, Utils.FormatNumber(price?.Xp ?? 0));
        View.CurrentState = price?.Xp > 0 ? "NONZERO_XP" : "ZERO_XP";
        View.Fill(lblText, GameContext.PlayerModel.FirstName);
        lblTitle.Text = TitleOf(ship).Localized();
        if (GameContext.SessionData.IsTester)
            lblDefId?.Text = $"DefId: {ship.DefId}";
        ShowShip(ship.Definition, ship.FidLevel);

        // Without the redraw at the end, a buy button would stay visible until the next change of
        // materials.
        CountdownOf(lblCountdown).Start(OfferCountdown.GetEndTime(ship), onOver: Redraw, CountdownStyle.Clock);
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, Redraw);
        MapButton(btnBuy, OnBuyByMaterials);
        MapButton(btnBuyDisabled, () => TextHint.Explain(btnBuyDisabled, GetObstacle()));
        MapButton(btnGemBuy, OnBuyByGems);
    }

    protected override void Draw(ShipModel ship)
    {
        var slots = new PriceSlots(View);
        new BerthNote(View).Show(ship.Definition, isForSale: !MaxCountBuild);
        // The limit goes before price and time. The text set here is also what GetObstacle returns
        // for this case.
        if (MaxCountBuild)
        {
            View.CurrentState = "MAXIMUM_COUNT_BUILD";
            lblRequirement.Text = "SPSS009".Localized();
            slots.Hide();
            return;
        }

        var forGems = _gemPrice > 0;
        // Whether she can be bought and what she costs are separate choices: at 50 gems after the
        // end, the states set are "MATERIAL_NEEDED" and then "GEMS_ONLY", and both buy buttons are
        // hidden.
        View.CurrentState = CanBuy ? "default" : "MATERIAL_NEEDED";
        View.CurrentState = forGems ? "GEMS_ONLY" : "MATERIALS";
        (btnGemBuy.Visible, btnBuy.Visible) = (CanBuy && forGems, CanBuy && !forGems);
        lblGem.Text = Utils.FormatNumber(_gemPrice);
        if (forGems)
            slots.ShowGems(_gemPrice);
        else
            slots.Show(_materialPrice);
    }

    private static string? TitleOf(ShipModel ship) => ship.SourceType switch
    {
        SourceType.MerchantOffer => "SPSM001",
        SourceType.VintageOffer => GameContext.Definitions.GetDefinition<VintageOfferDefinition>(ObjectType.VintageOffer, ship.OfferId)?.NameLoc,
        _ => null,
    };

    private void ShowShip(ShipDefinition ship, int playerLevel)
    {
        lblShipName.Text = ship.NameLoc.Localized();
        new ShipPortrait(View).Show(ship);
        new ShipStats(View).Show(ship, playerLevel);
        new Stars(View).ShowShip(ship, ship.StartLevel);
        imgRight.Picture.Show(Thumbnail.UI, "islands_right");
        if (!View.IsCurrentState("SHIP_AS_PIC"))
            return;
        imgLeft.Picture.Show(Thumbnail.UI, "islands_left");
        imgCenter.Picture.Show(Thumbnail.UI, "islands_center");
    }

    /// <summary>
    /// Asked in the order of the tests: the limit, then missing materials, which give an empty
    /// text. If neither holds, CanBuy can only have failed on the ship's state or the time, hence
    /// the hint that she is sailing away.
    /// </summary>
    private string GetObstacle() =>
        MaxCountBuild ? lblRequirement.Text ?? ""
        : DTOUtil.MissingMaterials(_materialPrice) ? ""
        : TextHint.ShipSailingAway.Localized();

    private void OnBuyByMaterials()
    {
        PlayFx(FxKey.UiClicked);
        // Tested again at the click, since time may have run out after the last Draw.
        if (CanBuy && _gemPrice < 1)
            Buy(forGems: false);
    }

    private void OnBuyByGems()
    {
        PlayFx(FxKey.UiClicked);
        // The price goes in as a function, so a call to it gives the answer of that moment: 0 once
        // CanBuy no longer holds.
        GemPurchase.Ask(Data.NameLoc.Localized(), Id.ModelName, () => CanBuy ? _gemPrice : 0, _ => Buy(forGems: true));
    }

    private void Buy(bool forGems)
    {
        Close();
        var purchase = new BuyShipsOfferCommand(Data, forGems);
        purchase.Execute();
        // Bought is read only after Execute. If it is null the window is closed all the same, and
        // no hint appears.
        if (purchase.Bought is not { } ship)
            return;
        if (ship.IsActive)
        {
            OwnedShipView.Celebrate(ship);
            TextHint.ShowAt(ship.Bounds, UILayerType.World, TextHint.ShipBought);
            return;
        }
        // Without a free berth she waits in the depot.
        ShipShop.Open(ShopShipsState.MyShips, ship.SlotUsage);
        TextHint.ShowAt(GameContext.UIFramework.StageArea, UILayerType.WindowHint, TextHint.ShipBought);
    }
}
