using Ostrel.Game.Foundation;

namespace Ostrel.Game.Definitions;

/// <summary>A pack for sale. Its price comes from the price group that the server gives the player.</summary>
public sealed class SpecialPackNewDefinition : Definition, IPurchaseable
{
    public string? NameLoc { get; private set; }

    public string? Description { get; private set; }

    /// <summary>The state of the pack's window.</summary>
    public string? Type { get; private set; }

    /// <summary>Under this name the server assigns the price group.</summary>
    public string? PackType { get; private set; }

    public bool PortalLink { get; private set; }

    public int StartTime { get; private set; }

    /// <summary>0 for no end.</summary>
    public int EndTime { get; private set; }

    public int ReqLevel { get; private set; }

    /// <summary>-1 for no upper end.</summary>
    public int MaxLevel { get; private set; }

    public bool EarlyLevelStart { get; private set; }

    /// <summary>Of one set only one pack is sold; 0 for none.</summary>
    public int ExclusiveSet { get; private set; }

    /// <summary>Seconds on offer; 0 until the end time.</summary>
    public int Duration { get; private set; }

    /// <summary>Seconds before another pack may follow.</summary>
    public int Cooldown { get; private set; }

    public bool Obsolete { get; private set; }

    public bool ShowAs3D { get; private set; }

    public int EventId { get; private set; }

    /// <summary>Names the groups of players who see it; null for all.</summary>
    public string? Segment { get; private set; }

    public IReadOnlyList<RewardDefinition> Rewards { get; private set; } = [];

    public string? InappId => null;

    public IReadOnlyList<ProductPriceDefinition>? Prices => null;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        NameLoc = data.Text("name_loc");
        Description = data.Text("description");
        Type = data.Text("type");
        PackType = data.Text("pack_type");
        PortalLink = data.Flag("portal_link");
        StartTime = data.Int("start_time");
        EndTime = data.Int("end_time");
        ReqLevel = data.Int("req_level");
        MaxLevel = data.Int("max_level");
        EarlyLevelStart = data.Flag("early_level_start");
        ExclusiveSet = data.Int("exclusive_set");
        Duration = data.Int("duration");
        Cooldown = data.Int("cooldown");
        Obsolete = data.Flag("obsolete");
        ShowAs3D = data.Flag("show_as_3D");
        EventId = data.Int("event_id");
        Segment = data.Text("segment") is { Length: > 0 } segment ? segment : null;
        Rewards = data.List("rewards", "reward", ReadReward);
    }

    private RewardDefinition ReadReward(JsonView data) => new(Database)
    {
        DefId = data.Int("def_id"),
        ObjectDefId = data.Int("id"),
        ObjectType = data.ObjectType("type"),
        Amount = data.Number("amount"),
        PortalBonus = data.Int("portal_bonus"),
        MinLevel = data.Int("from_level"),
        MaxLevel = data.Int("to_level"),
    };
}
