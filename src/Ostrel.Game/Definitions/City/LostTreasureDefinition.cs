namespace Ostrel.Game.Definitions;

/// <summary>Washed up in the harbour for a player who comes back after some days.</summary>
public sealed class LostTreasureDefinition : Definition
{
    public string? NameLoc { get; private set; }

    /// <summary>0 for no lower end.</summary>
    public int ReqLevel { get; private set; }

    /// <summary>0 for no upper end.</summary>
    public int MaxLevel { get; private set; }

    public int ReqUnplayedDays { get; private set; }

    public string? ModelName { get; private set; }

    public GVector3D MaxBounds { get; private set; }

    public IReadOnlyList<LostTreasureChestDefinition> Chests { get; private set; } = [];

    /// <summary>The spots of the first record decide for all.</summary>
    public IReadOnlyList<Vector2D> Positions => Database.LostTreasurePositions ?? [];

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        NameLoc = data.Text("name_loc");
        ReqLevel = data.Int("req_level");
        MaxLevel = data.Int("max_level");
        ReqUnplayedDays = data.Int("req_unplayed_days");
        ModelName = data.Text("model_name");
        MaxBounds = data.ModelBounds(required: false);
        Chests = data.List("chests", "chest", static item => new LostTreasureChestDefinition(item));
        Database.LostTreasurePositions ??= GetVector2Array(data.Text("positions"));
    }
}

public sealed class LostTreasureChestDefinition(JsonView data)
{
    public int Id { get; } = data.Int("id");

    public string? NameLoc { get; } = data.Text("name_loc");

    /// <summary>Seconds.</summary>
    public int UnlockTime { get; } = data.Int("unlock_time");

    public int RewardCount { get; } = data.Int("reward_count");

    public int Order { get; } = data.Int("order");

    public string? Thumbnail { get; } = data.Text("thumbnail");

    /// <summary>The factor of computed rewards is drawn between the two.</summary>
    public double KoefMin { get; } = data.Number("koef_min");

    public double KoefMax { get; } = data.Number("koef_max");

    public IReadOnlyList<GeneratedRewardDefinition> Rewards { get; } = data.List("rewards", "reward", ReadReward);

    private static GeneratedRewardDefinition ReadReward(JsonView data) => new()
    {
        Id = data.Int("def_id"),
        DefId = data.Int("id"),
        Type = data.Text("type"),
        Amount = data.Int("amount"),
        Bonus = data.Number("bonus"),
        Chance = data.Int("chance"),
        Round = data.Int("round"),
        MinXpPct = data.Number("min_xp_pct"),
        MaxXpPct = data.Number("max_xp_pct"),
    };
}
