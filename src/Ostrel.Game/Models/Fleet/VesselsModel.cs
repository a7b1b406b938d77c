namespace Ostrel.Game.Models;

/// <summary>The player's fleet: its ships and fishing boats, and what they bring home.</summary>
public sealed partial class VesselsModel : ContextEventDispatcher, IDisposable
{
    private static readonly Logger Log = Logger.Of<VesselsModel>();
    private static readonly string[] AddShipTags = ["VesselsModel.addShip"];

    private readonly List<ShipModel> _ships = [];
    private ShipModel? _subscriptionShip;
    private SendShipData? _sendShipData;
    private int _shipId;

    /// <summary>All ships in the fleet's order, without a copy: not for a loop that sends, adds or removes any.</summary>
    public IReadOnlyList<ShipModel> Ships => _ships;

    /// <summary>The ship of a subscription that is only on show is not the player's.</summary>
    public int TotalShips => _ships.Count - (_subscriptionShip is { ObjectId: < 1 } ? 1 : 0);

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    public int NextShipId() => _shipId++;

    /// <summary>Levels and an id of 0 stand for those of a new ship. One for which the fleet has no room stays in the depot.</summary>
    /// <returns>Null when there is no such type of ship.</returns>
    public ShipModel? AddShip(
        int defId,
        string? sourceType,
        int objectId = 0,
        int capacityLevel = 0,
        int capacityLastLevel = 0,
        int sailorsLevel = 0,
        int sailorsLastLevel = 0,
        bool dispatchAdded = true,
        bool activate = true)
    {
        if (GameContext.Definitions.GetDefinition<ShipDefinition>(ObjectType.Ship, defId, logMissingDefinition: false) is not { } definition)
        {
            Log.Verbose(LogLevel.Warn, "addShip: Ship definition defId{0} doesn't exist!", tags: AddShipTags, parameters: [defId]);
            return null;
        }
        var ship = new ShipModel(definition, objectId == 0 ? NextShipId() : objectId, OrStart(capacityLevel), OrStart(sailorsLevel), sourceType);
        ship.SetUpgradeLevel(OrStart(capacityLastLevel), ShipLevelDefinition.CapacityKind);
        ship.SetUpgradeLevel(OrStart(sailorsLastLevel), ShipLevelDefinition.SailorsKind);
        Follow(ship);
        _ships.Add(ship);
        _shipsAsTheyCame.Add(ship);
        var activated = activate && (ship.IsSubscription || GameContext.GameValue.ShipSlots >= GetSlotUsage() + ship.SlotUsage);
        if (dispatchAdded)
            DispatchEvent(new VesselsModelEvent(VesselsModelEvent.ShipAdded) { Ships = [ship], ShipWasActivated = activated });
        if (activated)
            ActivateShip(ship.ObjectId);
        return ship;

        int OrStart(int level) => level == 0 ? definition.StartLevel : level;
    }

    public void RemoveShip(int objectId)
    {
        var index = _ships.FindLastIndex(ship => ship.ObjectId == objectId);
        if (index < 0)
            return;
        var ship = _ships[index];
        var freed = ship.Dock?.Release(ship) == true;
        _ships.RemoveAt(index);
        _shipsAsTheyCame.Remove(ship);
        if (ship == _subscriptionShip)
            _subscriptionShip = null;
        Unfollow(ship);
        ship.SetState(ShipState.Idle);
        DropIfChosen(ship);
        Announce(VesselsModelEvent.ShipRemoved, ship);
        if (freed)
            ShipDock.CheckPendingShips(ship.Dock!, _ships);
    }

    /// <summary>The lent ship always has its first levels, and takes no room in the fleet.</summary>
    public ShipModel? AddSubscriptionShip(int defId, int objectId, bool dispatchAdded = true, bool activate = true)
    {
        _subscriptionShip = AddShip(defId, SourceType.Subscription, objectId, dispatchAdded: dispatchAdded, activate: false);

        // Before its first voyage too it has the figures that the shop promises.
        _subscriptionShip?.FidLevel = GameContext.PlayerModel.Level;
        if (activate && _subscriptionShip is { } ship)
            ActivateShip(ship.ObjectId);
        return _subscriptionShip;
    }

    /// <summary>She gets the figures of the player's level, and perhaps another kind. What is aboard was loaded by the old ones, so she must be empty.</summary>
    public void GrowSubscriptionShip(int defId)
    {
        var level = GameContext.PlayerModel.Level;
        if (_subscriptionShip is not { } ship || (ship.DefId, ship.FidLevel) == (defId, level)
            || GameContext.Definitions.GetDefinition<ShipDefinition>(ObjectType.Ship, defId) is not { } kind)
        {
            return;
        }
        ship.Become(kind, level);
        Announce(VesselsModelEvent.ShipLevelChanged, ship);
    }

    public ShipModel? GetSubscriptionShip() => _subscriptionShip;

    public ShipModel? GetShip(int objectId)
    {
        foreach (var ship in _ships)
        {
            if (ship.ObjectId == objectId)
                return ship;
        }
        return null;
    }

    /// <summary>A new list in the fleet's order.</summary>
    /// <param name="slotUsage">Only ships of this size; 0 for all.</param>
    public List<ShipModel> GetShips(bool onlyActive = false, int slotUsage = 0) =>
        _ships.FindAll(ship => (!onlyActive || ship.IsActive) && (slotUsage == 0 || ship.SlotUsage == slotUsage));

    /// <summary>One that has yet to get there.</summary>
    public bool HasShipUnderWayTo(MapLocationModel place) => _ships.Exists(ship => ship.MapLocation == place && !ship.HalfwayPassed);

    /// <summary>On its way there, on its way back, or not yet unloaded.</summary>
    public bool HasShipFor(MapLocationModel place)
    {
        foreach (var ship in _ships)
        {
            if ((ship.Cargo?.MapLocation ?? ship.MapLocation) == place)
                return true;
        }
        return false;
    }

    public int GetSlotUsage(bool onlyActive = true) =>
        _ships.Sum(ship => ship.IsSubscription || (onlyActive && !ship.IsActive) ? 0 : ship.SlotUsage);

    public int GetInActiveShipsCount() => _ships.Count(static ship => !ship.IsActive);

    /// <param name="sourceType">Counts only ships that came one of these ways.</param>
    public int GetShipDefIdCount(int defId, IReadOnlyCollection<string?>? sourceType = null) =>
        _ships.Count(ship => ship.DefId == defId && (sourceType is null || sourceType.Contains(ship.SourceType)));

    public VesselsStats GetShipsData() => new(
        _ships.Count(static ship => ship.State == ShipState.ToDocks), _ships.Count(static ship => ship.State == ShipState.Pending));

    public ShipModel? GetWeakestActiveShip(int slotUsage) =>
        _ships.Where(ship => ship.IsActive && ship.SlotUsage == slotUsage).MinBy(static ship => ship.Capacity);

    public ShipModel? GetStrongestInactiveShip(int slotUsage) =>
        _ships.Where(ship => !ship.IsActive && ship.SlotUsage == slotUsage).MaxBy(static ship => ship.Capacity);

    /// <summary>A ship with cargo only notes the level as paid for.</summary>
    /// <param name="updateOnlyLevel">The level was paid for earlier.</param>
    public void UpgradeShipToLevel(int objectId, int level, string? type, bool updateOnlyLevel = false)
    {
        var ship = GetShip(objectId)!;
        if (!updateOnlyLevel)
            ship.SetUpgradeLevel(level, type, dispatch: true);
        if (ship.Cargo is not null)
            return;
        ship.SetLevel(level, type, dispatch: true);
        Announce(VesselsModelEvent.ShipLevelChanged, ship);
    }

    /// <summary>At most one ship is in focus; 0 stands for none. Ships in the depot are left alone.</summary>
    public void SetFocusOnShip(int objectId = 0)
    {
        var changed = false;
        List<ShipModel> focused = [];
        foreach (var ship in _ships)
        {
            if (ship.State == ShipState.Idle)
                continue;
            var focus = ship.ObjectId == objectId ? ShipModel.Focus : ShipModel.NoneFocus;
            changed |= focus != ship.FocusType;
            ship.FocusType = focus;
            if (ship.IsFocusedIn)
                focused.Add(ship);
        }
        if (changed)
            DispatchEvent(new VesselsModelEvent(VesselsModelEvent.ShipFocused) { Ships = focused });
    }

    public SendShipData? GetSendShipData() => _sendShipData;

    public void SetSendShipData(ShipModel? ship, bool fromCity = false)
    {
        _sendShipData = ship is null ? null : new SendShipData(ship, fromCity);
        DispatchEvent(new VesselsModelEvent(VesselsModelEvent.SendShipChanged));
    }

    public void Dispose()
    {
        foreach (var boat in _boats)
        {
            boat.RemoveEventListener(BoatModelEvent.AtDockingSpot, AtDockingSpot);
            boat.Dispose();
        }
        foreach (var ship in _ships)
        {
            Unfollow(ship);
            ship.Dispose();
        }
    }

    /// <summary>Nobody looks for a place for a ship that has left the fleet's service.</summary>
    private void DropIfChosen(ShipModel ship)
    {
        if (_sendShipData?.Ship == ship)
            SetSendShipData(null);
    }

    private void Announce(EventType<VesselsModelEvent> type, ShipModel ship, MapLocationModel? place = null) =>
        DispatchEvent(new VesselsModelEvent(type) { Ships = [ship], MapLocation = place });
}

public readonly record struct VesselsStats(int ArrivingCount, int PendingCount);
