namespace Ostrel.Game.Models;

/// <summary>One ship, of the fleet or a visitor that an offer brings: what it is, and what it can do at its levels.</summary>
public sealed partial class ShipModel(ShipDefinition definition, int objectId, int capacityLevel, int sailorsLevel, string? sourceType)
    : ContextEventDispatcher, INotification, IInteractable, IDisposable
{
    public const int NoneFocus = 0;
    public const int Focus = 1;

    /// <summary>What kind of ship she is. Only the lent one becomes another.</summary>
    public ShipDefinition Definition { get; private set; } = definition;

    public int ObjectId { get; set; } = objectId;

    public string? SourceType { get; } = sourceType;

    /// <summary>The offer that the ship visits with; 0 for ships of the fleet.</summary>
    public int OfferId { get; set; }

    public int OfferCreated { get; set; }

    /// <summary>When it last left the depot.</summary>
    public int ActivatedTimestamp { get; set; }

    /// <summary>The player's level as the ship's formulas take it.</summary>
    public int FidLevel { get; set; }

    /// <summary>Of a ship that a merchant offers, in hundredths.</summary>
    public int Discount { get; set; }

    public CaptainModel? Captain { get; set; }

    public CaptainNewModel? CaptainNew { get; set; }

    public int FocusType { get; set; } = NoneFocus;

    public int SailorsLevel { get; private set; } = sailorsLevel;

    public int CapacityLevel { get; private set; } = capacityLevel;

    /// <summary>The level that is paid for; it takes effect once the ship has no cargo.</summary>
    public int SailorsUpgradeLevel { get; private set; } = sailorsLevel;

    /// <inheritdoc cref="SailorsUpgradeLevel"/>
    public int CapacityUpgradeLevel { get; private set; } = capacityLevel;

    public int Level => Definition.TokenUpgrade ? SailorsLevel + CapacityLevel - 1 : SailorsLevel;

    public int UpgradeLevel => Definition.TokenUpgrade ? SailorsUpgradeLevel + CapacityUpgradeLevel - 1 : SailorsUpgradeLevel;

    public int TotalLevels => Definition.TotalLevels;

    /// <summary>Levels that can still be bought. A lent ship would lose them with the next start, so it has none.</summary>
    public int LevelsLeft => IsSubscription ? 0 : TotalLevels - UpgradeLevel;

    /// <summary>The level that the hold would reach if every upgrade left went into it.</summary>
    public int CapacityMaxLevel => CapacityUpgradeLevel + LevelsLeft;

    /// <summary>The level that the crew would reach if every upgrade left went into it.</summary>
    public int SailorsMaxLevel => SailorsUpgradeLevel + LevelsLeft;

    public int Sailors => GetSailors(SailorsLevel);

    /// <summary>Her sailors, and those for whom her captain counts.</summary>
    public int Crew => Sailors + (Captain?.CrewFlat ?? CaptainNew?.CrewFlat ?? 0);

    public int Capacity => GetCapacity(CapacityLevel);

    public bool IsOffer => OfferId != 0;

    public bool IsSubscription => SourceType == Definitions.SourceType.Subscription;

    public bool IsFocusedIn => FocusType == Focus;

    public int DefId => Definition.DefId;

    public string? NameLoc => Definition.NameLoc;

    public string? ModelName => Definition.Texture;

    public string? ModelNameMap => Definition.ModelNameMap;

    public string? Texture => Definition.Texture;

    public string TextureShop => Definition.TextureShop;

    public GVector3D MaxBounds => Definition.MaxBounds;

    public int SlotUsage => Definition.SlotUsage;

    public IReadOnlyList<ParticleData>? Particles => Definition.Particles;

    public IReadOnlyList<ModelAnimationDefinition>? Animations => Definition.Animations;

    public double Mass => Definition.Mass;

    public string? Propulsion => Definition.Propulsion;

    public ObjectType ObjectType => ObjectType.Ship;

    public NotificationType NotifType => NotificationType.Info;

    public int NotifId => ObjectId;

    private static IPlayerFigures Player => GameContext.PlayerFigures;

    public int GetSailors(int sailorsLevel = 1) => Definition.GetSailors(sailorsLevel, FidLevel, Player);

    public int GetCapacity(int capacityLevel = 1) => Definition.GetCapacity(capacityLevel, FidLevel, Player);

    /// <summary>The crew of the best that she can still become.</summary>
    public int GetMaxSailors() => GetSailors(SailorsMaxLevel);

    /// <inheritdoc cref="GetMaxSailors"/>
    public int GetMaxCapacity() => GetCapacity(CapacityMaxLevel);

    /// <inheritdoc cref="ShipDefinition.GetPrice"/>
    public PriceDefinition? GetPrice(int level, string type) => Definition.GetPrice(level, type, FidLevel, Player)?.Reduced(Discount);

    public double GetMuseumXp() => Definition.GetMuseumXp(FidLevel, Player);

    /// <param name="type">One of the kinds of <see cref="ShipLevelDefinition"/>.</param>
    public void SetLevel(int shipLevel, string? type, bool dispatch = false)
    {
        if (RaisesSailors(type))
            SailorsLevel = shipLevel;
        if (RaisesCapacity(type))
            CapacityLevel = shipLevel;
        if (dispatch)
            Announce(ShipModelEvent.LevelChanged);
    }

    /// <inheritdoc cref="SetLevel"/>
    public void SetUpgradeLevel(int value, string? type, bool dispatch = false)
    {
        if (RaisesSailors(type))
            SailorsUpgradeLevel = value;
        if (RaisesCapacity(type))
            CapacityUpgradeLevel = value;
        if (dispatch)
            Announce(ShipModelEvent.UpgradeLevelChanged);
    }

    /// <summary>The lent ship grows with the player: she becomes another kind, and is still the ship that he has chosen and manned.</summary>
    public void Become(ShipDefinition kind, int playerLevel)
    {
        (Definition, FidLevel) = (kind, playerLevel);
        SetUpgradeLevel(kind.StartLevel, ShipLevelDefinition.Both, dispatch: true);
        SetLevel(kind.StartLevel, ShipLevelDefinition.Both, dispatch: true);
    }

    /// <summary>Visitors and the lent ship have berths of their own.</summary>
    public string GetDockType() => SourceType switch
    {
        Definitions.SourceType.ItemsOffer or Definitions.SourceType.MerchantOffer or Definitions.SourceType.VintageOffer when IsOffer => SourceType,
        Definitions.SourceType.Subscription when !IsOffer => SourceType,
        _ => ShipDock.Regular,
    };

    public void DispatchSelected() => Announce(ShipModelEvent.Selected);

    public void Dispose() => Cleanup();

    private static bool RaisesSailors(string? type) => type is ShipLevelDefinition.Both or ShipLevelDefinition.SailorsKind;

    private static bool RaisesCapacity(string? type) => type is ShipLevelDefinition.Both or ShipLevelDefinition.CapacityKind;

    private void Announce(EventType<ShipModelEvent> type) => DispatchEvent(new ShipModelEvent(type));
}
