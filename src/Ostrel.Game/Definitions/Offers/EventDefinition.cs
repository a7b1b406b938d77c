/*
 * Holds one season's data and what its ships cost at different player levels. InitBy copies the
 * row out of the JSON view, and the private setters keep other code from changing it afterwards.
 * The places are kept as bare ids, so whoever uses them has to look up the definitions. Each cost
 * row reads itself in its constructor, and a caller finds the rows for a player by asking
 * IsForLevel.
 */
namespace Ostrel.Game.Definitions;

/// <summary>A season: for its time it adds places, ships and a theme.</summary>
public sealed class EventDefinition : Definition
{
    public int StartTime { get; private set; }

    /// <summary>Forgotten from then on.</summary>
    public int SleepTime { get; private set; }

    public int EndTime { get; private set; }

    public int PlayerLevel { get; private set; }

    public string? NameLoc { get; private set; }

    /// <summary>The barrel that comes instead of the ordinary one; 0 for none.</summary>
    public int Barrel { get; private set; }

    public bool TokenUpgrade { get; private set; }

    /// <summary>Ending of the names of the city's pictures.</summary>
    public string? City { get; private set; }

    public string? Map { get; private set; }

    public int Battlepass { get; private set; }

    public int ShipBracketId { get; private set; }

    public int GuideTaskId { get; private set; }

    /// <summary>Ids of its places, kind by kind.</summary>
    public IReadOnlyList<int> Contractors { get; private set; } = [];

    /// <summary>
    /// Like the other id lists it starts empty, so it can be enumerated even before InitBy has run.
    /// </summary>
    public IReadOnlyList<int> Upgradeables { get; private set; } = [];

    public IReadOnlyList<int> Dealers { get; private set; } = [];

    public IReadOnlyList<int> Outposts { get; private set; } = [];

    public IReadOnlyList<int> Shiptreasures { get; private set; } = [];

    public IReadOnlyList<int> GlobalContractors { get; private set; } = [];

    public IReadOnlyList<int> Crossroads { get; private set; } = [];

    public IReadOnlyList<int> Suppliers { get; private set; } = [];

    public IReadOnlyList<int> EndlessContractors { get; private set; } = [];

    /// <summary>
    /// Null before InitBy, and possibly after it, because it is read with ListOrNull. Unlike the id
    /// lists, it has to be checked before it is enumerated.
    /// </summary>
    public IReadOnlyList<EventShipCostDefinition>? ShipCost { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        StartTime = data.Int("start_time");
        SleepTime = data.Int("sleep_time");
        EndTime = data.Int("end_time");
        PlayerLevel = data.Int("player_level");
        NameLoc = data.Text("name_loc");
        Barrel = data.Int("barrel");
        TokenUpgrade = data.Flag("token_upgrade");
        City = data.Text("city");
        Map = data.Text("map");
        Battlepass = data.Int("battlepass");
        ShipBracketId = data.Int("ship_bracket_id");
        GuideTaskId = data.Int("guide_task_id");
        Contractors = data.Ids("contractors");
        Upgradeables = data.Ids("upgradeables");
        Dealers = data.Ids("dealers");
        Outposts = data.Ids("outposts");
        // The key in the data is shorter than the property's name, so renaming either one must not
        // be carried over to the other.
        Shiptreasures = data.Ids("treasures");
        GlobalContractors = data.Ids("global_contractors");
        Crossroads = data.Ids("crossroads");
        Suppliers = data.Ids("suppliers");
        EndlessContractors = data.Ids("endless_contractors");
        ShipCost = data.ListOrNull("ship_costs", "cost", static item => new EventShipCostDefinition(item));
    }
}

/// <summary>What the event's ships cost players of some levels.</summary>
public sealed class EventShipCostDefinition(JsonView data)
{
    public int FromLevel { get; } = data.Int("from_level");

    /// <summary>-1 for no upper end.</summary>
    public int ToLevel { get; } = data.Int("to_level");

    public int MaterialId { get; } = data.Int("material_id");

    public double AmountCoef { get; } = data.Number("material_amount_coef");

    public int AmountFID { get; } = data.Int("material_amount_fid");

    public int Round { get; } = data.Int("round");

    /// <summary>
    /// Both ends belong to the range: from 10 to 19 takes in levels 10 and 19 but not 20. With -1
    /// as the upper end, level 10 and all above it match. An upper end of 0 is an ordinary bound,
    /// so no positive level matches it.
    /// </summary>
    public bool IsForLevel(int level) => FromLevel <= level && (ToLevel == -1 || ToLevel >= level);
}
