namespace Ostrel.Game.UI;

/// <summary>The ship shop has two generations of windows; the server chooses for each player.</summary>
public static class ShipShopID
{
    public static UIView ShopShips => IsNew ? UIView.ShopShips2 : UIView.ShopShips;

    public static UIView ShopShipsOpposite => IsNew ? UIView.ShopShips : UIView.ShopShips2;

    public static UIView ShipUpgradeMenu => IsNew ? UIView.ShipUpgradeMenu2 : UIView.ShipUpgradeMenu;

    private static bool IsNew => GameContext.Features?.IsEnabled(Feature.NewShipShop) == true;
}
