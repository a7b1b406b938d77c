namespace Ostrel.Game.Models;

// The voyage at sea, which runs on the server's clock, and the cargo that it brings.
public sealed partial class ShipModel
{
    /// <summary>The voyage, from sending until the ship lies at its berth again. Its cargo keeps it until it is claimed.</summary>
    public BaseShipData? Data { get; private set; }

    /// <summary>What the running or the last voyage brings, until it is claimed.</summary>
    public ShipCargoModel? Cargo { get; private set; }

    /// <summary>When the running or the last voyage ends; 0 for a ship that was never sent.</summary>
    public int ArrivalTime { get; private set; }

    public bool HalfwayPassed { get; private set; }

    public int MapLocationLevel { get; private set; }

    public int SocialContractorId { get; private set; }

    /// <summary>What the last voyage took along; it stays when the voyage is over.</summary>
    public int LastCapacityUsed { get; private set; }

    /// <inheritdoc cref="LastCapacityUsed"/>
    public int LastSailorsUsed { get; private set; }

    public int CapacityUsed => Data is null ? 0 : LastCapacityUsed;

    public int SailorsUsed => Data is null ? 0 : LastSailorsUsed;

    public MapLocationModel? MapLocation => Data?.MapLocation;

    public ObjectType MapLocationType => MapLocation?.ObjectType ?? ObjectType.NullType;

    public int SentTimestamp => Data?.SentTimestamp ?? 0;

    public int PlayerLevel => Data?.PlayerLevel ?? 0;

    public MarketplaceOutputDefinition? MkpOutputDef => Data?.MkpOutputDef;

    public DealerTradeDefinition? DealerTradeDef => Data?.DealerTradeDef;

    public int DealerTradeInputId => Data?.DealerInputId ?? 0;

    public int TradeAmount => Data?.TradeAmount ?? 0;

    public int SupplierMaterialId => Data?.SupplierMaterialId ?? 0;

    public int TargetSubId => Data?.TargetSubId ?? 0;

    /// <summary>Seconds there and back.</summary>
    public int TravelTime => MapLocation?.GetTravelTime(this) ?? 0;

    private static SynchronizedTime Clock => GameContext.SynchronizedTime;

    /// <summary>Below 0 once the ship is overdue.</summary>
    public int GetTimeRemaining(int timenow) => TravelTime + SentTimestamp - timenow;

    /// <summary>When it gets to its place.</summary>
    public int TimeAtPlace => SentTimestamp + (int)Math.Ceiling(TravelTime * 0.5);

    /// <summary>Seconds until then; 0 for one that has been there.</summary>
    public int GetTimeToPlace(int timenow) => Data is null || HalfwayPassed ? 0 : Math.Max(0, TimeAtPlace - timenow);

    public MapLocationPath? GetPath() => MapLocation?.GetPath();

    /// <summary>What the dealer asks for one unit of this voyage's trade.</summary>
    public int GetDealerTradeInputAmount() => DealerTradeDef?.GetPrice(DealerTradeInputId, PlayerLevel, Player) ?? 0;

    /// <summary>Whether this voyage uses up a charge of the ship's captain of the older kind.</summary>
    public bool ChargeCaptain() => Captain is { } captain && Data is { } data && data.MapLocation.ChargeCaptain(this, captain, data);

    public void SetMapLocation(BaseShipData data)
    {
        Data = data;
        MapLocationLevel = data.MapLocationLevel;
        HalfwayPassed = data.HalfwayPassed;
        ArrivalTime = SentTimestamp + TravelTime;
        var kind = MapLocationType;
        if (kind == ObjectType.SocialContractor)
            SocialContractorId = data.SocialContractorId;
        LastSailorsUsed = data.SailorsUsed;
        LastCapacityUsed =
            kind == ObjectType.Dealer || kind == ObjectType.Marketplace ? Capacity
            : kind == ObjectType.Outpost || kind == ObjectType.Shipwreck || kind == ObjectType.Shiptreasure ? 0
            : data.CapacityUsed;
    }

    /// <summary>Waits for the moment at which the ship reaches its place; passes it at once when it lies behind.</summary>
    public void HandleHalfway(int timePassed = 0)
    {
        if (Data is null || HalfwayPassed)
            return;
        var delay = Math.Ceiling(TravelTime * 0.5 - timePassed);
        if (delay <= 0)
            DispatchHalfwayPassed();
        else
            Clock.AddTrigger(DispatchHalfwayPassed, delay);
    }

    public void SetSailOnSea(int timenow = 0)
    {
        SetState(ShipState.AtSea);
        // A visitor does not come back.
        if (!IsOffer)
            Clock.AddTrigger(OnSailOnSeaFinished, GetTimeRemaining(timenow));
    }

    public void AddCargo(ShipCargoModel? cargo, bool dispatchAdded = false)
    {
        Cargo = cargo;
        if (dispatchAdded)
            Announce(ShipModelEvent.CargoAdded);
    }

    public void ClaimCargo()
    {
        DropCargo();
        Announce(ShipModelEvent.CargoClaimed);
    }

    /// <summary>Ends the voyage without a cargo. Bringing the ship back in is up to the fleet.</summary>
    public void Cancel()
    {
        DropCargo();
        Cleanup();
    }

    /// <summary>The voyage counts as one that has just ended; its halfway point passes unannounced.</summary>
    public void Speedup(int timestamp)
    {
        Data?.SentTimestamp = timestamp - TravelTime;
        MarkHalfwayPassed();
        Cleanup();
    }

    /// <summary>Forgets the voyage and keeps its cargo.</summary>
    public void SetToDefault() => Data = null;

    /// <summary>Stops whatever moves the ship.</summary>
    public void Cleanup()
    {
        StopMoving();
        Clock.RemoveTrigger(OnSailOnSeaFinished);
        Clock.RemoveTrigger(DispatchHalfwayPassed);
    }

    private void DropCargo()
    {
        Cargo = null;
        HalfwayPassed = false;
        SetToDefault();
    }

    private void MarkHalfwayPassed()
    {
        HalfwayPassed = true;
        Data?.HalfwayPassed = true;
    }

    private void DispatchHalfwayPassed()
    {
        MarkHalfwayPassed();
        Announce(ShipModelEvent.HalfwayPassed);
    }

    private void OnSailOnSeaFinished() => Announce(ShipModelEvent.SailingOnSeaFinished);
}
