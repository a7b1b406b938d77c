namespace Ostrel.Game.Definitions;

/// <summary>The ships that an event offers to players of each level.</summary>
public sealed class ShipBracketDefinition : Definition
{
    public int EventId { get; private set; }

    public IReadOnlyList<ShipBracketSetDefinition> SetBattlepass { get; private set; } = [];

    public IReadOnlyList<ShipBracketSetDefinition> SetShop { get; private set; } = [];

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        EventId = data.Int("event_id");
        SetBattlepass = ReadSets(data, "set_battlepasses");
        SetShop = ReadSets(data, "set_shops");
    }

    private static List<ShipBracketSetDefinition> ReadSets(JsonView data, string key) =>
        [.. data.List(key, "set", static item => new ShipBracketSetDefinition(item)).OrderBy(set => set.MinLevel)];
}

public sealed class ShipBracketSetDefinition(JsonView data)
{
    public int MinLevel { get; } = data.Int("min_level");

    /// <summary>-1 for no upper end.</summary>
    public int MaxLevel { get; } = data.Int("max_level");

    /// <summary>So many levels above its lowest one the set before it is shown too.</summary>
    public int ShowPrevious { get; } = data.Int("show_previous");

    /// <summary>So many levels below its highest one the next set is shown already.</summary>
    public int ShowNext { get; } = data.Int("show_next");

    public IReadOnlyList<int> ShipIds { get; } = data.Ids("ship_ids");
}
