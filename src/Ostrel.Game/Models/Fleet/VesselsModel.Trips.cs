namespace Ostrel.Game.Models;

// Sends ships out and brings them in: each step that a ship announces starts its next one.
public sealed partial class VesselsModel
{
    /// <summary>The fleet's order: who is home first comes first, then who has served longest.</summary>
    public static int SortChronologicaly(ShipModel a, ShipModel b) =>
        a.ArrivalTime != b.ArrivalTime ? a.ArrivalTime.CompareTo(b.ArrivalTime) : a.ActivatedTimestamp.CompareTo(b.ActivatedTimestamp);

    public void SendShipToMapLocation(int objectId, BaseShipData shipData, int playerLevel)
    {
        GameContext.SoundService.PlayFx(FxKey.ShipDeparture);
        var ship = GetShip(objectId)!;
        // The lent ship grows with the player.
        if (ship.IsSubscription)
            ship.FidLevel = playerLevel;
        ship.SetMapLocation(shipData);
        ship.HandleHalfway();
        ship.AddCargo(CreateShipCargo(ship));
        if (ship.State is ShipState.AtDocks or ShipState.ToDocks)
            ship.SetSailFromDocks();
        else if (ship.State == ShipState.Pending)
            ship.SetSailOnSea(Now);
        SortShips();
        UpdateCargoOnTheWayStruct(ship.Cargo, +1);
        Announce(VesselsModelEvent.ShipSentToLocation, ship, ship.MapLocation);
    }

    /// <summary>The ship turns round and is back at the harbour's mouth at once.</summary>
    public void CancelShip(int objectId)
    {
        var ship = GetShip(objectId)!;
        ship.Dock?.Release(ship);
        UpdateCargoOnTheWayStruct(ship.Cargo, -1);
        var place = ship.MapLocation;
        ship.Cancel();
        Announce(VesselsModelEvent.ShipCanceled, ship, place);
        // The lent ship goes with the club, which may have ended meanwhile.
        if (_ships.Contains(ship))
            ShipDock.TryToAssignArrivalDock(ship, 0);
    }

    public void SpeedupShip(int objectId)
    {
        var ship = GetShip(objectId)!;
        ship.Dock?.Release(ship);
        ship.Speedup(Now);
        ShipDock.TryToAssignArrivalDock(ship, 0);
    }

    /// <summary>Takes a ship out of the depot, straight to a berth. Whether the fleet has room is the caller's question.</summary>
    public void ActivateShip(int objectId)
    {
        var ship = GetShip(objectId)!;
        ship.ActivatedTimestamp = Now;
        ShipDock.Welcome(ship);
        SortShips();
        Announce(VesselsModelEvent.ShipActivated, ship);
    }

    public void DeactivateShip(int objectId) => GetShip(objectId)!.SetSailToDepot();

    private static void PlayArrival(ShipModel ship)
    {
        var first = Random.Shared.NextDouble() < 0.5;
        GameContext.SoundService.PlayFx(ship.Propulsion == PropulsionType.Steam
            ? first ? FxKey.ShipSteamArrival1 : FxKey.ShipSteamArrival2
            : first ? FxKey.ShipWindArrival1 : FxKey.ShipWindArrival2);
    }

    private static void OnSailingFromDocksFinished(ShipModelEvent e) => e.Ship.SetSailOnSea(Now);

    /// <summary>Equal ships keep their places, so that no list on the screen jumps.</summary>
    private void SortShips()
    {
        var sorted = _ships.Order(Comparer<ShipModel>.Create(SortChronologicaly)).ToArray();
        _ships.Clear();
        _ships.AddRange(sorted);
    }

    private void Follow(ShipModel ship)
    {
        ship.AddEventListener(ShipModelEvent.StateChanged, OnShipStateChanged);
        ship.AddEventListener(ShipModelEvent.HalfwayPassed, OnShipHalfwayPassed);
        ship.AddEventListener(ShipModelEvent.SailingOnSeaFinished, OnSailingOnSeaFinished);
        ship.AddEventListener(ShipModelEvent.SailingToDocksFinished, OnSailingToDocksFinished);
        ship.AddEventListener(ShipModelEvent.SailingFromDocksFinished, OnSailingFromDocksFinished);
    }

    private void Unfollow(ShipModel ship)
    {
        ship.RemoveEventListener(ShipModelEvent.StateChanged, OnShipStateChanged);
        ship.RemoveEventListener(ShipModelEvent.HalfwayPassed, OnShipHalfwayPassed);
        ship.RemoveEventListener(ShipModelEvent.SailingOnSeaFinished, OnSailingOnSeaFinished);
        ship.RemoveEventListener(ShipModelEvent.SailingToDocksFinished, OnSailingToDocksFinished);
        ship.RemoveEventListener(ShipModelEvent.SailingFromDocksFinished, OnSailingFromDocksFinished);
    }

    private void OnShipStateChanged(ShipModelEvent e)
    {
        var ship = e.Ship;
        // Whoever has followed her over the sea sees all the others again.
        if (ship.IsFocusedIn && ship.State is not (ShipState.FromDocks or ShipState.AtSea))
            SetFocusOnShip();
        switch (ship.State)
        {
            case ShipState.ToDepot:
                DropIfChosen(ship);
                LeaveBerth(ship);
                break;
            case ShipState.FromDocks:
                ship.Dock!.DepartingShip = ship;
                LeaveBerth(ship);
                break;
            // Those that lie there when the city is entered have long arrived.
            case ShipState.AtDocks when !GameContext.IsStarting:
                PlayArrival(ship);
                break;
            case ShipState.AtSea when ship.Dock?.DepartingShip == ship:
                ship.Dock.DepartingShip = null;
                break;
            case ShipState.Pending:
                ShipDock.TryToAssignArrivalDock(ship, 0);
                break;
        }
        Announce(VesselsModelEvent.ShipStateChanged, ship);
    }

    private void LeaveBerth(ShipModel ship)
    {
        if (ship.Dock is not { } dock || dock.ArrivingShip != ship)
            return;
        dock.ArrivingShip = null;
        ShipDock.CheckPendingShips(dock, _ships);
    }

    private void OnShipHalfwayPassed(ShipModelEvent e)
    {
        if (e.Ship.MapLocation is not null)
            Announce(VesselsModelEvent.ShipHalfwayPassed, e.Ship);
    }

    private void OnSailingOnSeaFinished(ShipModelEvent e)
    {
        ShipDock.TryToAssignArrivalDock(e.Ship, -e.Ship.GetTimeRemaining(Now));
        Announce(VesselsModelEvent.ShipSailingOnSeaFinished, e.Ship);
    }

    private void OnSailingToDocksFinished(ShipModelEvent e)
    {
        e.Ship.SetToDefault();
        // A berth may have become free while the ship was on its way to the anchorage.
        ShipDock.LeaveAnchorage(e.Ship);
        if (e.Ship.Cargo is not { } cargo)
            return;
        cargo.UpdatePosition();
        if (!_shipCargo.Contains(cargo))
            _shipCargo.Add(cargo);
        DispatchEvent(new VesselsModelEvent(VesselsModelEvent.ShipCargoAdded) { ShipCargo = [cargo] });
    }
}
