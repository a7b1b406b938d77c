/*
 * Shows the ships that are under way, with their courses, wakes and the ripples of clicks, and
 * finds the ship at a point. The state of a ship's model decides whether she has a view: Init and
 * the fleet's events lead to HandleShipModel, which calls DrawShip or DeleteShip. Views do not
 * move by themselves; Place sets them by the clock, so Render and the lookups call it before they
 * use a position. The order of the list is the order of drawing.
 */
namespace Ostrel.Game.Scenes;

/// <summary>The player's ships between the home port and their places.</summary>
public sealed class MapShipsLayerRenderer() : MapLayerRenderer(Ship)
{
    private const double TapRadius = 45;

    private const double ShipLength = 100;

    private const double RippleScale = 2.8;

    /// <summary>More than a ship reaches from its middle, at its largest.</summary>
    private const double Reach = 200;

    private readonly GMatrix3D _cameraMatrix = CityScreen.CreateCameraMatrix();
    private readonly ShipTracks _tracks = new();
    private readonly ParticleSystemsManager _ripples = new();
    private List<ShipMapView> _ships = [];

    /// <summary>Only the focused ships are drawn.</summary>
    public bool HideShips { private get; set; }

    private static double Now => GameContext.SynchronizedTime.TimestampInMs / 1000;

    public override void Init(JsonView entry)
    {
        base.Init(entry);
        var vessels = GameContext.VesselsModel;
        MapListener(vessels, VesselsModelEvent.ShipAdded, added => AddShips(added.Ships));
        MapListener(vessels, VesselsModelEvent.ShipRemoved, OnShipRemoved);
        AddShips(vessels.Ships);
    }

    public override void SwapTheme(JsonView entry) => _tracks.SwapTheme(entry.Text("atlas"));

    public override void Render(in MapScreenRenderData frame)
    {
        // Comes first, since both the test for sight and the wakes go by the ships' positions.
        UpdateShipViews();
        _ripples.UpdateAndRender(frame.DeltaTime, frame.Context);
        // All flat pictures first: they are one call of the device.
        _tracks.BeginFrame();
        foreach (var ship in _ships)
        {
            // Not tested for sight of the ship: her course may cross the view while she herself is
            // outside it.
            if (IsShown(ship) && ship.Model.MapLocation is { DrawPath: true })
                _tracks.RenderCourse(frame, ship.Path);
            if (IsInSight(ship, frame))
                _tracks.RenderWake(frame, ship);
        }
        // A second pass, so that no course or wake of a later ship covers an earlier ship.
        foreach (var ship in _ships)
        {
            if (IsInSight(ship, frame))
                ship.Render(_cameraMatrix);
        }
    }

    /// <summary>Focused ships are drawn last.</summary>
    public void UpdateFocus(double delay)
    {
        foreach (var ship in _ships)
            ship.UpdateFocus(delay);
        // False sorts before true, and OrderBy keeps the order of equals: A, B, C with B focused
        // becomes A, C, B.
        _ships = [.. _ships.OrderBy(static ship => ship.Model.IsFocusedIn)];
    }

    /// <summary>Null for a ship that is not at sea.</summary>
    public ShipMapView? GetShip(int objectId)
    {
        var view = _ships.Find(ship => ship.Model.ObjectId == objectId);
        // She may not have been placed since the last frame, and the caller may steer the camera
        // by her position.
        view?.Place(Now);
        return view;
    }

    public void AddRipple(double isoX, double isoY)
    {
        var ripple = new WaterClickView(isoX, isoY) { EndScale = RippleScale };
        _ripples.AddParticles(ripple.Particles, ripple);
    }

    public ShipMapView? GetShipSeenAt(double isoX, double isoY) => Nearest(isoX, isoY, ship => ship.IsSeenAt(isoX, isoY));

    /// <summary>In open water her surroundings count too.</summary>
    public ShipMapView? GetShipAtIso(double isoX, double isoY) => Nearest(isoX, isoY, ship => Distance(ship, isoX, isoY) < TapRadius);

    public override void Dispose()
    {
        foreach (var ship in _ships)
            ship.Dispose();
        _ships.Clear();
        _ripples.Dispose();
        base.Dispose();
    }

    private static double Distance(ShipMapView ship, double isoX, double isoY) => double.Hypot(ship.IsoX - isoX, ship.IsoY - isoY);

    /// <summary>
    /// An idle ship stays hidden even when she is focused.
    /// </summary>
    private bool IsShown(ShipMapView ship) => ship.State != ShipMapState.Idle && (!HideShips || ship.Model.IsFocusedIn);

    /// <summary>
    /// A ship at 1000 across counts while the view's left edge is below 1200 and its right edge
    /// above 800, and likewise for the height.
    /// </summary>
    private bool IsInSight(ShipMapView ship, in MapScreenRenderData frame) =>
        IsShown(ship) && frame.Sees(ship.IsoX - Reach, ship.IsoY - Reach, ship.IsoX + Reach, ship.IsoY + Reach);

    /// <summary>
    /// Of the shown ships that pass the test, the one whose middle is closest; at equal distance
    /// the earlier in the list, and null when none passes.
    /// </summary>
    private ShipMapView? Nearest(double isoX, double isoY, Func<ShipMapView, bool> isThere)
    {
        UpdateShipViews();
        return _ships.Where(ship => IsShown(ship) && isThere(ship)).MinBy(ship => Distance(ship, isoX, isoY));
    }

    private void UpdateShipViews()
    {
        var now = Now;
        foreach (var ship in _ships)
            ship.Place(now);
    }

    private void AddShips(IReadOnlyList<ShipModel> ships)
    {
        foreach (var ship in ships)
        {
            // Ships in port are listened to as well, since a later change of state is what brings
            // them onto the map.
            MapListener(ship, ShipModelEvent.StateChanged, OnShipModelStateChanged);
            HandleShipModel(ship);
        }
    }

    private void OnShipRemoved(VesselsModelEvent removed)
    {
        foreach (var ship in removed.Ships)
        {
            // Before the view goes, so that no later change of state draws a removed ship again.
            UnmapListener(ship, ShipModelEvent.StateChanged, OnShipModelStateChanged);
            DeleteShip(ship);
        }
    }

    private void OnShipModelStateChanged(ShipModelEvent changed) => HandleShipModel(changed.Ship);

    /// <summary>
    /// Three outcomes: at sea or from the docks she gets a view, on the way to the depot everything
    /// stays as it is, and in any other state her view goes.
    /// </summary>
    private void HandleShipModel(ShipModel ship)
    {
        if (ship.State is ShipState.AtSea or ShipState.FromDocks)
            DrawShip(ship);
        else if (ship.State != ShipState.ToDepot)
            DeleteShip(ship);
    }

    private void DrawShip(ShipModel ship)
    {
        // Nothing happens for a ship already drawn, without a path or with no time left. This
        // makes repeated calls for the same state harmless.
        if (_ships.Exists(view => view.Model == ship) || ship.GetPath() is not { } path
            || ship.GetTimeRemaining(GameContext.SynchronizedTime.Timestamp) <= 0)
        {
            return;
        }
        var view = new ShipMapView(ship, path);
        // The loop below measures distances from this position. It raises the station until no
        // ship on the same path or nearer than 100 has it: if such ships hold 0 and 1, a view that
        // starts at 0 ends at 2. A station that has become free is taken again.
        view.Place(Now);
        // Ships on one route also meet on the way back, and the routes of neighbouring places run together for a while.
        while (_ships.Exists(other => other.Station == view.Station && (other.Path == path || Distance(other, view.IsoX, view.IsoY) < ShipLength)))
            view.Station++;
        _ships.Add(view);
    }

    private void DeleteShip(ShipModel ship)
    {
        // Quite usual: HandleShipModel also comes here for ships that never had a view.
        if (_ships.Find(view => view.Model == ship) is not { } shown)
            return;
        _ships.Remove(shown);
        shown.Dispose();
    }
}
