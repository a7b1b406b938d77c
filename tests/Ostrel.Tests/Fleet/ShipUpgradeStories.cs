/*
 * Plays the upgrade of a ship from her menu in the harbour, for materials and for gems, in the
 * newer and the older window. The stories open the menu, press upgrade, pay, and compare the
 * ship's level, the stock and the window's state. Some change the stock or the ship behind the
 * open window to see how the display keeps up.
 */
namespace Ostrel.Tests;

public sealed class ShipUpgradeStories : ShipStory
{
    /// <summary>
    /// With no wood the level cannot be paid in materials. The gems then pay for the whole level
    /// and not just for the missing wood, so the coins stay at Plenty.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WithoutTheGoodsALevelIsBoughtForGems(bool newer)
    {
        using var player = Play(Rich(level: 5, newer).With(Material.Wood, 0));
        var ship = OwnShips[0];
        var menu = OpenMenu(player, ship);
        player.Picture("menu");
        Assert.True(menu.Sees("tooltipPermaSail") && !menu.Sees("btnDepot"));
        menu.Press("btnUpgrade");
        var window = player.In(ShipShopID.ShipUpgradeMenu);
        // The price is read before paying, since it belongs to the level that the ship is about to
        // reach.
        var gems = ShipActions.UpgradePrice(ship)!.GemPrice;
        Assert.False(window.Sees("btnBuy") || ShipActions.UpgradeForMaterials(ship));

        window.Press("btnGemBuy");
        Assert.Equal(player.Says("GEMS_FOR_GOODS", gems), player.In(GameContext.PlayerModel.GemPaymentConfirmID).TextOf("lblText"));
        player.PayGems(FxKey.BoatUpgrade);
        player.Wait(seconds: 4);

        Assert.Equal((2, 1000.0 - gems, Plenty), (ship.Level, player.Amount(Material.Gem), player.Amount(Material.Coin)));
        Assert.Equal(("CONFIRMATION", UIText.Of(ship.Capacity)), (window.State, window.TextOf("lblCapacity")));

        // A click too many on "All right" meets no button that pays.
        var place = window.Control("btnOk").Near(0.9, 0.5).Place;
        // Both taps hit the place where the confirming button was, after the window has gone back
        // to its price. Neither may open another gem question.
        for (var click = 0; click < 2; click++)
        {
            player.TapOn(player.At(place.X, place.Y));
            player.Wait(seconds: 1);
        }
        Assert.Equal(("MATERIAL_NEEDED", false), (window.State, player.Sees(GameContext.PlayerModel.GemPaymentConfirmID)));
    }

    /// <summary>
    /// Two hundred changes of stock before a frame must be gathered into one refresh. The bar's
    /// moves are counted over two frames, and more than two would mean that each change started its
    /// own pulse.
    /// </summary>
    [Fact]
    public void ThePreviewPulsesOnceHoweverOftenTheStockChanges()
    {
        using var player = Play(Rich());
        OpenMenu(player, OwnShips[0]).Press("btnUpgrade");
        var window = player.In(UIView.ShipUpgradeMenu2);
        for (var i = 0; i < 200; i++)
            GameContext.MaterialModel.AddMaterialPlayer(Material.Coin, 1);
        var (bar, moves) = (window.Control("pbarCapacityAfterAnimation").As<ProgressBar>(), 0);
        bar.OnValueChanged.Add(() => moves++);

        player.Frame();
        player.Frame();

        Assert.InRange(moves, 1, 2);
    }

    /// <summary>
    /// Starts at level 2 so that the purchase uses up what is left to upgrade. The window lists
    /// coins, a material and gems before; afterwards just the gems remain.
    /// </summary>
    [Fact]
    public void TheOlderWindowCountsTheStockDownAndEndsWithGemsAlone()
    {
        using var player = Play(Rich(newer: false).WithoutShips().WithShip(Teaspoon, level: 2));
        OpenMenu(player, OwnShips[0]).Press("btnUpgrade");
        var window = player.In(UIView.ShipUpgradeMenu);
        var stock = window.Control("grpShipMaterials");
        Assert.Equal(["900 000", "900 000", "1 000"], stock.Texts);

        window.Press("btnBuy");

        Assert.Equal(["1 000"], stock.Texts);
    }

    /// <summary>
    /// A player at level 41 can gain no more experience, so the upgrade's experience is paid out as
    /// coins, one for one: the stock ends at Plenty minus the coin price plus Xp.
    /// </summary>
    [Fact]
    public void AtTheLastLevelAnUpgradePromisesAndPaysCoinsForExperience()
    {
        using var player = Play(Rich(level: 41).WithoutShips().WithShip(Teaspoon));
        OpenMenu(player, OwnShips[0]).Press("btnUpgrade");
        var window = player.In(UIView.ShipUpgradeMenu2);
        var price = ShipActions.UpgradePrice(OwnShips[0])!;
        Assert.Equal("+" + UIText.Of(price.Xp), window.TextOf("lblXp"));
        Assert.Contains(player.Says("MAT_COIN"), window.Texts);
        player.Picture("last-level-upgrade");

        window.Press("btnBuy");
        player.Wait(seconds: 1);

        Assert.Equal(("CONFIRMATION", "+" + UIText.Of(price.Xp)), (window.State, window.TextOf("lblXp")));
        Assert.Equal(Plenty - price.MaterialPrice.Single(static item => item.DefId == Material.Coin).Amount + price.Xp, player.Amount(Material.Coin));
    }

    [Fact]
    public void LevelsThatTakeEffectUnderTheMenuAppearOneByOne()
    {
        using var player = Play(Rich());
        var ship = OwnShips[0];
        var menu = OpenMenu(player, ship);

        GameContext.VesselsModel.UpgradeShipToLevel(ship.ObjectId, 3, ShipLevelDefinition.Both);

        // The ship jumps to level 3 at once, but the menu still shows level 1 and moves up one
        // level in each 0.6 seconds. The second 3 checks that it stops there.
        foreach (var level in new[] { 1, 2, 3, 3 })
        {
            Assert.Equal(UIText.Of(ship.GetCapacity(level)), menu.TextOf("lblCapacity"));
            player.Wait(seconds: 0.6);
        }
    }
}
