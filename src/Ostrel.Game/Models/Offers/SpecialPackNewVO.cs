/*
 * Joins a pack's definition with a price group set later. Picture, store id, prices and gems come
 * from the group and are null until SetPrice gives one, while the ship comes from the definition's
 * rewards.
 */
namespace Ostrel.Game.Models;

/// <summary>A ship for the player's level, with the gems and at the price of the group that the server has chosen for him.</summary>
public sealed class SpecialPackNewVO(SpecialPackNewDefinition definition, int loginTime) : BaseSpecialPackVO(definition, loginTime)
{
    private SpecialPackPriceGroupDefinition? _priceDef;

    public string? PackType { get; } = definition.PackType;

    public bool ShowAs3D { get; } = definition.ShowAs3D;

    public bool HasPrice => _priceDef is not null;

    /// <summary>
    /// 0 means that no group is set.
    /// </summary>
    public int PriceId => _priceDef?.DefId ?? 0;

    public override string? Picture => _priceDef?.Picture;

    public override string? InappId => _priceDef?.InappId;

    public override IReadOnlyList<ProductPriceDefinition>? Prices => _priceDef?.Prices;

    public override RewardDefinition? RewardGems => _priceDef?.RewardGems;

    public override int PlayerLevel { get; set; }

    public void SetPrice(SpecialPackPriceGroupDefinition? priceDef) => _priceDef = priceDef;

    public void SetEndlessMaxLevel() => MaxLevel = BaseSpecialPackDefinition.NoUpperLevel;

    /// <summary>
    /// Goes by the stored PlayerLevel, not the player's present one, so that must be set first.
    /// Null if no ship fits it.
    /// </summary>
    public override RewardDefinition? GetRewardShip() =>
        Definition.Rewards.FirstOrDefault(reward => reward.ObjectType == ObjectType.Ship && reward.IsForLevel(PlayerLevel));
}
