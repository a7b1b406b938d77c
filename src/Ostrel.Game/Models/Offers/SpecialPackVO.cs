namespace Ostrel.Game.Models;

/// <summary>A pack of the older kind: the same for everybody, and meant for players who pay in a certain way.</summary>
public sealed class SpecialPackVO(SpecialPackDefinition definition, int loginTime) : BaseSpecialPackVO(definition, loginTime)
{
    /// <summary>For a bound that sets no condition.</summary>
    public const int Any = -1;

    public new SpecialPackDefinition Definition { get; } = definition;

    public override string? Picture => Definition.Picture;

    public override string? InappId => Definition.InappId;

    public override IReadOnlyList<ProductPriceDefinition>? Prices => Definition.Prices;

    public override RewardDefinition? RewardGems =>
        Definition.Rewards.FirstOrDefault(static reward => reward.ObjectType == ObjectType.Material && reward.ObjectDefId == Material.Gem);

    /// <summary>Its ship is the same at every level.</summary>
    public override int PlayerLevel
    {
        get => 0;
        set { }
    }

    public override RewardDefinition? GetRewardShip() => Definition.Rewards.FirstOrDefault(static reward => reward.ObjectType == ObjectType.Ship);

    /// <summary>A bound of 0 means those who have never paid.</summary>
    public bool PaymentOk(double paymentMax, double paymentAvg) =>
        (Definition.PaymentMax == Any || (paymentMax == 0 ? Definition.PaymentMax == 0 : Definition.PaymentMax != 0 && paymentMax <= Definition.PaymentMax))
        && (Definition.PaymentAvgMin == Any || paymentAvg >= Definition.PaymentAvgMin)
        && (Definition.PaymentAvgMax == Any || (paymentAvg == 0 && Definition.PaymentAvgMax == 0) || paymentAvg < Definition.PaymentAvgMax);
}
