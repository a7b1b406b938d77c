namespace Ostrel.Game.Platform;

/// <summary>One kind of thing that the store sells. Its letter and a definition's id name a product: "P3", or with a price "S12P3".</summary>
/// <param name="Window">Tells the player how a purchase has ended.</param>
public sealed record ProductKind(string Prefix, ObjectType ObjectType, string PaymentType, UIView Window)
{
    public static readonly ProductKind SpecialPack = new("A", ObjectType.SpecialPack, Server.PaymentType.Pack, UIView.SpecialPackPaymentConfirmation);
    public static readonly ProductKind Gems = new("P", ObjectType.Product, Server.PaymentType.Product, UIView.PaymentConfirmation);
    public static readonly ProductKind Battlepass = new("B", ObjectType.Battlepass, Server.PaymentType.Battlepass, UIView.BattlepassPaymentConfirmation);
    public static readonly ProductKind NewSpecialPack = SpecialPack with { Prefix = "C", ObjectType = ObjectType.SpecialPackNew };
    public static readonly ProductKind Subscription = new("S", ObjectType.Subscription, Server.PaymentType.Subscription, UIView.SubscriptionPaymentConfirmation);

    public static readonly ProductKind TileMapBuyable =
        new("T", ObjectType.TilemapShopBuyable, Server.PaymentType.TilemapBuyable, UIView.TreasureHuntPaymentConfirmation);

    public static readonly ProductKind CaptainGachaSlot =
        new("G", ObjectType.CaptainNewGachaSlot, Server.PaymentType.CaptainGachaSlot, UIView.CaptainGachaPaymentConfirmation);

    public static readonly IReadOnlyList<ProductKind> All = [SpecialPack, Gems, Battlepass, NewSpecialPack, Subscription, TileMapBuyable, CaptainGachaSlot];
}

/// <summary>The game's own name of something that the store sells.</summary>
/// <param name="PriceDefId">Only a subscription has several prices.</param>
public sealed record ProductId(ProductKind Kind, int DefId, int PriceDefId = 0)
{
    private const char SubscriptionPricePrefix = 'P';

    /// <summary>Null when the letter is of no kind.</summary>
    public static ProductId? Parse(string text)
    {
        if (ProductKind.All.FirstOrDefault(kind => text.StartsWith(kind.Prefix, StringComparison.Ordinal)) is not { } kind)
            return null;
        var ids = text[1..].Split(SubscriptionPricePrefix);
        return new ProductId(kind, NumberText.ParseInt(ids[0]), NumberText.ParseInt(ids.ElementAtOrDefault(1)));
    }

    /// <summary>Its record; null when the game has none.</summary>
    public IPurchaseable? Find()
    {
        var record = GameContext.Definitions.GetData(Kind.ObjectType) is { } records && records.TryGetValue(DefId, out var found) ? found : null;
        return record is SubscriptionDefinition subscription ? subscription.GetPriceDef(PriceDefId) : record as IPurchaseable;
    }

    public override string ToString() =>
        Kind == ProductKind.Subscription ? $"{Kind.Prefix}{DefId}{SubscriptionPricePrefix}{PriceDefId}" : $"{Kind.Prefix}{DefId}";
}

/// <summary>What the window after a purchase shows. That window books the goods.</summary>
public sealed record PaymentOutcome(ProductId Product, bool Success);
