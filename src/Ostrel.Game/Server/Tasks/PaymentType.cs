namespace Ostrel.Game.Server;

/// <summary>How the player paid, as the tasks tell it.</summary>
public static class PaymentType
{
    public const string Standard = "standard";
    public const string Gem = "gem";
    public const string Subscription = "subscription";
    public const string TilemapBuyable = "tilemap_buyable";

    public static string Of(bool isGemBuy) => isGemBuy ? Gem : Standard;
}
