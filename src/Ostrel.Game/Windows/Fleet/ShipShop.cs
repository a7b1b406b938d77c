namespace Ostrel.Game.Windows;

/// <summary>The tabs and pages of the ship shop, by the names of their states.</summary>
public static class ShopShipsState
{
    public const string MyShips = "MY_SHIPS";
    public const string MyShipDetail = "MY_SHIP_DETAIL";
    public const string Ships = "default";
    public const string ShipDetail = "SHIP_DETAIL";
    public const string EventShips = "EVENT_SHIPS";
    public const string EventShipDetail = "EVENT_SHIP_DETAIL";
    public const string NewShips = "NEW_SHIPS";
}

/// <summary>How the ship shop opens. The window writes the player's later choices into it.</summary>
public sealed class ShopShipsConfig
{
    public string State { get; set; } = ShopShipsState.Ships;

    /// <summary>Of his own ships the player sees only those that take so many berths; 0 for all.</summary>
    public int SlotUsage { get; set; }

    /// <summary>The ship for sale that the player is led to; 0 for none.</summary>
    public int OfferDefId { get; init; }
}

public static class ShipShop
{
    public static void Open(string state = ShopShipsState.Ships, int slotUsage = 0) =>
        GameContext.UI.Show(ShipShopID.ShopShips, UILayerType.Window, new ShopShipsConfig { State = state, SlotUsage = slotUsage });

    /// <summary>On the page of a ship that is for sale.</summary>
    public static void OpenAt(int shipDefId) => GameContext.UI.Show(ShipShopID.ShopShips, UILayerType.Window, new ShopShipsConfig { OfferDefId = shipDefId });

    /// <summary>For a free berth: on the page of the player's own ships if some wait in the depot.</summary>
    public static void OpenForFreeBerth() =>
        Open(GameContext.VesselsModel.GetInActiveShipsCount() < 1 ? ShopShipsState.Ships : ShopShipsState.MyShips);

    /// <summary>Where the lent ship leads, and everything else that only members have.</summary>
    public static void OpenSubscription() => GameContext.UI.Show(UIView.Subscription2, UILayerType.Window, null);
}
