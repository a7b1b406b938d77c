namespace Ostrel.Game.Definitions;

/// <summary>Asks for deliveries, one contract after the other.</summary>
public sealed class ContractorDefinition : MapLocationDefinition
{
    /// <summary>Contracts ask for the amounts of the data.</summary>
    public const string Static = "static";

    /// <summary>Contracts ask for what suits the player's ships.</summary>
    public const string Generated = "generated";

    private IReadOnlyList<ContractDefinition> _contracts = [];

    public string? Type { get; private set; }

    public string? ContractorLoc { get; private set; }

    /// <summary>The number that the data state; TotalContractsCounted is the one they list.</summary>
    public int TotalContracts { get; private set; }

    /// <summary>Of the ships.</summary>
    public int RecommendedLevel { get; private set; }

    public string? FinalRewardLoc { get; private set; }

    public IReadOnlyList<RewardDefinition> FinalRewards { get; private set; } = [];

    public int TotalContractsCounted => _contracts.Count;

    private protected override PlaceKeys Keys => PlaceKeys.Voyage | PlaceKeys.Contractor | PlaceKeys.Outpost;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Type = data.Text("type");
        ContractorLoc = data.Text("contractor_loc");
        TotalContracts = data.Int("quest_count");
        RecommendedLevel = data.Int("rec_level");
        FinalRewardLoc = data.Text("final_reward_loc");
        FinalRewards = data.List(
            "final_rewards",
            "final_reward",
            item => RewardDefinition.Read(item, Database, RewardKeys.Formula | RewardKeys.BonusAndXp | RewardKeys.Levels));
        _contracts = data.List("quests", "quest", item => new ContractDefinition(item, Database));
    }

    /// <summary>Contracts are counted from 1, whatever their ids.</summary>
    public ContractDefinition? GetContract(int contractId = 1) =>
        contractId >= 1 && contractId <= _contracts.Count ? _contracts[contractId - 1] : null;

    public ObjectType? GetObjectiveTypeId(int contractId = 1) =>
        GetContract(contractId) is { } contract ? contract.ObjectiveTypeId : ObjectType.NullType;

    public int GetMaterialKoef(int contractId) => GetContract(contractId)?.MaterialKoef ?? 1;
}

public sealed class ContractDefinition(JsonView data, DefinitionsDatabase database)
{
    public int Id { get; } = data.Int("id");

    public ObjectType? ObjectiveTypeId { get; } = data.ObjectType("objective_type_id");

    public int ObjectiveDefId { get; } = data.Int("objective_def_id");

    /// <summary>The goal; without one a generated contract takes its difficulty.</summary>
    public int Amount { get; } = data.Int("amount");

    public string? TextLoc { get; } = data.Text("text_loc");

    public int MaterialKoef { get; } = data.Int("material_koef");

    /// <summary>Factor of a goal that follows the difficulty.</summary>
    public int Bonus { get; } = data.Int("bonus");

    /// <summary>Per cent of the median cargo (or crew) at the player's level.</summary>
    public int Difficulty { get; } = data.Int("difficulty");

    public int Round { get; } = data.Int("round");

    public IReadOnlyList<RewardDefinition> Rewards { get; } =
        data.List("rewards", "reward", item => ReadReward(item, database));

    public int GoalProgress => Amount;

    private static RewardDefinition ReadReward(JsonView data, DefinitionsDatabase database) => new(database)
    {
        ObjectDefId = data.Int("id"),
        ObjectType = data.ObjectType("type"),
        Amount = data.Number("amount"),
        Bonus = data.Int("bonus"),
        XpPct = data.Int("xp_pct"),
        Round = data.Int("round"),
        MaxLevel = -1,
    };
}
