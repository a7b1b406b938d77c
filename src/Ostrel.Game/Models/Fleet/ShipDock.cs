namespace Ostrel.Game.Models;

/// <summary>
/// One berth with its ways in and out, each made for the first ship that takes it. While one ship leaves the berth, the next may
/// already come in, once the way is clear.
/// </summary>
public sealed class ShipDock(ShipPathDefinition path)
{
    /// <summary>The type of the fleet's berths.</summary>
    public const string Regular = "regular";

    /// <summary>A ship that was sent fewer seconds before the login is still seen leaving.</summary>
    public const int DepartureSeconds = 3;

    private const int ShortExitSegments = 2;

    /// <summary>So many seconds after a ship has cast off, the next one enters the same way without meeting it.</summary>
    private const double SecondsApart = 5;

    /// <summary>
    /// So far from its berth an arriving ship swings round, and slips in stern first: between the quay and those that lie at anchor
    /// before it there is room for that, and no ship has to go astern for long.
    /// </summary>
    private const double SwingDistance = 400;

    /// <summary>In the order of their definitions, which decides what berth a ship takes.</summary>
    private static ShipDock[] _shipDocks = [];

    private double _departure;

    public HarbourLeg Entrance => field ??= Way.Leg(0, BerthPoint, path.ArrivalTime);

    /// <summary>For players who have asked for fast ships.</summary>
    public HarbourLeg ShortEntrance => field ??= Way.Leg(BerthPoint - 1, 1, path.ArrivalFastTime);

    public HarbourLeg Exit => field ??= Way.Leg(BerthPoint, Way.Segments, path.DepartureTime);

    /// <inheritdoc cref="ShortEntrance"/>
    public HarbourLeg ShortExit => field ??= Way.Leg(BerthPoint, ShortExitSegments, path.DepartureFastTime);

    /// <summary>The ship that sails in to the berth or lies there.</summary>
    public ShipModel? ArrivingShip { get; set; }

    /// <summary>The ship that has left the berth and not yet reached the sea.</summary>
    public ShipModel? DepartingShip
    {
        get;
        set => (field, _departure) = (value, Now);
    }

    public Vector2D Berth => Entrance.End;

    public string? Type => path.Type;

    /// <inheritdoc cref="ShipPathDefinition.IsAnchorage"/>
    public bool IsAnchorage => path.IsAnchorage;

    public int DockingRotation => path.DockingRotation;

    private static double Now => GameContext.SynchronizedTime.TimestampInMs / 1000;

    private double SecondsUntilClear => DepartingShip is null ? 0 : Math.Clamp(_departure + SecondsApart - Now, 0, SecondsApart);

    private HarbourPath Way => field ??= new HarbourPath(path.Points, path.Controls);

    private int BerthPoint => path.DockIndex + 1;

    public static void Init() =>
        _shipDocks = [.. GameContext.Definitions.GetAll<ShipPathDefinition>(ObjectType.ShipPath).Select(static path => new ShipDock(path))];

    /// <summary>Sails a ship in to a free berth of its type, or lets it wait for one.</summary>
    /// <param name="timePassed">Seconds of the approach that have gone by already.</param>
    public static void TryToAssignArrivalDock(ShipModel ship, int timePassed)
    {
        if (FindArrivalDock(ship) is { } free)
            free.TakeIn(ship, timePassed);
        else if (ship.State != ShipState.Pending)
            ship.SetPending();
    }

    /// <summary>
    /// Lays a ship at the quay at once. Where all berths are taken, one that lies idle goes out to anchor or to wait: the player wants
    /// to see the ship that he has just bought.
    /// </summary>
    public static void Welcome(ShipModel ship)
    {
        var free = FindArrivalDock(ship);
        if (free is { IsAnchorage: false } || FindIdleDock(ship) is not { ArrivingShip: { } idle } taken)
        {
            TryToAssignArrivalDock(ship, int.MaxValue);
            return;
        }
        free?.Shift(idle);
        taken.TakeIn(ship, int.MaxValue);
        if (free is null)
            idle.SetPending();
    }

    /// <summary>Lays ships at anchor at berths that have become free: as long as the player does not see it, no ship has to sail there.</summary>
    public static void LeaveAnchorages()
    {
        foreach (var anchorage in _shipDocks)
        {
            if (anchorage is { IsAnchorage: true, ArrivingShip: { State: ShipState.AtDocks } ship }
                && FindArrivalDock(ship) is { IsAnchorage: false, SecondsUntilClear: 0 } berth)
            {
                berth.Shift(ship);
            }
        }
    }

    /// <summary>Shows a ship that was sent just before the login on its way out. False when no way out is free.</summary>
    public static bool TryToAssignDepartureDock(ShipModel ship, int timePassed)
    {
        if (Find(ship, static dock => dock.DepartingShip is null) is not { } free)
            return false;
        free.DepartingShip = ship;
        ship.Dock = free;
        ship.SetSailFromDocks(timePassed);
        return true;
    }

    /// <summary>Gives a berth that has become free to the first of the ships that waits for one of its type, or else to one at anchor.</summary>
    public static void CheckPendingShips(ShipDock dock, IEnumerable<ShipModel> shipsPool)
    {
        if (shipsPool.FirstOrDefault(ship => ship.State == ShipState.Pending && ship.GetDockType() == dock.Type) is { } waiting)
            dock.TakeIn(waiting, 0);
        else if (!dock.IsAnchorage && !GameContext.IsStarting && shipsPool.FirstOrDefault(static ship => ship.IsIdleAtAnchor) is { } idle && idle.GetDockType() == dock.Type)
            dock.SailOver(idle);
    }

    /// <summary>A ship that lies idle at anchor sails over to a berth that is free.</summary>
    public static void LeaveAnchorage(ShipModel ship)
    {
        if (ship.IsIdleAtAnchor && FindArrivalDock(ship) is { IsAnchorage: false } berth)
            berth.SailOver(ship);
    }

    /// <summary>Where the ship would lie if it came home now; null while no berth is free.</summary>
    public static Vector2D? GetArrivalBerth(ShipModel ship) => FindArrivalDock(ship)?.Berth;

    /// <summary>The fleet's berth that lies highest on the screen.</summary>
    public static Vector2D? GetTopestRegularDockSpot() =>
        _shipDocks.Where(static dock => dock.Type == Regular).MinBy(static dock => dock.Berth.Y)?.Berth;

    /// <summary>Whether a ship that comes in turns its bow to the sea there. Over the water: the picture shortens what leads away from the eye by half.</summary>
    public bool IsForSwinging(double x, double y) => double.Hypot(x - Berth.X, (y - Berth.Y) * 2) < SwingDistance;

    /// <summary>It is longer than the way in from the sea.</summary>
    public HarbourLeg EntranceFrom(ShipDock anchorage) => Way.LegFrom(anchorage.Way, anchorage.BerthPoint, BerthPoint, path.ArrivalTime * 3 / 2);

    /// <summary>Forgets a ship, arriving or departing. True when that has freed the berth.</summary>
    public bool Release(ShipModel ship)
    {
        if (DepartingShip == ship)
            DepartingShip = null;
        if (ArrivingShip != ship)
            return false;
        ArrivingShip = null;
        return true;
    }

    /// <summary>A berth at the quay is worth the wait for its way to clear.</summary>
    private static ShipDock? FindArrivalDock(ShipModel ship) =>
        Find(ship, static dock => dock is { ArrivingShip: null, IsAnchorage: false, SecondsUntilClear: 0 })
        ?? Find(ship, static dock => dock is { ArrivingShip: null, IsAnchorage: false })
        ?? Find(ship, static dock => dock.ArrivingShip is null);

    /// <summary>A berth at the quay whose ship has nothing to unload.</summary>
    private static ShipDock? FindIdleDock(ShipModel ship) =>
        Find(ship, static dock => dock is { IsAnchorage: false, ArrivingShip: { State: ShipState.AtDocks, Cargo: null } });

    private static ShipDock? Find(ShipModel ship, Func<ShipDock, bool> isFree)
    {
        var type = ship.GetDockType();
        foreach (var dock in _shipDocks)
        {
            if (dock.Type == type && isFree(dock))
                return dock;
        }
        return null;
    }

    private void Shift(ShipModel ship)
    {
        ship.Dock?.Release(ship);
        (ArrivingShip, ship.Dock) = (ship, this);
        ship.SetPosition(Berth.X, Berth.Y);
        ship.Cargo?.UpdatePosition();
    }

    private void SailOver(ShipModel ship)
    {
        var anchorage = ship.Dock!;
        anchorage.Release(ship);
        (ArrivingShip, ship.Dock) = (ship, this);
        ship.SetSailToDocks(GameContext.GameSettings.FastShips, wait: SecondsUntilClear, way: EntranceFrom(anchorage));
    }

    private void TakeIn(ShipModel ship, int timePassed)
    {
        ArrivingShip = ship;
        ship.Dock = this;
        ship.SetSailToDocks(GameContext.GameSettings.FastShips, timePassed, SecondsUntilClear);
    }
}
