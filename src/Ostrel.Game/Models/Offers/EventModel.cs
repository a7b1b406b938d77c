namespace Ostrel.Game.Models;

/// <summary>An event, and whether it runs for this player.</summary>
public sealed class EventModel(EventDefinition definition)
{
    /// <summary>The places that pay for what is brought to them.</summary>
    private readonly (ObjectType Type, int Id)[] _payers =
    [
        .. definition.Contractors.Select(static id => (ObjectType.Contractor, id)),
        .. definition.GlobalContractors.Select(static id => (ObjectType.GlobalContractor, id)),
        .. definition.EndlessContractors.Select(static id => (ObjectType.EndlessContractor, id)),
        .. definition.Outposts.Select(static id => (ObjectType.Outpost, id)),
        .. definition.Upgradeables.Select(static id => (ObjectType.Upgradeable, id)),
    ];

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

    /// <summary>What the player has earned at it and not taken, or given for an order that stays unfinished: his presents when it ends.</summary>
    public IReadOnlyList<PushItemData> Leftovers
    {
        get
        {
            // Asked for at every save, so it costs next to nothing as long as there is nothing.
            List<PushItemData>? presents = null;
            foreach (var (type, id) in _payers)
            {
                if (LocationRules.Find(type, id) is { Untaken: { Count: > 0 } pay } place)
                    (presents ??= []).AddRange(PushItemData.LeftAt(place.NameLoc, pay));
            }
            if (GameContext.Battlepasses.Battlepass is { } pass && pass.EventId == DefId)
            {
                // Points for the pass are of use only now, also those in the chest of a day.
                if (GameContext.Quests.GetQuestByType(QuestModel.Daily) is { IsEarned: true } day)
                    (presents ??= []).AddRange(PushItemData.LeftAt(day.NameLoc, day.Rewards.Where(pass.Definition.IsPoints)));
                var points = GameContext.Quests.WaitingPoints + (presents?.Where(pass.Definition.IsPoints).Sum(static present => present.Amount) ?? 0);
                presents?.RemoveAll(pass.Definition.IsPoints);
                if (pass.GetUntaken(pass.Points + points) is { Count: > 0 } prizes)
                    (presents ??= []).AddRange(PushItemData.LeftAt(pass.Definition.NameLoc, prizes));
            }
            return presents ?? (IReadOnlyList<PushItemData>)[];
        }
    }
}
