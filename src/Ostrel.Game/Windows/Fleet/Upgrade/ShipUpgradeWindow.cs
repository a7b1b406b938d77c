/*
 * Sells a ship's next level and confirms it before offering the one after. Draw paints the present
 * level with its price and records it in _level. A purchase leads to SetConfirmation, which leaves
 * _level as it was, and that difference keeps material updates from drawing over the confirmation.
 * OK or Share then calls Redraw, which brings the two levels together again.
 */
namespace Ostrel.Game.Windows;

/// <summary>Raises a ship by one level after the other, each for materials or for gems.</summary>
public abstract class ShipUpgradeWindow : Window<ShipModel>
{
    [Component] private Label lblTitle = null!, lblShipName = null!, lblSlotUsage = null!, lblXp = null!, lblGem = null!;
    [Component] private Label lblFlavourText = null!, lblUpgraded = null!;
    [Component] private Button btnBuy = null!, btnGemBuy = null!, btnOk = null!;
    [Component] private Button? btnShare, btnBuyDisabled;
    [Component] private ISpineUIControl? spineUpgradeShip;

    private StatPreview _crew = null!, _hold = null!;
    private LevelStars _stars = null!;
    /// <summary>
    /// The level that Draw last showed. While it differs from the ship's UpgradeLevel, a purchase
    /// has not been drawn as the new present level yet.
    /// </summary>
    private int _level;

    protected ShipUpgradeWindow()
    {
        AddTrait(KeyboardTrait.CloseStatic());
        AddTrait(new MaterialToolbar());
    }

    /// <summary>
    /// Overrides must call this first, since Draw needs the previews and stars made here. The
    /// preview named "Tax" is the one that Draw feeds with sailors.
    /// </summary>
    protected override void Begin(ShipModel ship)
    {
        PlayFx(FxKey.UiOpen);
        (_crew, _hold, _stars) = (Own(new StatPreview(View, "Tax")), Own(new StatPreview(View, "Capacity")), new LevelStars(View));
        MapButton(btnBuy, OnBuyByMaterials);
        MapButton(btnBuyDisabled, () => TextHint.Explain(btnBuyDisabled!, reason: ""));
        MapButton(btnGemBuy, OnBuyBuyGems);
        MapButton(btnShare, OnBtnShare);
        MapButton(btnOk, OnBtnOk);
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, _ =>
        {
            // What an upgrade brings is paid before its confirmation, which speaks of that level and not of the next.
            if (ship.UpgradeLevel == _level)
                Redraw();
        });
        lblShipName.Text = ship.NameLoc.Localized();
        lblSlotUsage.Text = UIText.Of(ship.SlotUsage);
        new ShopMarks(View).ShowDefId(ship.DefId);
    }

    protected override void Draw(ShipModel ship)
    {
        var (level, canRise) = (_level = ship.UpgradeLevel, ShipActions.CanUpgrade(ship));
        // At level 4 of 5 the previews compare 4 with 5; at the top both sides are 5, and no gain
        // is shown.
        var next = canRise ? level + 1 : level;
        _crew.Show(ship.GetSailors(level), ship.GetSailors(next), ship.GetMaxSailors());
        _hold.Show(ship.GetCapacity(level), ship.GetCapacity(next), ship.GetMaxCapacity());
        _stars.Show(ship.Definition, level, showNext: canRise);
        if (canRise)
        {
            lblTitle.Text = "SPUS001".Localized(next);
            DrawPrice(ship);
        }
        else
        {
            lblTitle.Text = "SPUS011".Localized(lblShipName.Text, ship.TotalLevels);
            lblFlavourText.Text = "SPUS010".Localized();
            View.CurrentState = "MAXIMUM_UPGRADE";
        }
    }

    private void DrawPrice(ShipModel ship)
    {
        var price = ShipActions.UpgradePrice(ship);
        if (price is null)
            Logger.Of(GetType()).Warn("Ship {0} has no price for level {1}.", ship.DefId, ship.UpgradeLevel + 1);
        // With an empty price in its place, the rest can still be drawn after the warning.
        price ??= new PriceDefinition();
        // Three assignments for three separate questions: whether materials are missing, whether
        // there is any XP to gain, and whether gems are accepted. A GemPrice of 0 means materials
        // only.
        View.CurrentState = DTOUtil.MissingMaterials(price.MaterialPrice) ? "MATERIAL_NEEDED" : "default";
        View.CurrentState = price.Xp > 0 ? "NONZERO_XP" : "ZERO_XP";
        View.CurrentState = price.GemPrice > 0 ? "BOTH" : "ONLY_MAT";
        btnBuy.Visible = ShipActions.CanPayUpgrade(ship);
        View.Fill(lblXp, Utils.FormatNumber(price.Xp));
        lblGem.Text = Utils.FormatNumber(price.GemPrice);
        new PriceSlots(View).Show(price.MaterialPrice);
    }

    private void OnBuyByMaterials()
    {
        PlayFx(FxKey.BoatUpgrade);
        if (ShipActions.UpgradeForMaterials(Data))
            SetConfirmation();
        else
            Redraw();
    }

    private void OnBuyBuyGems()
    {
        // The confirmation is passed on as a callback and follows a completed purchase; only when
        // there is nothing to buy is the window drawn afresh here.
        if (ShipActions.AskUpgradeForGems(Data, Id.ModelName, SetConfirmation) == GemAnswer.NothingToBuy)
            Redraw();
    }

    private void SetConfirmation()
    {
        // The gem callback can come after the window has stopped.
        if (!Started)
            return;
        // The level has already risen: after going from 3 to 4 it reads 4 here, so the previews
        // count up from the figures of level 3 to those of level 4.
        var (ship, level) = (Data, Data.UpgradeLevel);
        _crew.CountUp(ship.GetSailors(level - 1), ship.GetSailors(level));
        _hold.CountUp(ship.GetCapacity(level - 1), ship.GetCapacity(level));
        View.CurrentState = "CONFIRMATION";
        // Draw last showed the level below, so this call makes the new star flash.
        _stars.Show(ship.Definition, level);
        lblTitle.Text = "SPUS012".LocalizedAnew();
        lblUpgraded.Text = "SHIP_UPGRADED".LocalizedAnew();
        spineUpgradeShip?.Play(spineUpgradeShip.Animation);
    }

    private void OnBtnOk()
    {
        PlayFx(FxKey.UiClicked);
        // Ends the confirmation: Draw takes over the new level and shows the next price, or the
        // maximum.
        Redraw();
    }

    private void OnBtnShare()
    {
        PlayFx(FxKey.UiClicked);
        GameContext.FacebookService.PostUpgradeShip(Data.ObjectId);
        Redraw();
    }
}
