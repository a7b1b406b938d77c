namespace Ostrel.Game.Commands;

/// <summary>
/// The rules of sending the chosen ship to one place and of claiming there, for the windows of both flows. It remembers no load:
/// ship, stock and place are read at every question.
/// </summary>
public abstract class Errand(MapLocationModel location, bool olderFlow)
{
    private ShipModel? _ship;

    public MapLocationModel Location => location;

    public bool OlderFlow => olderFlow;

    /// <summary>Null while none is chosen.</summary>
    public ShipModel? Ship => _ship ?? GameContext.VesselsModel.GetSendShipData()?.Ship;

    public abstract Stage Stage { get; }

    /// <summary>What the chosen ship would take there or bring home; nothing without one.</summary>
    public abstract Load Load { get; }

    /// <summary>Ships are sent for what they bring home, not for what they take there.</summary>
    public virtual bool Fetches => true;

    /// <summary>Seconds there and back.</summary>
    public virtual int TravelTime => location.TravelTime;

    /// <summary>The sailors that a voyage takes from the player to sail the ship.</summary>
    public int Crew => Math.Max(0, CrewAsked - Help.SailorsSaved);

    /// <summary>The crew alone, unless a kind of place takes more.</summary>
    public virtual MiniFleetCostsData Costs =>
        new() { Sailors = Math.Min(Crew, FreeSailors), SailorsMissing = Crew - FreeSailors, SailorsForCrewOnly = true };

    /// <summary>What the ship takes along, or else what it fetches.</summary>
    public Freight Freight => Costs switch
    {
        { MaterialId: >= 1 } costs => new(ObjectType.Material, costs.MaterialId, new Load(costs.MaterialAmount, costs.MaterialBonus)),
        { SailorsForCrewOnly: false } costs => new(ObjectType.Sailor, 0, new Load(costs.Sailors, costs.SailorsBonus)),
        _ => MaterialId >= 1 ? new(ObjectType.Material, MaterialId, Load, Homeward: true) : default,
    };

    /// <summary>Its time or its event is over, or has not begun.</summary>
    public bool IsClosed => location.IsHidden || location.IsLocked;

    public bool CanClaim => Stage == Stage.ToClaim && !IsClosed;

    public CaptainUse CaptainUse => Ship switch
    {
        { Captain: { } hired } ship when olderFlow => CaptainUses.Of(hired.BonusType, IsCaptainUsable(ship, hired)),
        { CaptainNew: { } captain } ship => CaptainUses.Of(
            captain.BonusType, olderFlow ? IsCaptainNewUsable(ship, captain) : MapLocationModel.IsCaptainNewUsableStatic(ship, location)),
        _ => CaptainUse.None,
    };

    protected static int FreeSailors => (int)GameContext.SailorsModel.SailorsCount;

    protected virtual CaptainHelp Help => CaptainHelp.Of(Ship, location.ObjectType, MaterialId, olderFlow);

    /// <summary>The goods by which a captain's bonus is judged.</summary>
    protected virtual int MaterialId => location.MaterialId;

    protected virtual int CrewAsked => location.Sailors;

    /// <summary>There is something to sail for. Ships to wrecks and treasures need no load for that.</summary>
    protected virtual bool IsWorthSailing => Load.Total > 0;

    protected virtual bool SailsWithFullStorage => false;

    /// <summary>What the player has of the thing that the place asks for, as its test of captains wants to know.</summary>
    protected virtual double Available => 0;

    /// <summary>For this place only. Null leaves it to the ship that the player has brought along.</summary>
    public void Choose(ShipModel? ship) => _ship = ship;

    /// <summary>The player leaves the place for a ship, and will go on there with what he has chosen.</summary>
    public virtual void KeepChoice()
    {
    }

    /// <summary>The same errand as if that ship were chosen, to look at and then to forget.</summary>
    public Errand For(ShipModel ship)
    {
        var preview = (Errand)MemberwiseClone();
        preview.Choose(ship);
        return preview;
    }

    /// <param name="force">The player has agreed to a smaller load of sailors. No ship sails without its crew.</param>
    public bool CanSend(bool force = false) =>
        Stage == Stage.Open
        && !IsClosed
        && Ship is { Cargo: null, IsActive: true }
        && !Reach.IsUnreachable(location, Ship)
        && IsWorthSailing
        && Costs is { MaterialMissing: false, StorageMissing: false } costs
        && (!costs.StorageFull || SailsWithFullStorage)
        && (costs.SailorsMissing < 1 || (force && !costs.SailorsForCrewOnly));

    /// <summary>False: nothing has happened.</summary>
    /// <inheritdoc cref="CanSend"/>
    public bool Send(bool force = false) => Send(force, out _);

    /// <param name="cost">What the ship has taken from the player; null for nothing.</param>
    /// <inheritdoc cref="Send(bool)"/>
    public bool Send(bool force, out BaseChangeData? cost)
    {
        cost = null;
        if (!CanSend(force))
            return false;
        var command = CreateSendCommand(Ship!);
        command.Execute();
        cost = command.Cost();
        return true;
    }

    /// <summary>False: nothing has happened.</summary>
    public bool Claim()
    {
        if (!CanClaim || CreateClaimCommand() is not { } command)
            return false;
        command.Execute();
        return true;
    }

    protected abstract SendShipCommand CreateSendCommand(ShipModel ship);

    /// <summary>Null for places that have nothing to confirm.</summary>
    protected virtual BaseCommand? CreateClaimCommand() => null;

    /// <summary>Asked in the older flow only.</summary>
    protected virtual bool IsCaptainUsable(ShipModel ship, CaptainModel captain) => location.IsCaptainUsable(ship, captain, Available);

    /// <inheritdoc cref="IsCaptainUsable"/>
    protected virtual bool IsCaptainNewUsable(ShipModel ship, CaptainNewModel captain) => location.IsCaptainNewUsable(ship, captain, Available);
}

/// <summary>The rules of one kind of place.</summary>
public abstract class Errand<TPlace>(TPlace place, bool olderFlow) : Errand(place, olderFlow)
    where TPlace : MapLocationModel
{
    public TPlace Place => (TPlace)Location;
}
