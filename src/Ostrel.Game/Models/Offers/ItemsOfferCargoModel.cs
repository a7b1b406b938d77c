/*
 * Shows one ItemsOfferData as a chest next to its ship and adds only what follows from it, such as
 * its end, whether the next purchase is free and whether it is sold out. Purchases and draws go
 * through to the data, so they are saved with it.
 */
namespace Ostrel.Game.Models;

/// <summary>The chest that floats beside a visiting ship while it is for sale.</summary>
public sealed class ItemsOfferCargoModel : CargoModel
{
    private readonly ItemsOfferData _itemOffer;

    public ItemsOfferCargoModel(ShipModel ship, ItemsOfferData itemOffer)
        : base(ship)
    {
        // The base constructor runs while this field is still null, so whatever reads it, such as
        // ModelName, must wait until here.
        _itemOffer = itemOffer;
        UpdatePosition();
    }

    public override ObjectType ObjectType => ObjectType.ItemsOfferCargo;

    public override string ModelName => _itemOffer.ChestModel ?? "";

    public override GVector3D MaxBounds => new(30, 60, 40);

    public int DefId => _itemOffer.DefId;

    public int PlayerLevel => _itemOffer.PlayerLevel;

    public int GemPrice => _itemOffer.GemPrice;

    public string? NameLoc => _itemOffer.NameLoc;

    public string? SpoilerLoc => _itemOffer.SpoilerLoc;

    public string? Chest => _itemOffer.Chest;

    public int EndTime => _itemOffer.Created + _itemOffer.Duration;

    /// <summary>
    /// With a FreeCount of 1 the first chest is free, and the second is not.
    /// </summary>
    public bool IsForFree => BoughtCount < _itemOffer.FreeCount;

    public bool Depleted => BoughtCount >= _itemOffer.MaxCount;

    public int BoughtCount
    {
        get => _itemOffer.BoughtCount;
        set => _itemOffer.BoughtCount = value;
    }

    protected override double DistanceFromShip => 130;

    /// <summary>
    /// XP rewards are sized by the level that the offer was made for, and by 0 if that level has no
    /// definition.
    /// </summary>
    public List<ItemsOfferRewardData> GenerateRewards() => _itemOffer.GenerateRewards(
        PlayerLevel, GameContext.Definitions.GetDefinition<LevelupDefinition>(ObjectType.LevelUp, PlayerLevel)?.Xp ?? 0);

    public List<ItemsOfferRewardDefinition> GeneratePossibleRewards() => _itemOffer.GetPossibleRewards(PlayerLevel);

    /// <inheritdoc cref="ItemsOfferData.ChanceOf"/>
    public double ChanceOf(ItemsOfferRewardDefinition reward) => _itemOffer.ChanceOf(reward, PlayerLevel);
}
