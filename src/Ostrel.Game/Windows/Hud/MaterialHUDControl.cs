/*
 * Shows stocks of materials and the sailor count in counters, keeps their tooltips filled, and
 * wires the buttons that open the gem and sailor purchases. Start builds the counters first, then
 * listens to the two models, and at last draws everything once. Each later change runs through
 * SetMaterials or SetSailors into Set, which decides whether a counter may take the new amount
 * now. CountAgain reads both models afresh, so that a rise which Set held back can still reach the
 * display.
 */
namespace Ostrel.Game.Windows;

/// <summary>The player's basic materials, sailors and gems at the top of the display, and the ways to more of the last two.</summary>
/// <param name="animateOnStart">False for a copy of the bar that appears over the real one.</param>
public sealed class MaterialHUDControl(bool animateOnStart = true) : HudCounters
{
    [Component] private Label lblFish = null!, lblWood = null!, lblStone = null!, lblIron = null!;
    [Component] private Image imgFish = null!, imgWood = null!, imgStone = null!, imgIron = null!;
    [Component] private UIGroup? grpFishAmount, grpWoodAmount, grpStoneAmount, grpIronAmount, grpCoinAmount, grpGemsAmount;
    [Component] private Label lblSailor = null!, lblCoin = null!, lblGem = null!;
    [Component] private Image imgSailor = null!, imgCoin = null!, imgGem = null!;
    [Component] private IView? tooltipFish, tooltipWood, tooltipStone, tooltipIron, tooltipCoin, tooltipGem, tooltipSailors;
    [Component] private Button btnSailor = null!, btnGems = null!, btnGemCounter = null!;
    [Component] private Image imgSailorPlus = null!, imgBtnSailor = null!;

    private (int Material, HudCounter Counter)[] _materials = [];
    private HudCounter _sailors = null!;

    public override void Start()
    {
        base.Start();
        // Filled before the listeners and the first SetMaterials, which walks this list: a
        // material without an entry here would not be drawn.
        _materials =
        [
            (Material.Fish, Own(new HudCounter(lblFish, imgFish))),
            (Material.Wood, Own(new HudCounter(lblWood, imgWood))),
            (Material.Stone, Own(new HudCounter(lblStone, imgStone))),
            (Material.Iron, Own(new HudCounter(lblIron, imgIron))),
            (Material.Coin, Own(new HudCounter(lblCoin, imgCoin))),
            (Material.Gem, Own(new HudCounter(lblGem, imgGem))),
        ];
        _sailors = Own(new HudCounter(lblSailor, imgSailor));
        ExplainWhenPointedAt(Material.Fish, grpFishAmount, tooltipFish);
        ExplainWhenPointedAt(Material.Wood, grpWoodAmount, tooltipWood);
        ExplainWhenPointedAt(Material.Stone, grpStoneAmount, tooltipStone);
        ExplainWhenPointedAt(Material.Iron, grpIronAmount, tooltipIron);
        ExplainWhenPointedAt(Material.Coin, grpCoinAmount, tooltipCoin);
        ExplainWhenPointedAt(Material.Gem, grpGemsAmount, tooltipGem);
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, _ => SetMaterials(animate: true));
        MapListener(GameContext.SailorsModel, SailorsModelEvent.CountUpdated, OnSailorsChanged);
        MapListener(GameContext.SailorsModel, SailorsModelEvent.ProductionUpdated, OnSailorsChanged);
        btnGems.Visible = GameContext.PaymentService.HasStore;
        foreach (var button in (Button[])[btnGems, btnGemCounter])
            MapButton(button, static () => GameContext.PaymentService.BuyGemsWindow());
        MapButton(btnSailor, static () => GameContext.UI.ShowView(UIView.BuyMoreSailors, UILayerType.Popup));
        // The counters have no amount yet, so Set lets these first values through even while rises
        // must wait. With animateOnStart false they appear without bump or counting.
        SetMaterials(animateOnStart);
        SetSailors(bump: false, count: animateOnStart);
    }

    protected override void CountAgain()
    {
        SetMaterials(animate: true);
        SetSailors(bump: true, count: true);
    }

    /// <summary>The tooltip names the goods, and says how many more the storehouse takes.</summary>
    private void ExplainWhenPointedAt(int material, UIGroup? counter, IView? tooltip)
    {
        // A layout may lack the group or the tooltip; that material then simply goes without an
        // explanation.
        if (counter is null || tooltip is null)
            return;
        // The text is made anew at each pointing, not at each change of the stock. The call right
        // after fills it once before anybody has pointed.
        MapSignal(counter.Interaction.OnMouseOver, Explain);
        Explain();

        void Explain()
        {
            tooltip.Find<Label>("lblAmount")!.Text =
                $"{Material.NameLoc(material).Localized()}: {Utils.FormatNumber(Math.Floor(GameContext.MaterialModel.GetAmount(material)))}";
            var room = tooltip.Find<Label>("lblRoom")!;
            // Room is told for commodities only, and not while the storehouse has no capacity.
            // With 500 of capacity and 480.6 taken, 19.4 are free and 19 is shown; with 510 taken,
            // Max turns the -10 into 0.
            room.Visible = Material.IsCommodity(material) && StorageRoom.Capacity > 0;
            tooltip.Fill(room, Utils.FormatNumber(Math.Max(0, Math.Floor(StorageRoom.Capacity - StorageRoom.Taken))));
        }
    }

    private void SetMaterials(bool animate)
    {
        foreach (var (material, counter) in _materials)
            Set(counter, GameContext.MaterialModel.GetAmount(material), bump: animate, count: animate);
    }

    /// <summary>What is spent is gone at once: a shop may show less than the display else.</summary>
    private void Set(HudCounter counter, double amount, bool bump, bool count)
    {
        // With 100 shown, 80 is taken over at once, 120 has to wait while MustWait() is true, and
        // another 100 does nothing, so that an unchanged counter does not bump when some other
        // material changes.
        if (counter.Amount is not { } shown || amount < shown || (amount > shown && !MustWait()))
            counter.Update(amount, bump, count);
    }

    // Sailors who turn up by themselves come quietly.
    private void OnSailorsChanged(SailorsModelEvent change) => SetSailors(bump: !change.IsBorn, count: true);

    private void SetSailors(bool bump, bool count)
    {
        var sailors = GameContext.SailorsModel;
        // The count can hold a fraction. Rounded down, 4.2 and 4.8 are both 4, and Set leaves the
        // counter in peace until a whole sailor is there.
        Set(_sailors, Math.Floor(sailors.SailorsCount), bump, count);
        tooltipSailors?.Fill(tooltipSailors.Find<Label>("lblSailorRegen"), sailors.SailorsRegen);
        tooltipSailors?.Fill(tooltipSailors.Find<Label>("lblSailorTotal"), sailors.SailorsCapacity);
        // This compares the count with its fraction: at 9.5 of 10 the counter says 9 and the
        // button is still offered. At full capacity the picture in the next line takes the
        // button's place.
        btnSailor.Visible = imgSailorPlus.Visible = sailors.SailorsCount < sailors.SailorsCapacity;
        imgBtnSailor.Visible = !btnSailor.Visible;
    }
}
