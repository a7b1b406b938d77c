/*
 * Shows the model's current pack and sends its purchase to the payment service. Start and the
 * model's Update event run UpdatePackData, which closes the window if the pack or one of its two
 * reward definitions is missing, and otherwise fills it through ShowPack and ShowShip. A change in
 * the store's price runs only UpdateEnable. The pack may change or vanish while the window is
 * open, so UpdateEnable and OnBtnBuy read _packs.Current anew.
 */
namespace Ostrel.Game.Windows;

/// <summary>The pack that is on offer: a ship and gems for money. It closes when there is none.</summary>
public sealed class SpecialPack : BaseViewController
{
    private const double SpineScale = 2.4;

    private static readonly Logger Log = Logger.Of<SpecialPack>();

    private readonly SpecialPackNewModel _packs = GameContext.SpecialPackNew;

    [Component] private IHaveText lblCountdown = null!, lblTitle = null!, lblText = null!, lblAmount = null!, lblPrice = null!, lblShipName = null!;
    [Component] private IHaveText lblTax = null!, lblMaxTax = null!, lblCapacity = null!, lblMaxCapacity = null!, lblSlotUsage = null!;
    [Component] private Label? lblPortalBonus, lblId;
    [Component] private Button btnBuy = null!;
    [Component] private Button? btnBuyPortal;
    [Component] private Image imgGems = null!;
    [Component] private Group grpGems = null!;

    public SpecialPack() => AddTrait(KeyboardTrait.CloseStatic());

    public override void Start()
    {
        base.Start();
        MapListener(_packs, SpecialPackEvent.Update, _ => UpdatePackData());
        foreach (var change in StorePrice.Changes)
            MapListener(GameContext.PaymentService, change, _ => UpdateEnable());
        MapButton(btnBuy, OnBtnBuy);
        MapButton(btnBuyPortal, OnBuyPortal);
        grpGems.AddChild(DevariSpineUIControlNew.Glow(SpineScale));
        // The first fill; the listeners above only report later changes.
        UpdatePackData();
    }

    private static StorePrice PriceOf(SpecialPackNewVO pack) => new(pack, new ProductId(ProductKind.NewSpecialPack, pack.DefId));

    private void UpdatePackData()
    {
        if (_packs.Current is not { } pack)
        {
            Close();
            return;
        }

        Log.Info("Updating pack data: {0}", pack.DefId);
        // Comes before the rewards are checked, so a pack that closes the window at once is marked
        // too. SpecialPackHUDControl asks WasShown before it opens this window by itself.
        _packs.MarkShown(pack.DefId);
        if (_packs.RewardGemsDefinition is not { } gems)
        {
            Log.Error("Special pack {0}: reward gems definition should not be null.", pack.DefId);
            Close();
        }
        else if (_packs.RewardShipDefinition is not { } ship)
        {
            Log.Error("Pack {0} has no ship reward definition.", pack.DefId);
            Close();
        }
        else
        {
            ShowPack(pack, gems);
            ShowShip(pack, ship);
        }
    }

    private void ShowPack(SpecialPackNewVO pack, RewardDefinition gems)
    {
        var leadsToPortal = pack.Definition.PortalLink && AppConfig.Platform == AppConfigPlatform.FacebookCanvas && gems.PortalBonus > 0;
        // "PORTAL" goes before the rest. On the portal itself the pack's Type is ignored;
        // elsewhere it names the state, with "default" if it is null.
        View.CurrentState = leadsToPortal ? "PORTAL" : AppConfig.IsPortal ? "default" : pack.Definition.Type ?? "default";
        lblId?.Visible = GameContext.SessionData.IsTester;
        lblId?.Text = UIText.Of(pack.DefId);
        lblTitle.Text = pack.NameLoc.Localized();
        imgGems.Picture.ShowProduct(pack.Picture);
        View.Fill(lblPortalBonus, gems.PortalBonus);
        View.Fill(lblAmount, pack.GetRewardGems(AppConfig.IsPortal));
        CountdownOf(lblCountdown).Start(_packs.EndTime, style: CountdownStyle.Clock);
        // Another pack has another price, and the store's own events would not report that.
        UpdateEnable();
    }

    private void ShowShip(SpecialPackNewVO pack, RewardDefinition reward)
    {
        var (level, figures) = (pack.PlayerLevel, GameContext.PlayerFigures);
        // An amount other than 1, even 0, only causes a warning; the ship is shown all the same.
        if (reward.GetAmount(0, figures) != 1)
            Log.Warn("Reward amount >1 unsupported.");
        // The lookup's own log is turned off because the error below takes its place. A missing
        // ship leaves the window open with just what ShowPack has filled in.
        if (GameContext.Definitions.GetDefinition<ShipDefinition>(ObjectType.Ship, reward.ObjectDefId, logMissingDefinition: false) is not { } ship)
        {
            Log.Error("Ship definition for special pack not found {0} {1}", reward.ObjectType, reward.ObjectDefId);
            return;
        }

        new ShipPortrait(View) { PictureState = "SHIP_AS_IMAGE" }.Show(ship, pack.ShowAs3D && GameContext.Features.IsEnabled(Feature.Pack3DModelFeature));
        new Stars(View).ShowShip(ship, ship.StartLevel);
        lblShipName.Text = ship.NameLoc.Localized();
        // A ship that starts at her top level, say 5 of 5, has the same figures for start and
        // maximum, so the second set is hidden.
        View.CurrentState = ship.StartLevel == ship.TotalLevels ? "HIDE_MAX_STATS" : "SHOW_MAX_STATS";
        View.Fill(lblTax, ship.GetSailors(ship.StartLevel, level, figures));
        View.Fill(lblMaxTax, ship.GetSailors(ship.TotalLevels, level, figures));
        View.Fill(lblCapacity, ship.GetCapacity(ship.StartLevel, level, figures));
        View.Fill(lblMaxCapacity, ship.GetCapacity(ship.TotalLevels, level, figures));
        View.Fill(lblSlotUsage, ship.SlotUsage);
        // Needs lblShipName filled first, as the ship's name goes into the text. OnBtnBuy later
        // hands the finished text to the payment service.
        lblText.Text = pack.Definition.Description.Localized(GameContext.PlayerModel.FirstName, lblShipName.Text);
    }

    private void UpdateEnable()
    {
        // Without a pack the last price stays; closing the window is left to UpdatePackData.
        if (_packs.Current is not { } pack)
            return;
        var price = PriceOf(pack);
        price.ShowIn(View, lblPrice);
        btnBuy.Enabled = price.CanBuy;
    }

    private void OnBtnBuy()
    {
        // A purchase starts only if the pack is still there and its price can be paid now. The
        // window closes in either case.
        if (_packs.Current is { } pack && PriceOf(pack) is { CanBuy: true, Price: { } price })
            GameContext.PaymentService.BuySpecialPack(pack, price, lblText.Text ?? "");
        Close();
    }

    private void OnBuyPortal()
    {
        Utils.OpenURL($"{GameContext.SessionData.PortalURL}?ref=sp");
        Close();
    }
}
