namespace Ostrel.Game.Definitions;

/// <summary>Something that a player gets.</summary>
public interface IReward
{
    ObjectType? ObjectType { get; }

    int DefId { get; }

    double Amount { get; }

    /// <summary>What a bonus adds to the amount.</summary>
    int BonusAmount { get; }

    /// <summary>Where it comes from; ships and captains keep it as their source.</summary>
    string? SourceType { get; }
}

/// <summary>A reward that its owner changes later.</summary>
public interface IWriteableReward : IReward
{
    new ObjectType? ObjectType { get; set; }

    new int DefId { get; set; }

    new double Amount { get; set; }

    new int BonusAmount { get; set; }

    new string? SourceType { get; set; }
}
