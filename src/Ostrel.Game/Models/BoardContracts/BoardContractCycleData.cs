namespace Ostrel.Game.Models;

/// <summary>
/// One round of renown. A timed one gives one chest, at its end or at its top; a prestige cycle gives its top chest again and
/// again, with a pause after each.
/// </summary>
public sealed class BoardContractCycleData(BoardContractCycleDefinition definition) : INotification
{
    public BoardContractCycleDefinition Definition => definition;

    public int CycleId => definition.DefId;

    public bool ConfirmedChest { get; set; }

    /// <summary>When the last chest was collected.</summary>
    public int ConfirmedTime { get; set; }

    public int PrestigePoints { get; set; }

    /// <summary>What the server has put into the chest that is ready.</summary>
    public IReadOnlyList<IReward> Rewards { get => GameContext.PlayerModel.Earns(field); set; } = [];

    /// <summary>The best that the points reach.</summary>
    public BoardContractCycleChestDefinition? CurrentChest { get; set; }

    /// <summary>The one to reach next, or the top one.</summary>
    public BoardContractCycleChestDefinition? NextChest { get; set; }

    public int StartTime => definition.StartTime;

    /// <summary>0 for none.</summary>
    public int EndTime => definition.EndTime;

    public int NextPrestigeCycleCooldown => definition.NextPrestigeCycleCooldown;

    public int CooldownEndTime => ConfirmedTime + NextPrestigeCycleCooldown;

    public bool IsPrestigeType => definition.CycleType == BoardContractCycleType.Prestige;

    /// <summary>A timed cycle whose one chest is collected.</summary>
    public bool IsDone => ConfirmedChest && !IsPrestigeType;

    public bool HasRewards => Rewards.Count > 0;

    public bool MinPointsReached => definition.ChestAt(PrestigePoints) is not null;

    public bool MaxPointsReached => definition.IsTopReached(PrestigePoints);

    public NotificationType NotifType => NotificationType.Alert;

    public int NotifId => CycleId;

    public ObjectType ObjectType => ObjectType.BoardContractCycle;

    private bool HasPaused => IsPrestigeType && ConfirmedChest && ConfirmedTime > 0;

    public static BoardContractCycleData? FindCurrentCycle(int time, IEnumerable<BoardContractCycleData> cycles) =>
        cycles.FirstOrDefault(cycle => cycle.IsReadyForCurrent(time));

    public bool IsValidAtDate(int time) => definition.RunsAt(time);

    public bool IsPastCycle(int time) => definition.IsOverAt(time);

    public bool IsPast(int time) => !IsDone && IsPastCycle(time);

    public bool IsReadyForCollect(int time) =>
        !IsDone && !IsPrestigeTypeInCooldown(time) && ((IsPastCycle(time) && MinPointsReached) || MaxPointsReached);

    public bool IsReadyForCurrent(int time) => !IsDone && IsValidAtDate(time) && !IsReadyForCollect(time);

    public bool IsPrestigeTypeInCooldown(int now) => HasPaused && now < CooldownEndTime;

    public bool IsPrestigeTypeAfterCooldown(int now) => HasPaused && now >= CooldownEndTime;
}

/// <summary>One thing in a chest that is ready.</summary>
public sealed record BoardContractCycleReward(ObjectType? ObjectType, int DefId, double Amount, string? SourceType, int BonusAmount = 0) : IReward;
