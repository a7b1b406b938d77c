/*
 * Keeps what the player has done with one decoration slot, on top of its fixed definition.
 * DecorationsModel fills it from the save and writes it back only while IsTouched holds. The
 * visible state is not kept here: DecorationSlotDataStateCalculator derives it from Renovated,
 * RenovationStartTime and the definition. Changing a value raises no event;
 * DecorationsModel.DispatchChanged does that.
 */
namespace Ostrel.Game.Models;

/// <summary>What the player has made of one decoration slot.</summary>
public sealed class DecorationSlotData(DecorationSlotDefinition definition) : INotification
{
    /// <summary>
    /// Distinct keeps one entry when both looks share an id: 5 and 5 give [5], 5 and 6 give [5, 6].
    /// </summary>
    private readonly List<int> _ownedSkinIds = [.. new[] { definition.NonRenovatedSkinDefId, definition.RenovatedSkinDefId }.Distinct()];

    public DecorationSlotDefinition Definition { get; } = definition;

    /// <summary>The renovation is finished and confirmed.</summary>
    public bool Renovated { get; set; }

    /// <summary>0 while none runs.</summary>
    public int RenovationStartTime { get; private set; }

    public int SelectedSkinId { get; set; } = definition.NonRenovatedSkinDefId;

    /// <summary>The ruin and the plain renovated look are owned from the beginning.</summary>
    public IReadOnlyList<int> OwnedSkinIds => _ownedSkinIds;

    /// <summary>
    /// Set once AddOwnedSkin really adds an id; the two starting looks do not count.
    /// </summary>
    public bool HasOwnSkins { get; private set; }

    /// <summary>Something has happened to it that must be saved.</summary>
    public bool IsTouched => Renovated || RenovationStartTime != 0 || HasOwnSkins;

    public int DefId => Definition.DefId;

    public bool Enabled => Definition.Enabled;

    public int PlayerLevel => Definition.PlayerLevel;

    public int RequiredDecoDefId => Definition.RequiredDecoDefId;

    public int DefaultRenovatedSkinId => Definition.RenovatedSkinDefId;

    public int RenovationDuration => Definition.RenovationDuration;

    public IReadOnlyList<DecorationCost> RenovateCost => Definition.RenovateCost;

    public string? NameLoc => Definition.NameLoc;

    public NotificationType NotifType => NotificationType.Alert;

    public int NotifId => DefId;

    public ObjectType ObjectType => ObjectType.DecorationSlot;

    public bool IsOwnedSkinId(int id) => _ownedSkinIds.Contains(id);

    public DecorationSkinDefinition? GetSkinByDefId(int id) => Definition.GetSkinByDefId(id);

    /// <summary>
    /// Null when the definition has no skin with this id.
    /// </summary>
    public string? GetSkinTextureByDefId(int id, string? city) => GetSkinByDefId(id)?.GetTextureVariantOrDefaultTexture(city);

    public void StartRenovation(int timestamp) => RenovationStartTime = timestamp;

    /// <summary>
    /// A known id changes neither the list nor HasOwnSkins. Loading relies on this: the saved list
    /// also holds the two starting looks, which must not make the slot count as having skins of its
    /// own.
    /// </summary>
    public void AddOwnedSkin(int value)
    {
        if (IsOwnedSkinId(value))
            return;
        _ownedSkinIds.Add(value);
        HasOwnSkins = true;
    }
}
