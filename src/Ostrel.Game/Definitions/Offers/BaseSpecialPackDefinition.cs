namespace Ostrel.Game.Definitions;

/// <summary>What packs of both kinds say: what is in them, and when and to whom they are offered.</summary>
public abstract class BaseSpecialPackDefinition : Definition
{
    public const int NoUpperLevel = -1;

    public string? NameLoc { get; private set; }

    public string? Description { get; private set; }

    /// <summary>The state of the pack's window.</summary>
    public string? Type { get; private set; }

    public bool PortalLink { get; private set; }

    public int StartTime { get; private set; }

    /// <summary>0 for no end.</summary>
    public int EndTime { get; private set; }

    public int ReqLevel { get; private set; }

    public int MaxLevel { get; private set; }

    /// <summary>Offered from the beginning of its first level, not from the middle.</summary>
    public bool EarlyLevelStart { get; private set; }

    /// <summary>Of one set only one pack is sold; 0 for none.</summary>
    public int ExclusiveSet { get; private set; }

    /// <summary>Seconds on offer; 0 until the end time.</summary>
    public int Duration { get; private set; }

    /// <summary>Seconds before another pack may follow.</summary>
    public int Cooldown { get; private set; }

    public bool Obsolete { get; private set; }

    public int EventId { get; private set; }

    /// <summary>Names the groups of players who see it; null for all.</summary>
    public string? Segment { get; private set; }

    public IReadOnlyList<RewardDefinition> Rewards { get; private set; } = [];

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        NameLoc = data.Text("name_loc");
        Description = data.Text("description");
        Type = data.Text("type");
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
        EventId = data.Int("event_id");
        Segment = data.Text("segment") is { Length: > 0 } segment ? segment : null;
        Rewards = data.List("rewards", "reward", ReadReward);
    }

    protected abstract RewardDefinition ReadReward(JsonView data);
}
