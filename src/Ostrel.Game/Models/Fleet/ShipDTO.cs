namespace Ostrel.Game.Models;

/// <summary>A ship as the shop offers it at one moment.</summary>
public sealed class ShipDTO
{
    /// <param name="isSubscription">Such a ship has no price, no limit and no level to wait for.</param>
    public ShipDTO(ShipDefinition definition, bool isSubscription = false)
    {
        (Definition, IsSubscription) = (definition, isSubscription);
        UpdateFromDefinition();
    }

    public ShipDefinition Definition { get; }

    public bool IsSubscription { get; }

    public int DefId => Definition.DefId;

    public ObjectType TypeId => Definition.ObjectType;

    public string Name => GameContext.Localization.GetValue(Definition.NameLoc ?? "");

    public string TextureShop => Definition.TextureShop;

    public int StartLevel => Definition.StartLevel;

    public int SlotUsage => Definition.SlotUsage;

    public int PlayerLevel => Definition.PlayerLevel;

    /// <summary>The player's level at which its figures are worked out; a bought ship keeps it.</summary>
    public int FidLevel { get; private set; }

    /// <summary>The crew when it is bought.</summary>
    public int Tax { get; private set; }

    public int TaxMax { get; private set; }

    public int Capacity { get; private set; }

    public int CapacityMax { get; private set; }

    public int TotalLevels { get; private set; }

    public double Xp { get; private set; }

    public IReadOnlyList<PriceData> MaterialPrice { get; private set; } = [];

    public int GemPrice { get; private set; }

    public int MaxCount { get; private set; }

    /// <inheritdoc cref="DTOUtil.GetBoughtShipCount"/>
    public int CurrentCount { get; private set; }

    public bool MaximumCountBuild { get; private set; }

    public bool PlayerLevelNeed { get; private set; }

    /// <summary>Brings it up to the player's present state.</summary>
    public void UpdateFromDefinition()
    {
        var (level, player) = (GameContext.PlayerModel.Level, GameContext.PlayerFigures);
        FidLevel = Definition.EventId < 1 ? level : GameContext.EventsModel.PlayerStartLevel;

        // The lent ship stays as it comes.
        var lastLevel = IsSubscription ? StartLevel : Definition.TotalLevels;
        Tax = Definition.GetSailors(StartLevel, FidLevel, player);
        TaxMax = Definition.GetSailors(lastLevel, FidLevel, player);
        Capacity = Definition.GetCapacity(StartLevel, FidLevel, player);
        CapacityMax = Definition.GetCapacity(lastLevel, FidLevel, player);
        if (IsSubscription)
            return;
        var price = Definition.GetPrice(StartLevel, ShipLevelDefinition.Both, FidLevel, player) ?? new PriceDefinition();
        (Xp, GemPrice, MaterialPrice) = (price.Xp, price.GemPrice, price.MaterialPrice);
        (TotalLevels, MaxCount, CurrentCount) = (Definition.TotalLevels, Definition.MaxCount, DTOUtil.GetBoughtShipCount(DefId));
        MaximumCountBuild = CurrentCount >= MaxCount;
        PlayerLevelNeed = level < PlayerLevel;
    }

    public override string ToString() => $"Ship Def {DefId}";
}
