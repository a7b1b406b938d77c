namespace Ostrel.Game.Windows;

/// <summary>All about a ship that is for sale, in the window of the newer shop or on the page of the classic one.</summary>
/// <param name="gemSlot">Where a price in gems stands.</param>
public sealed class OfferView(IView view, int gemSlot) : ViewPart(view)
{
    [Component] private Label lblShipName = null!, lblAmount = null!, lblXp = null!, lblRequirement = null!;
    [Component] private Button btnBuy = null!, btnBuyDisabled = null!, btnGemBuy = null!, btnLocked = null!;
    [Component] private ISpineUIControl? spineBuyShip, spineExplosion1, spineExplosion2;

    public Button BtnBuy => btnBuy;

    /// <summary>There while materials are missing; everything else that stands in the way is written in its place.</summary>
    public Button BtnBuyDisabled => btnBuyDisabled;

    public Button BtnGemBuy => btnGemBuy;

    /// <summary>Over the words that say what stands in the way.</summary>
    public Button BtnLocked => btnLocked;

    public static string StateOf(OfferBlock block) => block switch
    {
        OfferBlock.Subscription => "SUBSCRIPTION_AVAIL",
        OfferBlock.MaximumCount => "MAXIMUM_COUNT_BUILD",
        OfferBlock.PlayerLevel => "PLAYER_LEVEL_NEEDED",
        OfferBlock.BigWorkshop => "BUILDING_NEEDED",
        OfferBlock.Materials => "MATERIAL_NEEDED",
        _ => "default",
    };

    /// <summary>Empty where the price or the button says it all.</summary>
    public static string ReasonFor(OfferBlock block, ShipDTO ship) => block switch
    {
        OfferBlock.MaximumCount => "SPSS009".Localized(),
        OfferBlock.PlayerLevel => "SPSS010".Localized(ship.PlayerLevel),
        OfferBlock.BigWorkshop => "SPSS022".Localized("SPB007".Localized()),
        _ => "",
    };

    public void ExplainLock(ShipDTO ship)
    {
        var block = ShipOfferRules.Find(ship, ship.GemPrice > 0);
        if (block == OfferBlock.PlayerLevel)
            TextHint.ExplainLevel(btnLocked, ship.PlayerLevel);
        else
            TextHint.Explain(btnLocked, ReasonFor(block, ship));
    }

    /// <param name="state">In the place of the one that says whether it can be bought.</param>
    public void Show(ShipDTO ship, string? state = null)
    {
        var forGems = ship.GemPrice > 0;
        var block = ShipOfferRules.Find(ship, forGems);
        View.CurrentState = state ?? StateOf(block);
        lblRequirement.Text = ReasonFor(block, ship);
        (btnGemBuy.Visible, btnBuy.Visible) = (forGems, !forGems);

        lblShipName.Text = ship.Name;
        lblAmount.Text = $"{ship.CurrentCount}/{ship.MaxCount}";
        View.Fill(lblXp, Utils.FormatNumber(ship.Xp));
        new ShipStats(View).Show(ship.Tax, ship.TaxMax, ship.Capacity, ship.CapacityMax, ship.SlotUsage);
        new BerthNote(View).Show(ship.Definition, isForSale: state is null && block is OfferBlock.None or OfferBlock.Materials);
        new Stars(View).ShowShip(ship.Definition, ship.StartLevel);
        if (ship.IsSubscription)
            new ShopMarks(View).ShowSubscriptionBadge();

        var price = new PriceSlots(View);
        if (ship.MaximumCountBuild)
            price.Hide();
        else if (forGems)
            price.ShowGems(ship.GemPrice, gemSlot);
        else
            price.Show(ship.MaterialPrice);
    }

    public void PlayAnimation(bool withExplosions)
    {
        spineBuyShip?.Play(spineBuyShip.Animation);
        if (!withExplosions)
            return;
        spineExplosion1?.Play(spineExplosion1.Animation);
        spineExplosion2?.Play(spineExplosion2.Animation);
    }
}
