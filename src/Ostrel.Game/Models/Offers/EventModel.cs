namespace Ostrel.Game.Models;

/// <summary>An event, and whether it runs for this player.</summary>
public sealed class EventModel(EventDefinition definition)
{
    public int DefId => definition.DefId;

    public bool IsActive { get; set; }

    public int StartTime => definition.StartTime;

    public int EndTime => definition.EndTime;

    public int SleepTime => definition.SleepTime;

    public int PlayerLevel => definition.PlayerLevel;

    public IReadOnlyList<int> Contractors => definition.Contractors;

    public IReadOnlyList<int> Upgradeables => definition.Upgradeables;

    public IReadOnlyList<int> Dealers => definition.Dealers;

    public IReadOnlyList<int> Outposts => definition.Outposts;

    public IReadOnlyList<int> Shiptreasures => definition.Shiptreasures;

    public IReadOnlyList<int> GlobalContractors => definition.GlobalContractors;

    public IReadOnlyList<int> Crossroads => definition.Crossroads;

    public IReadOnlyList<int> Suppliers => definition.Suppliers;

    public IReadOnlyList<int> EndlessContractors => definition.EndlessContractors;

    public string? NameLoc => definition.NameLoc;

    public int BarrelDefId => definition.Barrel;

    public bool TokenUpgrade => definition.TokenUpgrade;

    public string? City => definition.City;

    public string? Map => definition.Map;

    public int Battlepass => definition.Battlepass;

    public int ShipBracketId => definition.ShipBracketId;

    public int GuideTaskId => definition.GuideTaskId;

    public IReadOnlyList<EventShipCostDefinition>? ShipCost => definition.ShipCost;
}
