using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.UI;

namespace Ostrel.Game.Windows;

/// <summary>How a captain who is hired for some voyages, and his bonus, look everywhere.</summary>
public static class CaptainUtil
{
    private const string StorageIcon = "storage-icon";
    private const string PeopleIcon = "people-icon";
    private const int Slate = unchecked((int)0xFF4F4F5D);
    private const int White = -1;
    private const int Gold = 0xFFD200;

    public static Thumbnail GetBonusTexture(string? bonusType, int bonusObjectId) => IconOf(bonusType, bonusObjectId) is { } icon
        ? new Thumbnail(Thumbnail.UIPkg, icon)
        : new Thumbnail(Thumbnail.Material, Material.IconFor(bonusObjectId));

    /// <summary>Two of the icons are plain shapes that want a colour.</summary>
    public static int GetBonusTextureColor(string? bonusType, int bonusObjectId) =>
        IconOf(bonusType, bonusObjectId) is StorageIcon or PeopleIcon ? Slate : White;

    public static string GetBonusLoca(string? bonusType, string amount) => bonusType switch
    {
        CaptainDefinition.SailorsFlat => "-" + amount,
        CaptainDefinition.MaterialProfitPct or CaptainDefinition.XpProfitPct => "+" + "PERCENT".Localized(amount),
        _ => "+" + amount,
    };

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
        CaptainDefinition.MaterialProfitPct or CaptainDefinition.CapacityFlat => StorageIcon,
        CaptainDefinition.CrewFlat => "sailor",
        CaptainDefinition.SailorsFlat => PeopleIcon,
        _ => "xp",
    };
}
