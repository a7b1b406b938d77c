namespace Ostrel.Game.Windows;

/// <summary>A reward as a list shows it while a video's bonus is counted on.</summary>
public sealed class AnimatedReward(ObjectType? objectType, int defId, double originalAmount) : IReward
{
    public ObjectType? ObjectType { get; } = objectType;

    public int DefId { get; } = defId;

    /// <summary>With its fraction.</summary>
    public double Amount => originalAmount * TweenedProperty;

    public int BonusAmount { get; set; }

    public string? SourceType => null;

    /// <summary>The factor that the count has reached.</summary>
    public double TweenedProperty { get; set; } = 1;

    public static AnimatedReward CreateFrom(IReward reward) => new(reward.ObjectType, reward.DefId, reward.Amount);

    public static List<AnimatedReward> CreateAnimatedItemsList(IEnumerable<IReward> values) => [.. values.Select(CreateFrom)];
}
