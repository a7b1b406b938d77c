namespace Ostrel.Game.Definitions;

/// <summary>A visiting ship sells chests of drawn things.</summary>
public sealed class ItemsOfferDefinition : Definition
{
    public string? NameLoc { get; private set; }

    public string? SpoilerLoc { get; private set; }

    public int EventId { get; private set; }

    public int ShipDefId { get; private set; }

    public int GemPrice { get; private set; }

    public int MaxCount { get; private set; }

    /// <summary>So many of the first chests are free.</summary>
    public int FreeCount { get; private set; }

    public string? Chest { get; private set; }

    public string? ChestModel { get; private set; }

    public int RewardCount { get; private set; }

    public int StartTime { get; private set; }

    /// <summary>0 for no end.</summary>
    public int EndTime { get; private set; }

    /// <summary>Seconds the ship stays.</summary>
    public int Duration { get; private set; }

    public IReadOnlyList<ItemsOfferRewardDefinition> Rewards { get; private set; } = [];

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        NameLoc = data.Text("name_loc");
        SpoilerLoc = data.Text("spoiler_loc");
        EventId = data.Int("event_id");
        ShipDefId = data.Int("ship_def_id");
        GemPrice = data.Int("gem_price");
        MaxCount = data.Int("max_count");
        FreeCount = data.Int("free_count");
        Chest = data.Text("chest");
        ChestModel = data.Text("chest_model");
        RewardCount = data.Int("reward_count");
        StartTime = data.Int("start_time");
        EndTime = data.Int("end_time");
        Duration = data.Int("duration");
        Rewards = data.List("rewards", "reward", static item => new ItemsOfferRewardDefinition(item));
    }
}

/// <summary>What a chest may hold.</summary>
public sealed class ItemsOfferRewardDefinition(JsonView data) : IReward
{
    /// <summary>The row, under which it is counted how often it was given.</summary>
    public int Id { get; } = data.Int("def_id");

    public int DefId { get; } = data.Int("id");

    public string? Type { get; } = data.Text("type");

    /// <summary>0 to compute it from the player's level.</summary>
    public double Amount { get; } = data.Number("amount");

    /// <summary>Exponent of the computed amount.</summary>
    public double Bonus { get; } = data.Number("bonus");

    public int Scalable { get; } = data.Int("scalable");

    /// <summary>Weight in the draw; above 999 it is always given.</summary>
    public int Chance { get; } = data.Int("chance");

    public int Round { get; } = data.Int("round");

    /// <summary>How often the offer gives it at most; 0 for no limit.</summary>
    public int MaxCount { get; } = data.Int("max_count");

    /// <summary>Experience in thousandths of what the next level needs.</summary>
    public int MinXpPct { get; } = data.Int("min_xp_pct");

    public int MaxXpPct { get; } = data.Int("max_xp_pct");

    /// <summary>Drawn between the two and added to the player's level.</summary>
    public int OffsetMin { get; } = data.Int("offset_min");

    public int OffsetMax { get; } = data.Int("offset_max");

    public int MinLevel { get; } = data.Int("min_level");

    /// <summary>-1 for no upper end.</summary>
    public int MaxLevel { get; } = data.Int("max_level");

    /// <summary>Of one group above 0 a chest holds one thing only.</summary>
    public int Group { get; } = data.Int("group");

    public int OrderId { get; } = data.Int("order_id");

    public int BonusAmount { get; set; }

    public ObjectType? ObjectType => Definitions.ObjectType.From(Type);

    public string? SourceType => null;
}
