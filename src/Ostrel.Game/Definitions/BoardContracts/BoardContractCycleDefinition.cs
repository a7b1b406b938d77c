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

    public bool RunsAt(int time) => time >= StartTime && !IsOverAt(time);

    public bool IsOverAt(int time) => EndTime != 0 && time >= EndTime;

    /// <summary>The best chest that so many points reach.</summary>
    public BoardContractCycleChestDefinition? ChestAt(int points) =>
        Chests.Where(chest => chest.PrestigePoints <= points).MaxBy(static chest => chest.PrestigePoints);

    public BoardContractCycleChestDefinition? NextOrTopChest(int points) =>
        Chests.Where(chest => chest.PrestigePoints > points).MinBy(static chest => chest.PrestigePoints) ?? ChestAt(points);

    public bool IsTopReached(int points) => Chests.All(chest => chest.PrestigePoints <= points);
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

    public IEnumerable<BoardContractCycleChestRewardDefinition> PossibleRewards => Rewards.Where(static reward => reward.Chance > 0);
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

    public bool IsGuaranteed => Chance >= 100;

    /// <summary>What the board promises and the server gives. The formula gets the level as its x.</summary>
    /// <param name="xpNext">The experience from the player's level to the next.</param>
    public double AmountFor(IPlayerFigures player, double xpNext, DefinitionsDatabase definitions)
    {
        if (ObjectType == ObjectType.Xp)
            return Math.Ceiling(MinXpPct * xpNext / 1000);
        if (AmountFid <= 0 || definitions.GetFormula(AmountFid) is not { } formula)
            return Amount;
        var seed = SeededRandom.JoinSeed(DefId, player.Level, player.Pid);
        return Math.Floor(formula.GetFunctionValue(seed, player.Level, player) * Amount);
    }
}
