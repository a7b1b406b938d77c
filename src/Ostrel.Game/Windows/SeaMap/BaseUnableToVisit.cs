/*
 * Explains what keeps a place out of reach by checking, in this order, the player's level, the
 * slots of the chosen ship and then its crew. Draw is sealed and picks the case and its view
 * state, while subclasses only fill in the details through ShowLevel, ShowSlots and ShowCrew. The
 * listeners set up in Begin lead to OnChanged, which either draws the reason afresh or closes the
 * window and clicks the place on the map again.
 */
namespace Ostrel.Game.Windows;

/// <summary>Says why the chosen ship cannot sail to a place, and gives way to the place's own window once it can.</summary>
public abstract class BaseUnableToVisit : Window<MapLocationModel>
{
    [Component] private Label lblTitle = null!;

    protected BaseUnableToVisit()
    {
        AddTrait(KeyboardTrait.CloseStatic(["btnOk"]));
        AddTrait(new LeavesWithPlace(this, () => Data));
    }

    /// <summary>
    /// Reads the answer off the view state that Draw has set, so it depends on the state names
    /// there: only the crew case goes back to the default state.
    /// </summary>
    public bool IsCrewMissing() => View.CurrentState == "default";

    protected override void Begin(MapLocationModel place)
    {
        PlayFx(FxKey.UiOpen);
        // Opening the window counts as having seen the place, so its notification goes.
        if (GameContext.NotificationModel.HasNotification(place))
            GameContext.NotificationModel.RemoveNotification(place);
        lblTitle.Text = place.NameLoc.Localized();
        MapListener(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, OnChanged);
        MapListener(GameContext.VesselsModel, VesselsModelEvent.SendShipChanged, OnChanged);
        MapListener(GameContext.CaptainsModel, CaptainsModelEvent.CaptainAssigned, OnChanged);
        MapListener(GameContext.CaptainsModel, CaptainsModelEvent.CaptainUnassign, OnChanged);
        MapListener(GameContext.CaptainsNewModel, CaptainsNewModelEvent.CaptainAssigned, OnChanged);
        MapListener(GameContext.CaptainsNewModel, CaptainsNewModelEvent.CaptainUnassign, OnChanged);
        MapListener(GameContext.CaptainsNewModel, CaptainsNewModelEvent.CaptainLeveluped, OnChanged);
    }

    protected sealed override void Draw(MapLocationModel place)
    {
        // The first obstacle found hides the later ones: a player below the level is told only
        // that, even if the ship is too small as well.
        if (GameContext.PlayerModel.Level < place.ReqPlayerLevel)
        {
            View.CurrentState = "REQUIRED_LEVEL";
            ShowLevel(place);
        }
        else if (GameContext.VesselsModel.GetSendShipData()?.Ship is not { } ship)
        {
            // With no ship chosen there is nothing to compare, so the view keeps what it last
            // showed.
            return;
        }
        else if (ship.SlotUsage < place.Slots)
        {
            // A ship with 2 slots fails at a place that asks for 3; one with exactly 3 passes on
            // to the crew case.
            View.CurrentState = "SLOTS";
            ShowSlots(place, ship);
        }
        else
        {
            View.ChangeStateToDefault();
            ShowCrew(place, ship);
        }
    }

    protected abstract void ShowLevel(MapLocationModel place);

    protected abstract void ShowSlots(MapLocationModel place, ShipModel ship);

    protected abstract void ShowCrew(MapLocationModel place, ShipModel ship);

    /// <summary>The player has risen, another ship is chosen, or a captain has come, gone or learnt something.</summary>
    private void OnChanged(object cause)
    {
        // Still out of reach, but perhaps for another reason: a player who has just gained the
        // level may now learn that the ship is too small.
        if (Reach.IsUnreachable(Data))
        {
            Redraw();
            return;
        }
        // Closes first, so that the window which the click opens does not come up under this one.
        // Without a map it only closes.
        Close();
        GameContext.Control.Map?.HandleClick(Data);
    }
}
