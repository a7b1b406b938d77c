using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>
/// A place of the sea map. Its collection decides whether it is hidden or locked; commands move amounts on and off it.
/// Times are seconds of the server's clock.
/// </summary>
public abstract class MapLocationModel : ContextEventDispatcher, INotification, IInteractable, IDisposable
{
    private readonly MapLocationDefinition _definition;
    private bool _isOver;

    protected MapLocationModel(MapLocationDefinition definition, string? cargoModelName = null, int maxX = 20, int maxY = 20, int maxZ = 56)
    {
        _definition = definition;
        CargoModelName = cargoModelName ?? "crate";
        CargoMaxBounds = new GVector3D(2 * maxX, 2 * maxY, maxZ);
    }

    public virtual MapLocationDefinition Definition => _definition;

    public abstract ObjectType ObjectType { get; }

    /// <summary>Tells it from the others of its kind.</summary>
    public virtual int UniqueId => DefId;

    /// <summary>The server's id of what is served here, for kinds that have one.</summary>
    public virtual int ObjectId => 0;

    /// <summary>What its goal is counted in.</summary>
    public virtual ObjectType? ObjectiveType => ObjectType.Material;

    /// <summary>What ships are carrying towards its goal: goods, sailors, or one for each ship to a wreck or treasure.</summary>
    public int ProgressOnTheWay { get; set; }

    public int Level { get; protected set; }

    public virtual bool DrawPath { get; set; }

    /// <summary>The crew that a ship needs.</summary>
    public virtual int Sailors => _definition.GetSailors(Level);

    /// <summary>Seconds there and back for a ship that leaves now.</summary>
    public virtual int TravelTime => _definition.GetTravelTime(Level);

    public virtual bool GivesCommodity => false;

    public virtual bool Speedupable => _definition.Speedupable;

    /// <summary>A ship carries its capacity times this.</summary>
    public virtual int MaterialKoef => 1;

    public virtual int MaterialId => 0;

    public int DefId => _definition.DefId;

    public string? Name => _definition.Name;

    public string? NameLoc => _definition.NameLoc;

    public virtual string? CompletedLoc => _definition.CompletedLoc;

    public string? Atlas => _definition.Atlas;

    public string? Texture => _definition.Texture;

    public int Slots => _definition.Slots;

    public int UnlockTime => _definition.UnlockTime;

    public int EndTime => _definition.EndTime;

    public int UnhideTime => _definition.UnhideTime;

    public int EventId => _definition.EventId;

    public int ReqPlayerLevel => _definition.ReqPlayerLevel;

    public bool VideoReward => _definition.VideoReward;

    public IReadOnlyList<UnlockedLocationsDefinition>? UnlockedLocations => _definition.UnlockedLocations;

    public IReadOnlyList<RequiredLocationDefinition>? RequiredLocations => _definition.RequiredLocations;

    /// <summary>Of its centre.</summary>
    public double IsoX { get; private set; }

    /// <inheritdoc cref="IsoX"/>
    public double IsoY { get; private set; }

    public int IsoWidth => _definition.IsoWidth;

    public int IsoHeight => _definition.IsoHeight;

    public int Left => (int)Math.Floor(IsoX - IsoWidth * 0.5);

    public int Right => (int)Math.Floor(IsoX + IsoWidth * 0.5);

    public int Top => (int)Math.Floor(IsoY - IsoHeight * 0.5);

    public int Bottom => (int)Math.Floor(IsoY + IsoHeight * 0.5);

    /// <summary>Its x and y are the centre, not a corner.</summary>
    public GRectangle Bounds => new(IsoX, IsoY, IsoWidth, IsoHeight);

    public IReadOnlyList<double> Points => GetPath()?.Points ?? [];

    public bool IsHidden { get; set; }

    /// <summary>Shown, but not open yet.</summary>
    public bool IsLocked { get; set; }

    public virtual bool Done { get; set; }

    /// <summary>
    /// What is the player's when the place goes: what he has earned and not taken, or else what he has given for an order that stays
    /// unfinished. A ship that is under way is as good as there.
    /// </summary>
    public virtual IReadOnlyList<IReward> Untaken => Done ? [] : IsFinalProgressOnTheWay() ? Pay : Given;

    /// <summary>When the goal was reached, or will be by the ship under way; 0 for not at all.</summary>
    public int FinishedTime { get; set; }

    /// <summary>It rests before it can be served again.</summary>
    public virtual bool IsRefreshing => _definition.RefreshTime >= 1 && FinishedTime >= 1 && Done;

    public virtual int RefreshEndTime => FinishedTime + _definition.RefreshTime;

    /// <summary>When it wakes by itself; null while it doesn't rest.</summary>
    public virtual int? WakeTime => IsRefreshing ? RefreshEndTime : null;

    /// <summary>The last rest was cut short by the player.</summary>
    public bool RefreshSpeedup { get; private set; }

    public string CargoModelName { get; }

    public GVector3D CargoMaxBounds { get; }

    public int VersionId => _definition.VersionId;

    public NotificationType NotifType => NotificationType.Alert;

    public virtual int NotifId => UniqueId;

    public int NotifEventId => EventId;

    /// <summary>What reaching its goal brings.</summary>
    protected virtual IReadOnlyList<IReward> Pay => [];

    /// <summary>Goods or sailors for the present order, also those under way.</summary>
    protected virtual IReadOnlyList<IReward> Given => [];

    /// <summary>When the player last collected its result; 0 for never.</summary>
    protected int ConfirmTime { get; set; }

    /// <summary>Captains of the older system have no say while the newer one is on.</summary>
    protected static bool OlderCaptainsServe => !GameContext.Features.IsEnabled(Feature.NewCaptains);

    /// <summary>Whether the ship's captain of the newer system helps there, given what the player has in stock.</summary>
    public static bool IsCaptainNewUsableStatic(ShipModel ship, MapLocationModel location)
    {
        if (ship.CaptainNew is not { } captain)
            return false;
        var available = captain.Def.BonusType switch
        {
            CaptainNewDefinition.CrewBonus => GameContext.SailorsModel.SailorsCount,
            CaptainNewDefinition.FlatCargoBonus or CaptainNewDefinition.FlatCargoBonusOnMaterial
                or CaptainNewDefinition.FlatCargoBonusForContractors or CaptainNewDefinition.PercBonusOnMaterial => Stock(location.MaterialId),
            _ => 0,
        };
        return location.IsCaptainNewUsable(ship, captain, available);
    }

    public virtual void Init()
    {
        _isOver = IsLocked = IsHidden = Done = false;
        DrawPath = true;
        ConfirmTime = FinishedTime = 0;
        UpdatePosition(_definition.GetMapX(), _definition.GetMapY());
    }

    /// <summary>Sizes its figures for a player of that level.</summary>
    public virtual void UpdateStats(int playerLevel)
    {
    }

    /// <summary>Behind <see cref="ShipModel.TravelTime"/>: the place may have risen since the ship left.</summary>
    public virtual int GetTravelTime(ShipModel ship) => _definition.GetTravelTime(ship.MapLocationLevel);

    public virtual MapLocationPath? GetPath() => _definition.GetPath();

    /// <summary>What the ship's voyage to this place is paid by and brings home; null where no ship trades.</summary>
    public virtual VoyageFigures? FiguresFor(ShipModel ship) => null;

    /// <summary>A ship is under way to it.</summary>
    public virtual void Expect(BaseShipData voyage) => ProgressOnTheWay += ShareOf(voyage);

    /// <summary>A ship comes no more: it was called back, or is there.</summary>
    public virtual void StopExpecting(BaseShipData voyage) => ProgressOnTheWay -= ShareOf(voyage);

    /// <summary>A ship is there, and does its business.</summary>
    /// <param name="early">It arrives before its time, for gems.</param>
    public void Receive(ShipModel ship, bool early)
    {
        StopExpecting(ship.Data!);
        // The festival that she sailed to has paid for her load when it ended.
        if (!(GameContext.EventsModel.GetEvent(EventId)?.StartTime > ship.SentTimestamp))
            Serve(ship, early);
    }

    /// <summary>What a ship that is called back returns to the player's store.</summary>
    public virtual CargoData GoodsAboard(BaseShipData voyage) => default;

    /// <summary>Whether this voyage makes use of the captain's bonus, and so costs one of his charges.</summary>
    public virtual bool ChargeCaptain(ShipModel ship, CaptainModel captain, BaseShipData shipData) =>
        throw MustBeOverridden("chargeCaptain");

    /// <summary>Whether the captain's bonus would help a ship that is sent here.</summary>
    /// <param name="available">What the player has of the thing that is asked for.</param>
    public virtual bool IsCaptainUsable(ShipModel ship, CaptainModel captain, double available) =>
        throw MustBeOverridden("isCaptainUsable");

    /// <inheritdoc cref="IsCaptainUsable"/>
    public virtual bool IsCaptainNewUsable(ShipModel ship, CaptainNewModel captain, double available) =>
        throw MustBeOverridden("isCaptainNewUsable");

    /// <summary>The crew that the ship needs, less those whom her captain saves.</summary>
    public int SailorsFor(ShipModel ship) => Sailors - (ship.Captain?.SailorsFlat ?? 0);

    /// <summary>Whether the ship is large enough, and its crew with the help of its captain.</summary>
    public bool CanBeServedBy(ShipModel ship) => ship.SlotUsage >= Slots && ship.Crew >= SailorsFor(ship);

    /// <summary>Places it by its top left cell.</summary>
    public void UpdatePosition(double posX, double posY) => (IsoX, IsoY) = (posX + IsoWidth * 0.5, posY + IsoHeight * 0.5);

    /// <summary>Adds a delivery.</summary>
    public virtual void UpdateProgress(int amount)
    {
    }

    public virtual void Confirm(int timestamp) => ConfirmTime = timestamp;

    public virtual void UpdateFromServer(JsonView data, int now)
    {
    }

    /// <summary>The members of its saved row, as <see cref="UpdateFromServer"/> or its collection reads them.</summary>
    public virtual void Write(Utf8JsonWriter json) => json.WriteNumber("def_id", DefId);

    /// <summary>The goal is reached and waits for the player.</summary>
    public virtual bool GetConfirmationPending(int now) => false;

    /// <summary>What is under way will reach the goal.</summary>
    public virtual bool IsFinalProgressOnTheWay() => false;

    /// <summary>Ends its rest.</summary>
    public virtual void Refresh(bool speedup)
    {
        FinishedTime = 0;
        RefreshSpeedup = speedup;
    }

    public void Over() => SetOver(true, MapLocationModelEvent.MouseOver);

    public void Out() => SetOver(false, MapLocationModelEvent.MouseOut);

    public virtual void Dispose()
    {
    }

    /// <summary>What a voyage is worth in <see cref="ProgressOnTheWay"/>.</summary>
    protected virtual int ShareOf(BaseShipData voyage) => 0;

    /// <summary>Takes or gives what the ship has come for. Traders settle that at the quay.</summary>
    protected virtual void Serve(ShipModel ship, bool early)
    {
    }

    protected static IReadOnlyList<IReward> Amount(ObjectType? type, int materialId, int amount) =>
        amount > 0 ? [new GeneratedRewardData(type, materialId, amount)] : [];

    protected static double Stock(int materialId) => GameContext.MaterialModel.GetAmount(materialId);

    /// <summary>The bonuses that work alike wherever a place asks for a crew, whatever is carried.</summary>
    protected bool HelpsTheCrew(ShipModel ship, CaptainModel captain) => captain.BonusType switch
    {
        CaptainDefinition.CrewFlat => LacksCrew(ship),
        CaptainDefinition.SailorsFlat => Sailors > 0,
        CaptainDefinition.XpProfitPct => true,
        _ => false,
    };

    protected bool LacksCrew(ShipModel ship) => ship.Sailors < Sailors;

    private static InvalidOperationException MustBeOverridden(string operation) =>
        new($"MapLocationModel.{operation}: Must be overridden!!");

    private void SetOver(bool over, EventType<MapLocationModelEvent> type)
    {
        if (_isOver == over)
            return;
        _isOver = over;
        DispatchEvent(new MapLocationModelEvent(type));
    }
}

public sealed class MapLocationModelEvent(EventType<MapLocationModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<MapLocationModelEvent> MouseOver = new("MapLocationModelEvent.MOUSE_OVER");
    public static readonly EventType<MapLocationModelEvent> MouseOut = new("MapLocationModelEvent.MOUSE_OUT");
}
