namespace Ostrel.Game.Models;

/// <summary>A quest of a map: the server counts its progress, and each of its levels pays once.</summary>
public sealed class TreasureHuntQuest
{
    private readonly List<TreasureHuntQuestLevel> _levels;

    /// <param name="definition">It has a level at least.</param>
    public TreasureHuntQuest(TileMapQuestDefinition definition)
    {
        Definition = definition;
        _levels = [.. definition.Levels.OrderBy(static level => level.Id).Select(static level => new TreasureHuntQuestLevel(level))];
        Update();
    }

    public TileMapQuestDefinition Definition { get; }

    public int MapDefId => Definition.MapDefId;

    public int DefId => Definition.DefId;

    public string? DescLoc => Definition.DescLoc;

    public int OrderId => Definition.OrderId;

    public string? Texture => Definition.Texture;

    public int TotalLevels => _levels.Count;

    /// <summary>Over all levels. Who sets it calls <see cref="Update"/>.</summary>
    public int Progress { get; set; }

    /// <summary>The highest level that has paid. Who sets it calls <see cref="Update"/>.</summary>
    public int ConfirmedLevel { get; set; }

    /// <summary>The level being worked on; once all are reached, the one that was worked on last.</summary>
    public int ActualLevel { get; private set; }

    /// <summary>The level that pays next; while none is due, the one that paid last.</summary>
    public int RewardLevel { get; private set; }

    public int ReqLevelAmount => AmountOf(ActualLevel) - AmountOf(ActualLevel - 1);

    public int ActualProgress => Progress - AmountOf(ActualLevel - 1);

    /// <summary>The lower, the nearer to the end of the level.</summary>
    public double ProgressRatio => (double)ReqLevelAmount / ActualProgress;

    public bool Completed => ConfirmedLevel == TotalLevels;

    public bool ClaimReward => !Completed && (ConfirmedLevel < RewardLevel || ActualProgress >= ReqLevelAmount);

    public IReadOnlyList<TreasureHuntQuestReward> Rewards => GetLevel(RewardLevel)?.Rewards ?? [];

    public void Init(int progress, int confirmedLevel)
    {
        (Progress, ConfirmedLevel) = (progress, confirmedLevel);
        Update();
    }

    public void Update()
    {
        foreach (var level in GetClaimableLevels())
            level.ClaimReward = true;
        ActualLevel = _levels.Find(level => level.ReqAmount > Progress)?.Id ?? ActualLevel;
        // A level that the server has confirmed by itself must not pay again.
        RewardLevel = _levels.Find(level => level is { ClaimReward: true, IsDone: false } && level.Id > ConfirmedLevel)?.Id ?? RewardLevel;
    }

    public List<TreasureHuntQuestLevel> GetClaimableLevels() =>
        [.. _levels.TakeWhile(level => level.ReqAmount <= Progress).Where(level => level.Id > ConfirmedLevel)];

    public TreasureHuntQuestLevel? GetLevel(int id) => id >= 1 && id <= _levels.Count ? _levels[id - 1] : null;

    public bool HasAllLevelsFinished() => Completed || RewardLevel >= _levels[^1].Id;

    private int AmountOf(int levelId) => GetLevel(levelId)?.ReqAmount ?? 0;
}

public sealed class TreasureHuntQuestLevel(TileMapQuestLevelDefinition definition)
{
    public int Id => definition.Id;

    /// <summary>Counted from the quest's beginning.</summary>
    public int ReqAmount => definition.RequiredAmount;

    public int StarsCount => definition.StarsCount;

    public IReadOnlyList<TreasureHuntQuestReward> Rewards => definition.Rewards;

    /// <summary>It was reached before it was confirmed.</summary>
    public bool ClaimReward { get; set; }

    /// <summary>It has paid in this session.</summary>
    public bool IsDone { get; set; }
}
