/*
 * Gives the payment names one spelling, since tasks carry them as plain strings.
 */
namespace Ostrel.Game.Server;

/// <summary>How the player paid, as the tasks tell it.</summary>
public static class PaymentType
{
    public const string Standard = "standard";
    public const string Gem = "gem";
    public const string Subscription = "subscription";
    public const string TilemapBuyable = "tilemap_buyable";
    public const string Product = "product";
    public const string Pack = "pack";
    public const string Battlepass = "battlepass";
    public const string CaptainGachaSlot = "captain_gacha_slot";

    /// <summary>
    /// Chooses between two names only: true gives "gem", false "standard". Callers take the others
    /// directly.
    /// </summary>
    public static string Of(bool isGemBuy) => isGemBuy ? Gem : Standard;
}
