/*
 * Follows a press on the sea map and decides what the finished tap opens. OnMouseDown remembers
 * the target and starts listening for the release; OnMouseUp ends the press, settles the target
 * and passes it to HandleClick, which leads through Visit and Enter to Open. Open records the
 * shown view and its place, and CloseLastWindow and the next HandleClick tidy up from that record.
 * Send windows call in too: HandBack through HandleClick, Sail through SailShip.
 */
using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <summary>Turns a tap on the sea map into what the place calls for, and takes the player on once a ship has been sent.</summary>
public sealed partial class MapScreenUIControl(MapScreen map) : BaseScreenControl(map), IMapControl
{
    /// <summary>Seconds from the return to the city until the ship shows what it took along.</summary>
    private const double CostDelay = 0.3;

    private static readonly Logger Log = Logger.Of<MapScreenUIControl>();

    /// <summary>
    /// Null also stands for a press on nothing. It keeps its value after the release, so it has
    /// meaning only while the signals that OnMouseDown maps are in place.
    /// </summary>
    private IInteractable? _mouseDown;
    /// <summary>
    /// Being set does not prove that the view is still on screen, as it can be closed by other
    /// means; hence the IsAnyShown check in HandleClick.
    /// </summary>
    private UIView? _lastSendShipUI;
    /// <summary>
    /// Outlives its window: Open replaces it and Stop clears it, so Out may reach the same place
    /// more than once.
    /// </summary>
    private MapLocationModel? _lastLocationModel;

    private static UIService UI => GameContext.UI;

    private static IStage Stage => GameContext.NativeStage;

    public override void Start()
    {
        base.Start();
        StartViews();
        MapSignal(Stage.OnMouseDown, OnMouseDown);
        MapSignal(map.OnDragBegins, CloseLastWindow);
    }

    public override void Stop()
    {
        CloseLastWindow();
        _lastLocationModel?.Out();
        _lastLocationModel = null;
        StopViews();
        base.Stop();
    }

    /// <summary>
    /// Null means that nothing was chosen: the last window is closed and its place is told Out. The
    /// same place again is ignored while its window is shown, but is visited anew once that has
    /// gone, which HandBack relies on.
    /// </summary>
    public void HandleClick(IInteractable? target)
    {
        if (!Started)
            return;
        if (target != _lastLocationModel)
        {
            CloseLastWindow();
            _lastLocationModel?.Out();
        }
        else if (_lastSendShipUI is not null && UI.IsAnyShown(_lastSendShipUI))
        {
            return;
        }
        if (target is MapLocationModel { IsHidden: false } location)
            Visit(location);
        else if (target is FogModel fog && GameContext.GameSettings is { MapEditor: true, FogEdit: true })
            fog.Visible = !fog.Visible;
    }

    /// <summary>
    /// Does nothing where the player could not act yet: hidden, locked, refreshing or already in
    /// hand. An unreachable place passes, and Visit then shows its dialog.
    /// </summary>
    public void ReturnTo(IInteractable place)
    {
        if (place is MapLocationModel { IsHidden: false, IsLocked: false, IsRefreshing: false } location && !IsInHand(location))
            HandleClick(location);
    }

    /// <summary>
    /// The edges count as inside: on a stage 800 wide, x = 800 is still looked up, while 801 gives
    /// null.
    /// </summary>
    public IInteractable? GetInteractableAt(double x, double y) =>
        x < 0 || y < 0 || x > Stage.StageWidth || y > Stage.StageHeight ? null : map.GetInteractable(x, y);

    public void SailShip(BaseChangeData? changeData = null)
    {
        if (GameContext.VesselsModel.GetSendShipData() is not { } sent)
            return;
        if (sent.IsFromCity)
        {
            // Queued before the move to the city. City is looked up when the trigger fires, and
            // without one nothing is shown.
            if (changeData is not null)
                GameContext.SynchronizedTime.AddTrigger(() => GameContext.Control.City?.ShowResourceAndXpChange(sent.Ship, changeData, 1, 1.25), CostDelay);
            GameContext.ModelsController.GoToCity();
            return;
        }
        // The choice is dropped here, but the local copy still tells whether to show the fleet.
        GameContext.VesselsModel.SetSendShipData(null);
        if (sent.ShowFleetOverview)
            FleetWindows.ShowFleetOverview();
    }

    private static bool IsInHand(MapLocationModel place) =>
        place.GetConfirmationPending(GameContext.SynchronizedTime.Timestamp) || place.IsFinalProgressOnTheWay();

    /// <summary>A tap is a press and a release on the same thing. In between the camera may glide, but not be moved by the player.</summary>
    private void OnMouseDown(int x, int y)
    {
        var target = GetInteractableAt(x, y);
        if (UI.HitTest(x, y))
            return;
        // Reached only by a press outside the UI. For any other press no release is mapped, so
        // OnMouseUp does not run for it.
        _mouseDown = target;
        map.StopInertia();
        MapSignal(map.OnCameraUpdate, OnCameraUpdate);
        MapSignal(Stage.OnMouseUp, OnMouseUp);
    }

    private void OnCameraUpdate(double x, double y, double zoom)
    {
        // A tweening camera leaves the press alone. Any other update unmaps the release, so
        // letting go afterwards is no tap.
        if (!map.IsTweening())
            EndPress();
    }

    private void OnMouseUp(int x, int y)
    {
        // Comes before every check, so the last window closes even if the release turns out to be
        // no tap. It also empties _lastSendShipUI, which lets a second tap on the same place get
        // past the early return in HandleClick.
        EndPress();
        // Must be asked before AimOf replaces x and y: this test wants the raw release point, the
        // later ones the adjusted one.
        var isAtPress = IsAtPress(x, y);
        (x, y) = AimOf(x, y);
        if (Clicks.IsPressLost || UI.HitTest(x, y))
            return;
        // A release at the press keeps the pressed thing without a new lookup. Further away, the
        // same thing must lie under the point: pressed on A and released over B gives null.
        var target = isAtPress || GetInteractableAt(x, y) == _mouseDown ? _mouseDown : null;
        var answer = AnswerOf(target, x, y);
        if (target is not null)
            Clicks.Spend();
        // With an answer the place is not visited, but passing null still closes up after the last
        // one. The water gets its click only if there is neither answer nor target.
        HandleClick(answer is null ? target : null);
        if (answer is not null)
            TextHint.ShowAt(map.GetIsoPosition(x, y), answer);
        else if (target is null)
            map.WaterClick(x, y);
    }

    private void EndPress()
    {
        CloseLastWindow();
        UnmapSignal(map.OnCameraUpdate, OnCameraUpdate);
        UnmapSignal(Stage.OnMouseUp, OnMouseUp);
    }

    private void CloseLastWindow()
    {
        if (_lastSendShipUI is not { } window)
            return;
        // Cleared before hiding, so that a call coming back during HideAll finds nothing left to
        // close.
        _lastSendShipUI = null;
        UI.HideAll(window);
    }

    /// <summary>
    /// The order decides: a lock wins even over a place in hand, while being in hand skips the
    /// unreachable and refreshing dialogs.
    /// </summary>
    private void Visit(MapLocationModel location)
    {
        // What is earned, or about to be, can always be looked at.
        var inHand = IsInHand(location);
        if (location.IsLocked)
            TextHint.ShowAt(new GRectangle(location.IsoX, location.IsoY, 0, 0), UILayerType.World, TextHint.TimeLockedDestination);
        else if (!inHand && Reach.IsUnreachable(location))
            Open(location, LocationKind.Dialog(UIView.DestinationUnableToVisit, UIView.DestinationUnableToVisit2));
        else if (!inHand && location.IsRefreshing)
            Open(location, LocationKind.Dialog(UIView.DestinationRefreshing, UIView.DestinationRefreshing2));
        else
            Enter(location);
    }

    private void Enter(MapLocationModel location)
    {
        location.Over();
        if (LocationKind.WindowOf(location) is { } window)
        {
            Open(location, window);
        }
        else if (location is HometownModel)
        {
            // Takes back the Over from above, since no window is opened here whose closing would
            // do it.
            location.Out();
            GameContext.ModelsController.GoToCity();
        }
        else if (location is not MapEditorLocationModel)
        {
            Log.Warn("Interaction with unknown destination: " + location.ObjectType);
        }
        else if (GameContext.GameSettings.LocationRemove)
        {
            GameContext.MapModel.RemoveLocation(location.UniqueId, location.ObjectType);
        }
    }

    private void Open(MapLocationModel location, (UIView View, UILayerType Layer) window)
    {
        // He has done what it asks.
        CloseHint();
        // The newer windows have a list of their own, and lie over this one.
        if (window.Layer != UILayerType.MiniFleet)
            FleetWindows.HideFleetOverview();
        (_lastSendShipUI, _lastLocationModel) = (window.View, location);
        // However the window goes, the place is no longer the chosen one.
        UI.Show(window.View, window.Layer, location)?.OnClosed.Add(_ => location.Out());
    }
}
