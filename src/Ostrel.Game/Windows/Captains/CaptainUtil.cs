/*
 * Turns a captain's bonus and rarity into icons, signed texts, colours and view states. It holds
 * no state of its own; only the colour is looked up in the game's definitions. Unknown bonus types
 * and rarities fall through to a default instead of failing.
 */
namespace Ostrel.Game.Windows;

/// <summary>How a captain who is hired for some voyages, and his bonus, look everywhere.</summary>
public static class CaptainUtil
{
    private const int Gold = 0xFFD200;

    /// <summary>
    /// IconOf decides first; when it gives null, the icon of the material with the id bonusObjectId
    /// is taken instead.
    /// </summary>
    public static Thumbnail GetBonusTexture(string? bonusType, int bonusObjectId) => IconOf(bonusType, bonusObjectId) is { } icon
        ? new Thumbnail(Thumbnail.UIPkg, icon)
        : new Thumbnail(Thumbnail.Material, Material.IconFor(bonusObjectId));

    /// <summary>
    /// The sign depends on the type: an amount of "5" becomes "-5" for SailorsFlat, a plus and the
    /// localized percent text for the two profit types, and "+5" for the others.
    /// </summary>
    public static string GetBonusLoca(string? bonusType, string amount) => bonusType switch
    {
        CaptainDefinition.SailorsFlat => "-" + amount,
        CaptainDefinition.MaterialProfitPct or CaptainDefinition.XpProfitPct => "+" + "PERCENT".Localized(amount),
        _ => "+" + amount,
    };

    /// <summary>
    /// Rarity 0 is gold without a lookup, and so is a rarity that has no definition.
    /// </summary>
    public static int GetCaptainColor(CaptainDefinition captain) => captain.Rarity == 0
        ? Gold
        : GameContext.Definitions.GetAll<CaptainRarityDefinition>(ObjectType.CaptainRarity)
            .FirstOrDefault(rarity => rarity.Rarity == captain.Rarity)?.Color ?? Gold;

    /// <summary>The state that gives a portrait the ground of his rarity.</summary>
    public static string RarityState(CaptainDefinition captain) => captain.Rarity switch
    {
        CaptainRarityDefinition.Uncommon => "UNCOMMON",
        CaptainRarityDefinition.Rare => "RARE",
        CaptainRarityDefinition.Epic => "EPIC",
        CaptainRarityDefinition.Legendary => "LEGENDARY",
        _ => "COMMON",
    };

    /// <summary>Null for a bonus on one material, which shows that.</summary>
    private static string? IconOf(string? bonusType, int bonusObjectId) => bonusType switch
    {
        CaptainDefinition.MaterialProfitPct when bonusObjectId != 0 => null,
        CaptainDefinition.MaterialProfitPct or CaptainDefinition.CapacityFlat => "storage-icon",
        CaptainDefinition.CrewFlat => "sailor",
        CaptainDefinition.SailorsFlat => "people-icon",
        _ => "xp",
    };
}
