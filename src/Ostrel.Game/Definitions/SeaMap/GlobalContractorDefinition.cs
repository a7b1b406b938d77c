/*
 * Describes a contractor whose objectives and rewards are drawn from lists, with milestones along
 * the way. InitBy reads the base part, then the counts, then the three lists. ReadRewards serves
 * both the contractor and its milestones, since their reward entries have the same shape. Only the
 * bounds, chances and factors for drawing are kept here; the drawing itself is the caller's work.
 */
namespace Ostrel.Game.Definitions;

/// <summary>Asks for one drawn thing after the other, on the way to milestones.</summary>
public sealed class GlobalContractorDefinition : MapLocationDefinition
{
    public string? TitleLoc { get; private set; }

    public string? ContractLoc { get; private set; }

    public int ObjectiveAmount { get; private set; }

    /// <summary>
    /// The number that the data state. It is not compared with the length of Milestones, so use the
    /// list's own count when indexing.
    /// </summary>
    public int MilestoneCount { get; private set; }

    /// <summary>Rewards drawn for each objective.</summary>
    public int ObjectiveRewardCount { get; private set; }

    public IReadOnlyList<GlobalContractorObjectiveDefinition> Objectives { get; private set; } = [];

    public IReadOnlyList<GeneratedRewardDefinition> Rewards { get; private set; } = [];

    public IReadOnlyList<GlobalContractorMilestoneDefinition> Milestones { get; private set; } = [];

    private protected override PlaceKeys Keys => PlaceKeys.TravelTime;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        TitleLoc = data.Text("title_loc");
        ContractLoc = data.Text("contract_loc");
        ObjectiveAmount = data.Int("objective_amount");
        MilestoneCount = data.Int("milestone_count");
        ObjectiveRewardCount = data.Int("objective_reward_count");
        Objectives = data.List("objectives", "objective", static item => new GlobalContractorObjectiveDefinition(item));
        // Reads the list that lies directly under the contractor; the rewards of a milestone are
        // read from the milestone's own entry.
        Rewards = ReadRewards(data);
        Milestones = data.List("milestones", "milestone", static item => new GlobalContractorMilestoneDefinition(item));
    }

    /// <summary>
    /// Null for an unknown id; the first match in data order if an id occurs twice.
    /// </summary>
    public GlobalContractorObjectiveDefinition? GetObjectiveById(int id) =>
        Objectives.FirstOrDefault(objective => objective.Id == id);

    /// <summary>
    /// Looks for "rewards" directly in the view it is given, so the caller chooses the owner by
    /// passing the contractor's view or a milestone's. Values are stored as read: chances are not
    /// summed or scaled, and the bounds are not put in order.
    /// </summary>
    internal static IReadOnlyList<GeneratedRewardDefinition> ReadRewards(JsonView data) =>
        data.List("rewards", "reward", static item => new GeneratedRewardDefinition
        {
            Id = item.Int("id"),
            DefId = item.Int("object_def_id"),
            Type = item.Text("object_type"),
            Amount = item.Int("amount"),
            Bonus = item.Number("bonus"),
            Chance = item.Int("chance"),
            Round = item.Int("round"),
            MinXpPct = item.Number("min_xp_pct"),
            MaxXpPct = item.Number("max_xp_pct"),
        });
}

/// <summary>What may be asked for; the amount is a drawn number between two, times a factor.</summary>
public sealed class GlobalContractorObjectiveDefinition(JsonView data)
{
    public int Id { get; } = data.Int("id");

    public int DefId { get; } = data.Int("object_def_id");

    public string? Type { get; } = data.Text("object_type");

    public int MaterialKoef { get; } = data.Int("material_koef");

    /// <summary>
    /// Lower bound of the draw, with KoefMax as the upper one. Both are fractions and are not
    /// checked against each other, so data must give them in order.
    /// </summary>
    public double KoefMin { get; } = data.Number("koef_min");

    public double KoefMax { get; } = data.Number("koef_max");

    /// <summary>The factor.</summary>
    public double MaterialOffset { get; } = data.Number("material_offset");

    public int Round { get; } = data.Int("round");
}

public sealed class GlobalContractorMilestoneDefinition(JsonView data)
{
    public int Id { get; } = data.Int("id");

    /// <summary>
    /// Comes from the key "amount", unlike the other properties here, whose keys follow their
    /// names.
    /// </summary>
    public int GoalProgress { get; } = data.Int("amount");

    public string? Chest { get; } = data.Text("chest");

    public double KoefMin { get; } = data.Number("koef_min");

    public double KoefMax { get; } = data.Number("koef_max");

    public int RewardsCount { get; } = data.Int("rewards_count");

    /// <summary>Progress of each objective on the way to this milestone.</summary>
    public int ProgressKoef { get; } = data.Int("progress_koef");

    /// <summary>
    /// Passes the milestone's own view, which gives it a list separate from the contractor's
    /// Rewards.
    /// </summary>
    public IReadOnlyList<GeneratedRewardDefinition> Rewards { get; } = GlobalContractorDefinition.ReadRewards(data);
}
