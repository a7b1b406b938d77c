/*
 * Raises the crew or the hold of a token ship, or previews the ship of the running event. Start
 * makes the two tracks and the stars; SetData then leads to RenderView for a ShipModel and to
 * ShowPreview for anything else. RenderView runs again after each material update and each
 * purchase. Whether Data is null also decides if the window closes with the event and if the OK
 * button leads to the shop.
 */
namespace Ostrel.Game.Windows;

/// <summary>
/// Upgrades the ship of an event with tokens, its crew and its hold apart from each other. Who does not have her yet sees what she
/// can become, and the way to the shop.
/// </summary>
public sealed class ShipTokenUpgradeMenu : BaseViewController
{
    [Component] private Label lblTitle = null!, lblNoShip = null!, lblSlotUsage = null!, lblXp = null!;
    [Component] private Image imgShip = null!;
    [Component] private Button btnUpgradeCrew = null!, btnUpgradeCapacity = null!, btnOk = null!, btnClose = null!;

    /// <summary>
    /// Made in Start. ShowPreview uses them without a check, so Start must have run before SetData
    /// is called without a ship.
    /// </summary>
    private TokenTrack _crew = null!, _hold = null!;
    private LevelStars _stars = null!;

    public ShipTokenUpgradeMenu() => AddTrait(KeyboardTrait.CloseStatic());

    public Button BtnClose => btnClose;

    public override void Start()
    {
        base.Start();
        _crew = Own(new TokenTrack(View, ShipLevelDefinition.SailorsKind));
        _hold = Own(new TokenTrack(View, ShipLevelDefinition.CapacityKind));
        _stars = new LevelStars(View);
        MapButton(btnUpgradeCrew, () => Buy(_crew));
        MapButton(btnUpgradeCapacity, () => Buy(_hold));
        MapButton(btnOk, OnBtnOk);
        MapListener(GameContext.MaterialModel, MaterialModelEvent.Updated, _ => RenderView());
        MapListener(GameContext.EventsModel, EventsModelEvent.EventsDeactivated, OnEventsDeactivated);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is ShipModel ship)
        {
            imgShip.Picture.ShowShip(ship.Definition);
            lblSlotUsage.Text = UIText.Of(ship.SlotUsage);
            RenderView();
        }
        else
        {
            ShowPreview();
        }
    }

    private void ShowPreview()
    {
        // Set before the search, so that the view says the ship is missing even if no event is
        // running.
        View.CurrentState = "MISSING_SHIP";
        if (ShipTokenUpgradeControl.FindEvent() is not { } running)
            return;
        // Takes the first definition that rises by tokens and belongs to the running event. If
        // there is none, picture and labels stay as they were.
        if (GameContext.Definitions.GetAll<ShipDefinition>(ObjectType.Ship).FirstOrDefault(ship => ship.TokenUpgrade && ship.EventId == running.DefId)
            is { } missing)
        {
            imgShip.Picture.ShowShip(missing);
            View.Fill(lblNoShip, missing.NameLoc.Localized());
            lblSlotUsage.Text = UIText.Of(missing.SlotUsage);
            _crew.Preview(missing);
            _hold.Preview(missing);
            _stars.Show(missing, missing.StartLevel);
        }
    }

    /// <summary>The shop has her no longer.</summary>
    private void OnEventsDeactivated(EventsModelEvent ended)
    {
        // Only the preview closes, and only when no other token event is running; a player who
        // owns the ship can go on upgrading.
        if (Data is null && ShipTokenUpgradeControl.FindEvent() is null)
            Close();
    }

    private void OnBtnOk()
    {
        Close();
        if (Data is null)
            ShipShop.Open(ShopShipsState.EventShips);
    }

    private void RenderView()
    {
        // Material updates also arrive during the preview, when there is no ship to draw.
        if (Data is not ShipModel ship || !Started)
            return;
        var canRise = ShipActions.CanUpgrade(ship);
        if (canRise)
        {
            var xp = ShipActions.UpgradeXp(ship);
            // Names the level to be reached: at UpgradeLevel 2 the title says 3.
            lblTitle.Text = "SPUS001".Localized(ship.UpgradeLevel + 1);
            View.Fill(lblXp, Utils.FormatNumber(xp));
            View.CurrentState = xp > 0 ? "NONZERO_XP" : "ZERO_XP";
        }
        else
        {
            lblTitle.Text = "SPUS011".Localized(ship.NameLoc.Localized(), ship.TotalLevels);
            View.CurrentState = "MAXIMUM_UPGRADE";
        }
        _crew.Show(ship);
        _hold.Show(ship);
        // LevelStars remembers the level shown last, so repeated drawing at the same level does
        // not flash; going from 2 to 3 flashes the third star.
        _stars.Show(ship.Definition, ship.UpgradeLevel, showNext: canRise);
    }

    /// <summary>Or leads to the tokens, if there are too few, or no ship yet.</summary>
    private void Buy(TokenTrack track)
    {
        // A ship that can rise no further takes this branch too, so that its owner is not sent to
        // look for tokens he cannot use.
        if (Data is ShipModel ship && (!ShipActions.CanUpgrade(ship) || ShipActions.CanPayUpgrade(ship, track.Kind)))
        {
            PlayFx(FxKey.BoatUpgrade);
            ShipActions.UpgradeForMaterials(ship, track.Kind);
            RenderView();
        }
        else if (track.Token is { } token)
        {
            MaterialSource.Explain(token);
        }
    }
}
