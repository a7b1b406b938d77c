using Ostrel.Game.Foundation;

namespace Ostrel.Game.Definitions;

/// <summary>For its time finished contracts earn prestige towards a chest.</summary>
public sealed class BoardContractCycleDefinition : Definition
{
    public BoardContractCycleType CycleType { get; private set; }

    public int StartTime { get; private set; }

    public int EndTime { get; private set; }

    /// <summary>Seconds from the opened chest to the next cycle.</summary>
    public int NextPrestigeCycleCooldown { get; private set; }

    public IReadOnlyList<BoardContractCycleChestDefinition> Chests { get; private set; } = [];

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        CycleType = ReadCycleType(data.Text("type"));
        StartTime = data.Int("start_time");
        EndTime = data.Int("end_time");
        NextPrestigeCycleCooldown = data.Int("cooldown");
        Chests = data.List("chests", "chest", static item => new BoardContractCycleChestDefinition(item));
    }

    public static BoardContractCycleType ReadCycleType(string? text) =>
        text == "prestige" ? BoardContractCycleType.Prestige : BoardContractCycleType.Time;
}

public enum BoardContractCycleType
{
    Time,
    Prestige,
}

public sealed class BoardContractCycleChestDefinition(JsonView data)
{
    public int ChestLevel { get; } = data.Int("chest_level");

    /// <summary>Reached with so many points.</summary>
    public int PrestigePoints { get; } = data.Int("prestige_points");

    public string? ChestImage { get; } = data.Text("chest_image");

    public IReadOnlyList<BoardContractCycleChestRewardDefinition> Rewards { get; } =
        data.List("rewards", "reward", static item => new BoardContractCycleChestRewardDefinition(item));
}

public sealed class BoardContractCycleChestRewardDefinition(JsonView data) : IReward
{
    public int AmountFid { get; } = data.Int("amount_fid");

    /// <summary>0 never, 100 always.</summary>
    public int Chance { get; } = data.Int("chance");

    public int Round { get; } = data.Int("round");

    /// <summary>Experience in thousandths of what the next level needs.</summary>
    public int MinXpPct { get; } = data.Int("min_xp_pct");

    public int MaxXpPct { get; } = data.Int("max_xp_pct");

    public ObjectType? ObjectType { get; set; } = data.ObjectType("object_type");

    public int DefId { get; set; } = data.Int("object_def_id");

    /// <summary>The amount, or the factor of the formula.</summary>
    public double Amount { get; set; } = data.Number("amount");

    public int BonusAmount { get; set; }

    public string? SourceType { get; set; }
}
