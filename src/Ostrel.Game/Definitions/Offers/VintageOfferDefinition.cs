/*
 * Describes an offer that runs between two times, with the rows it sells. InitBy lets the base
 * class read first and then fills the offer's own properties; until it has run, Items is an empty
 * list. Each row reads itself in its constructor and only carries its level range, so a caller has
 * to apply that range.
 */
namespace Ostrel.Game.Definitions;

/// <summary>Things of earlier times, offered again.</summary>
public sealed class VintageOfferDefinition : Definition
{
    public string? NameLoc { get; private set; }

    public bool Enabled { get; private set; }

    public int StartTime { get; private set; }

    public int EndTime { get; private set; }

    public IReadOnlyList<VintageOfferItemDefinition> Items { get; private set; } = [];

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        NameLoc = data.Text("name_loc");
        Enabled = data.Flag("enabled");
        StartTime = data.Int("start_time");
        EndTime = data.Int("end_time");
        Items = data.List("items", "item", static item => new VintageOfferItemDefinition(item));
    }
}

public sealed class VintageOfferItemDefinition(JsonView data)
{
    public int DefId { get; } = data.Int("id");

    public ObjectType? ObjectType { get; } = data.ObjectType("type");

    public int MinLevel { get; } = data.Int("min_level");

    /// <summary>-1 for no upper end.</summary>
    public int MaxLevel { get; } = data.Int("max_level");
}
