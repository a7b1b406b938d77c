namespace Ostrel.Game.Models;

/// <summary>One achievement of the player. The server may have counted him further than he has collected.</summary>
public sealed class AchievementModel(AchievementDefinition definition) : INotification
{
    /// <summary>By level.</summary>
    private readonly Dictionary<int, double> _progressList = new() { [1] = 0 };

    public AchievementDefinition Definition { get; } = definition;

    public int DefId => Definition.DefId;

    /// <summary>The level whose reward comes next, from 1.</summary>
    public int Level { get; private set; } = 1;

    /// <summary>The level that the server counts on.</summary>
    public int ReachedLevel { get; set; } = 1;

    /// <summary>Every reward is collected.</summary>
    public bool IsDone { get; set; }

    /// <summary>Read for <see cref="Level"/>, but set for <see cref="ReachedLevel"/>, as the server tells it.</summary>
    public double Progress
    {
        get => _progressList.GetValueOrDefault(Level);
        set => _progressList[ReachedLevel] = value;
    }

    public bool IsHidden => Definition.Hide;

    public string? NameLoc => Definition.NameLoc;

    public string? DescLoc => Definition.DescLoc;

    public int TotalStars => AchievementDefinition.TotalStars;

    public int TotalLevels => Definition.TotalLevels;

    public string? Rank => Current.Rank;

    public int StarsCount => Current.StarsCount;

    public IReadOnlyList<RewardDefinition> Rewards => Current.Rewards;

    public NotificationType NotifType => NotificationType.Info;

    public int NotifId => DefId;

    public ObjectType ObjectType => Definition.ObjectType;

    private AchievementLevelDefinition Current => Definition.Levels[Level - 1];

    public void Init(int reachedLevel, double progress, bool done, int confirmedLevel)
    {
        IsDone = done;
        Level = Math.Clamp(confirmedLevel, 0, TotalLevels - 1) + 1;
        ReachedLevel = reachedLevel;
        Progress = progress;
    }

    public int GetGoalProgress(int playerLevel) => Current.GetAmount(playerLevel, GameContext.PlayerFigures);

    public double GetProgressRatio(int playerLevel) => Progress / GetGoalProgress(playerLevel);

    public bool IsCollectable(int playerLevel) => !IsDone && (Level < ReachedLevel || Progress >= GetGoalProgress(playerLevel));

    /// <summary>What was counted beyond the goal of the level before is carried over.</summary>
    public int SetLevel(int value, int playerLevel)
    {
        Level = value;
        ReachedLevel = Math.Max(ReachedLevel, value);
        _progressList[value] = Definition.Levels.ElementAtOrDefault(value - 2) is { } before && _progressList.TryGetValue(value - 1, out var counted)
            ? Math.Max(0, counted - before.GetAmount(playerLevel, GameContext.PlayerFigures))
            : 0;
        return Level;
    }
}
