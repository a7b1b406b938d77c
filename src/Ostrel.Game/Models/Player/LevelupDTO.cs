namespace Ostrel.Game.Models;

/// <summary>A level that was reached, and what it brings.</summary>
public sealed class LevelupDTO
{
    public int CurrentLevel { get; init; }

    public IReadOnlyList<LevelupRewardDTO> Rewards { get; init; } = [];
}

/// <param name="Name">In the player's language; empty for sailors.</param>
public sealed record LevelupRewardDTO(ObjectType? TypeId, int DefId, double Amount, string? Name, string? Texture) : IReward
{
    /// <summary>A level brings neither experience nor captains.</summary>
    public bool IsGranted => TypeId == ObjectType.Material || TypeId == ObjectType.Sailor || TypeId == ObjectType.Ship;

    ObjectType? IReward.ObjectType => TypeId;

    int IReward.BonusAmount => 0;

    string? IReward.SourceType => null;
}
