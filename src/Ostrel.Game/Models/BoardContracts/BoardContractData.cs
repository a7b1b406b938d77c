namespace Ostrel.Game.Models;

/// <summary>What is pinned up in one slot of the board.</summary>
public sealed class BoardContractData
{
    /// <summary>From 1.</summary>
    public int SlotId { get; init; }

    public BoardContractType Type { get; init; }

    public int Difficulty { get; init; }

    public int GeneratedAt { get; init; }

    /// <summary>Seconds.</summary>
    public int Duration { get; init; }

    public int BoardContractorId { get; init; }

    public string? ContractorLoc { get; init; }

    public string? ContractorPicture { get; init; }

    public BoardContractorPicture ContractorPictureBig { get; init; } = BoardContractFactory.BoardContractDefaultDataImage;

    public IReadOnlyList<BoardContractRequirement> Requirements { get; init; } = [];

    /// <summary>Materials first.</summary>
    public IReadOnlyList<IReward> Rewards { get => GameContext.PlayerModel.Earns(field); init; } = [];

    public int PrestigePoints { get; init; }

    public int SpeedUpGemCost { get; init; }

    public bool IsNew { get; init; }

    public bool IsSelected { get; set; }

    /// <summary>It is handed in, and stays until the server sends the next.</summary>
    public bool IsClaimed { get; set; }

    /// <summary>A skip or a speed-up waits for its answer.</summary>
    public bool SpeedUpSent { get; set; }

    /// <summary>0 for a contract that has all the time in the world.</summary>
    public int EndTime => Type == BoardContractType.TimeLimited ? GeneratedAt + Duration : 0;

    public bool WantsGoods => Type is BoardContractType.Standard or BoardContractType.TimeLimited or BoardContractType.Guide;

    public int GetCooldownEndTime() => GeneratedAt + Duration;

    /// <summary>Whether there is still a wait to end.</summary>
    public bool CanSpeedUp(int now) => Type == BoardContractType.Cooldown && !SpeedUpSent && now < GetCooldownEndTime();

    public bool GetIsCompleted() => Requirements.Count > 0 && GetCompletedRequirementsCount() == Requirements.Count;

    public int GetCompletedRequirementsCount() => Requirements.Count(static requirement => requirement.IsCompleted);

    /// <summary>Contracts have no id, and the server may send one a second time.</summary>
    public bool IsSameAs(BoardContractData other) =>
        (SlotId, Type, GeneratedAt, BoardContractorId) == (other.SlotId, other.Type, other.GeneratedAt, other.BoardContractorId)
        && Requirements.Select(static wanted => wanted.Resource).SequenceEqual(other.Requirements.Select(static wanted => wanted.Resource));
}
