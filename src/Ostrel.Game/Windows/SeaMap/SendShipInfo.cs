/*
 * Shows the chosen ship beside the map and redraws it when its level or a captain assignment
 * changes. Begin runs for a new ship and moves the level listeners over to it; Draw then fills the
 * figures and picks one of four view states by the captain. The buttons lead to the tavern with
 * the ship held in _ship. Closing by key drops the choice in VesselsModel, and the window closes
 * itself when its ship is removed.
 */
namespace Ostrel.Game.Windows;

/// <summary>The ship for which the player looks for a place, with its captain and the way to the tavern.</summary>
public sealed class SendShipInfo : Window<ShipModel>
{
    [Component] private Label lblShipName = null!, lblPeople = null!, lblSize = null!, lblSlotUsage = null!, lblCharge = null!, lblBonusOld = null!;
    [Component] private Label? lblName, lblNameNew, lblInfo;
    [Component] private BoundsImage imgShip = null!;
    [Component] private Image imgCaptain = null!;
    /// <summary>
    /// May be missing from the layout; the newer captain's face then goes into imgCaptain.
    /// </summary>
    [Component] private Image? imgCaptainNew;
    [Component] private Button btnAdd = null!, btnSwitch = null!, btnSwitchNew = null!;

    /// <summary>
    /// Null until the first Begin. It is the ship whose level events are mapped, so it may change
    /// only together with those listeners.
    /// </summary>
    private ShipModel? _ship;

    public SendShipInfo() => AddTrait(KeyboardTrait.CloseStatic().SetCloseMethod(DropShip));

    /// <summary>Without a ship it stays as it is.</summary>
    protected override object? DefaultData => _ship;

    public override void Start()
    {
        base.Start();
        // One handler serves all three, because OpenTavern reads _ship at the click and not when
        // the button is mapped.
        foreach (var button in (Button[])[btnAdd, btnSwitch, btnSwitchNew])
            MapButton(button, OpenTavern);
        // These fire for captains of other ships as well. That does no harm, as Draw reads the
        // captain from the ship each time.
        MapListener(GameContext.CaptainsModel, CaptainsModelEvent.CaptainAssigned, Redraw);
        MapListener(GameContext.CaptainsModel, CaptainsModelEvent.CaptainUnassign, Redraw);
        MapListener(GameContext.CaptainsNewModel, CaptainsNewModelEvent.CaptainAssigned, Redraw);
        MapListener(GameContext.CaptainsNewModel, CaptainsNewModelEvent.CaptainUnassign, Redraw);
        MapListener(GameContext.VesselsModel, VesselsModelEvent.ShipRemoved, OnShipRemoved);
    }

    protected override void Begin(ShipModel ship)
    {
        foreach (var change in new[] { ShipModelEvent.LevelChanged, ShipModelEvent.UpgradeLevelChanged })
        {
            // The old ship's listener goes first, or its level changes would still redraw this
            // window. If the same ship comes again, it is unmapped and mapped once more, not
            // doubled.
            if (_ship is not null)
                UnmapListener(_ship, change, Redraw);
            MapListener(ship, change, Redraw);
        }
        // Set after the loop, which needs the previous ship in order to unmap it.
        _ship = ship;
    }

    protected override void Draw(ShipModel ship)
    {
        lblShipName.Text = ship.NameLoc.Localized();
        imgShip.Picture.ShowShip(ship.Definition);
        lblPeople.Text = Utils.FormatNumber(ship.Sailors);
        lblSize.Text = Utils.FormatNumber(ship.Capacity);
        lblSlotUsage.Text = UIText.Of(ship.SlotUsage);
        // The first match wins. A hired captain hides a newer one, and a newer one counts only
        // while its feature is on; otherwise the ship is drawn as if it had none, with the offer
        // to add one if a captain is free or the tavern stands.
        if (ship.Captain is { } hired)
            ShowCaptain(hired);
        else if (ship.CaptainNew is { } captain && GameContext.Features.IsEnabled(Feature.NewCaptains))
            ShowCaptain(captain);
        else if (GameContext.CaptainsModel.UnassignedCaptainCount > 0 || GameContext.BuildablesModel.TavernBuilt)
            View.CurrentState = "ADD_CAPTAIN";
        else
            View.ChangeStateToDefault();
    }

    /// <summary>
    /// The arm for object 0 must stand before the general one for materials: 0 gives a text that
    /// names no material, any other id puts that material's name into the text. Null means there is
    /// no explanation for the bonus.
    /// </summary>
    private static string? Explain(CaptainModel captain) => captain.BonusType switch
    {
        CaptainDefinition.CapacityFlat => "SPCP001".Localized(),
        CaptainDefinition.CrewFlat => "SPCP002".Localized(),
        CaptainDefinition.SailorsFlat => "SPCP003".Localized(),
        CaptainDefinition.XpProfitPct => "SPCP005".Localized(),
        CaptainDefinition.MaterialProfitPct when captain.BonusObjectId == 0 => "SPCP039".Localized(),
        CaptainDefinition.MaterialProfitPct => "MCP004".Localized(
            GameContext.Definitions.GetDefinition<MaterialDefinition>(ObjectType.Material, captain.BonusObjectId)?.NameLoc.Localized()),
        _ => null,
    };

    private void ShowCaptain(CaptainModel captain)
    {
        View.CurrentState = "CAPTAIN";
        imgCaptain.Picture.Show(Thumbnail.Captain, captain.Texture);
        lblCharge.Text = $"{captain.Charges}x";
        lblName?.Text = captain.NameLoc.Localized();
        new CaptainBonusView(View).Show(captain.Definition, captain.BonusAmount);
        lblBonusOld.Text = CaptainUtil.GetBonusLoca(captain.BonusType, UIText.Of(captain.BonusAmount));
        if (Explain(captain) is { } explanation)
            lblInfo?.Text = explanation;
    }

    private void ShowCaptain(CaptainNewModel captain)
    {
        View.CurrentState = "CAPTAIN_NEW";
        (imgCaptainNew ?? imgCaptain).Picture.Show(Thumbnail.Captain, captain.Texture);
        lblNameNew?.Text = captain.NameLoc.Localized();
        new CaptainNewBonusUtil(View).SetCaptain(captain.Def, captain.Level);
    }

    /// <summary>The player has changed his mind, and stays on the map. This goes with the choice.</summary>
    private static void DropShip()
    {
        PlayFx(FxKey.UiClose);
        GameContext.VesselsModel.SetSendShipData(null);
    }

    private void OnShipRemoved(VesselsModelEvent removed)
    {
        // One event can carry several ships, so the window closes only if its own is among them.
        if (removed.Ships.Contains(_ship))
            Close();
    }

    private void OpenTavern()
    {
        PlayFx(FxKey.UiClicked);
        TavernWindows.Open(_ship);
    }
}
