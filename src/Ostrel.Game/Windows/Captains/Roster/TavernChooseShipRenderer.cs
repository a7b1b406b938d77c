/*
 * Draws one ship for the captain in the list's Context and gives its single button one of four
 * meanings. Action works out the meaning from the ship's state, and both Draw and OnBtnAction go
 * by it. Unloading and speeding up are started here, while boarding and removal are left to the
 * window, which is told the ship.
 */
namespace Ostrel.Game.Windows;

/// <summary>A ship for the captain who is the list's context. One that is busy is first sped up and unloaded, by the same button.</summary>
public sealed class TavernChooseShipRenderer : Row<ShipModel>
{
    private const string Remove = "REMOVE";
    private const string Collect = "COLLECT";
    private const string Speedup = "SPEEDUP";

    [Component] private BoundsImage imgShip = null!, imgCaptain = null!, imgMaterial = null!;
    [Component] private Label lblName = null!, lblSlot = null!, lblMaterialAmount = null!, lblSpeedupCost = null!, lblTime = null!;
    [Component] private Button btnAction = null!;
    [Component] private Group grpBerths = null!;

    /// <summary>
    /// The order matters: a ship that has cargo and this captain aboard offers Collect or Speedup,
    /// and Remove comes only once the cargo is gone.
    /// </summary>
    private string Action =>
        ShipActions.CanUnload(Item) ? Collect : Item.Cargo is not null ? Speedup : Item.CaptainNew == Context ? Remove : "default";

    protected override void Begin(ShipModel ship)
    {
        MapButton(btnAction, OnBtnAction);
        MapRefusal(btnAction, () => TextHint.ShowAt(btnAction, TextHint.DockToAssignSwitchCaptain));
        MapListener(ship, ShipModelEvent.CargoClaimed, Redraw);
        MapListener(ship, ShipModelEvent.StateChanged, Redraw);
        MapListener(ship, ShipModelEvent.LevelChanged, Redraw);
    }

    protected override void Draw(ShipModel ship)
    {
        imgShip.Picture.ShowShip(ship.Definition);
        lblName.Text = ship.NameLoc.Localized();
        lblSlot.Text = UIText.Of(ship.SlotUsage);
        grpBerths.Visible = !ship.IsSubscription;
        new ShipStats(View).Show(ship.Sailors, ship.GetMaxSailors(), ship.Capacity, ship.GetMaxCapacity(), ship.SlotUsage);
        View.CurrentState = Action;
        ShipUiUtil.UpdateShipCargoInUi(ship, imgMaterial, lblMaterialAmount);
        // Only Speedup can disable the button. UpdateTime reads Enabled, so this must be set
        // before it runs.
        btnAction.Enabled = Action != Speedup || ship.MapLocation is { Speedupable: true };
        // Removed first, so that repeated draws do not pile up timers and a ship that no longer
        // needs one has none.
        UnmapTrigger(UpdateTime);
        if (Action == Speedup)
        {
            UpdateTime();
            MapTrigger(UpdateTime, 1, repeat: true);
        }

        View.CurrentState = ship.CaptainNew is null ? "NO_CAPTAIN" : "CAPTAIN";
        if (ship.CaptainNew is not { } captain)
            return;
        View.CurrentState = captain.RarityDef?.UiState;
        imgCaptain.Picture.Show(Thumbnail.Captain, captain.Texture);
        new CaptainNewBonusUtil(View).SetCaptain(captain.Def, captain.Level);
    }

    private void UpdateTime()
    {
        var left = Item.GetTimeRemaining(GameContext.SynchronizedTime.Timestamp);
        lblTime.Text = left < 1 ? "" : Utils.CreateTimeString(0, left, false);
        // A price of 0 is shown as 1, and a ship that cannot be sped up shows a dash.
        lblSpeedupCost.Text = btnAction.Enabled ? Utils.FormatNumber(Math.Max(1, ShipActions.SpeedupPrice(Item))) : "-";
    }

    private void OnBtnAction()
    {
        PlayFx(FxKey.UiClicked);
        switch (Action)
        {
            case Collect:
                ShipUiUtil.UnloadAt(btnAction, Item, UILayerType.TooltipLayer);
                break;
            case Speedup:
                ShipActions.AskSpeedup(Item, "chooseShipRenderer");
                break;
            // Covers both boarding and removal; the window tells them apart by whether its captain
            // is on this ship.
            default:
                Tell(Item);
                Redraw();
                break;
        }
    }
}
