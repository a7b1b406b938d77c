/*
 * Gives the ship stories a common city, the ids of the ships they use, and ways to reach the shop,
 * a card or a ship's menu. Rich clears the fleet before adding Teaspoon, so she is the first ship,
 * and a story can still change any amount afterwards.
 */
namespace Ostrel.Tests;

/// <summary>What the stories of the shipyard and the museum share.</summary>
public abstract class ShipStory : Story
{
    protected const int Teaspoon = 1, WetSock = 3, AuntEdna = 8, Umbrella = 9, SundayBest = 10, FatPigeon = 11, Pumpkin = 27, Snowball = 30;
    protected const int Plenty = 900_000;

    /// <summary>A city with one small ship and all that the shipyard may ask for.</summary>
    protected static City Rich(int level = 14, bool newer = true) =>
        new[] { Material.Coin, Material.Wood, Material.Stone, Material.Iron }.Aggregate(
            City.AtLevel(level).WithFeature("new_ship_shop", newer).WithoutShips().WithShip(Teaspoon).WithXp(0).With(Material.Gem, 1000),
            static (city, material) => city.With(material, Plenty));

    protected static ViewOnScreen OpenShop(GamePlayer player, string? tab = null)
    {
        // Goes through the button a player would press, so the main view must be reachable and
        // uncovered.
        player.In(UIView.MainHud).Press("btnShip");
        var shop = player.In(ShipShopID.ShopShips);
        if (tab is not null)
            shop.Press(tab);
        return shop;
    }

    protected static ScreenPart Offer(ViewOnScreen shop, int defId) => shop.Row<ShipDTO>("lstShopShips", ship => ship.DefId == defId);

    /// <summary>
    /// Compares the ship itself, as two ships may share a DefId.
    /// </summary>
    protected static ScreenPart Owned(ViewOnScreen shop, ShipModel ship) => shop.Row<ShipModel>("lstMyShips", shown => shown == ship);

    protected static ViewOnScreen OpenMenu(GamePlayer player, ShipModel ship)
    {
        player.TapOn(player.Ship(ship.ObjectId));
        // The menu needs this second after the tap before its controls are used.
        player.Wait(seconds: 1);
        return player.In(UIView.ShipContextMenu);
    }
}
