/*
 * Plays the winter ship that is upgraded with socks instead of building materials, from the shop
 * through her own upgrade window to the places where the socks are found. Crew takes red socks and
 * capacity blue ones, while both tracks draw on one count of levels. Most stories set the calendar
 * first, because the festival decides whether the ship is for sale, whether the main view shows
 * her button, and whether the museum may have her.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class TokenShipStories : ShipStory
{
    private const int RedSock = 60, BlueSock = 61, SnowmanRock = 1345, Woodpecker = 261;

    [Fact]
    public void TheWintersShipGrowsOnTwoTracksThatShareItsLevels()
    {
        // Ten red socks are enough for two crew levels but not for a third, while the 200 blue
        // ones last to the end of the capacity track.
        using var player = Play(Rich().OnDay(23).With(RedSock, 10).With(BlueSock, 200));
        var (hud, window) = (player.In(UIView.MainHud), player.In(UIView.ShipTokenUpgradeMenu));
        // Without the ship the window is a preview, and its button leads on to the shop where she
        // is sold.
        hud.Press("btnShipTokenUpgrade");
        player.Picture("token-preview");
        Assert.Equal("MISSING_SHIP", window.State);
        window.Press("btnOk");

        Offer(player.In(ShipShopID.ShopShips), Snowball).Press("btnBuy");
        player.Picture("shop-event");
        player.Escape();
        var (ship, xp) = (OwnShips[^1], player.Xp);
        hud.Press("btnShipTokenUpgrade");
        window.Press("btnUpgradeCrew");
        window.Press("btnUpgradeCrew");
        window.Press("btnUpgradeCapacity");
        player.Wait(seconds: 2);
        player.Picture("token");

        // Two presses for crew and one for capacity give 3 and 2, each counted from 1, and the
        // shared level is 1 + 3 = 4. Experience follows the shared level, 120, 180 and 240,
        // whichever track was pressed.
        Assert.Equal((3, 2, 4, xp + 120 + 180 + 240), (ship.SailorsLevel, ship.CapacityLevel, ship.Level, player.Xp));
        // The first two texts are the socks left: 9 of 10 red and 4 of 200 blue are spent.
        Assert.Equal(("1", "196", "12", "78"), (Text("lblTaxToken"), Text("lblCapacityToken"), Text("lblTax"), Text("lblCapacity")));
        Assert.False(ShipActions.UpgradeForMaterials(ship, ShipLevelDefinition.SailorsKind));
        window.Press("btnUpgradeCrew");
        player.Picture("token-missing");
        Assert.Equal("Snowman Rock", player.In(UIView.BoardContractsRequirementsInfo).TextOf("lblGoTo"));
        player.Escape();

        // Puts each remaining shared level into capacity. The crew stays at 3 and capacity rises
        // from 2 to 13, where no further upgrade is accepted although blue socks may remain.
        for (var level = ship.UpgradeLevel; level < ship.TotalLevels; level++)
            window.Press("btnUpgradeCapacity");
        Assert.Equal(("MAXIMUM_UPGRADE", false), (window.State, ShipActions.UpgradeForMaterials(ship, ShipLevelDefinition.CapacityKind)));
        player.Wait(seconds: 2);
        // Both tracks must come back from the saved game separately, not just their sum.
        player.KillAndStartAgain();
        Assert.Equal((3, 13), OwnShips.Where(static kept => kept.DefId == Snowball).Select(static kept => (kept.SailorsLevel, kept.CapacityLevel)).Single());

        string? Text(string id) => window.TextOf(id);
    }

    /// <summary>
    /// At sea a new level is paid for and brings its 540 experience at once, but the ship's own
    /// CapacityLevel stays at 1 while she is away.
    /// </summary>
    [Fact]
    public void ALevelThatIsBoughtAtSeaBringsTheSameExperience()
    {
        using var player = Play(Rich().OnDay(23).With(BlueSock, 200).WithShip(Snowball));
        var ship = OwnShips.Single(static ship => ship.DefId == Snowball);
        var woodpecker = (UpgradeableModel)player.PlaceOf(ObjectType.Upgradeable, Woodpecker);
        new UpgradeableSendShipCommand(ship, woodpecker, ship.Capacity, 0).Execute();
        var xp = player.Xp;

        for (var level = 0; level < 3; level++)
            Assert.True(ShipActions.UpgradeForMaterials(ship, ShipLevelDefinition.CapacityKind));

        Assert.Equal((1, xp + 120 + 180 + 240), (ship.CapacityLevel, player.Xp));
    }

    /// <summary>
    /// An hour before the festival ends the button is there and the museum refuses the ship. The
    /// wait of 66 minutes passes midnight and turns both round, and a shop left open on the events
    /// tab must fall back to its usual offers.
    /// </summary>
    [Fact]
    public void WithItsEventTheButtonGoesAndTheMuseumMayHaveTheShip()
    {
        using var player = Play(Rich().OnLastDayOf(Festival.FirstSnow, hour: 23).WithShip(Snowball, inDepot: true));
        var (hud, ship) = (player.In(UIView.MainHud), OwnShips.Single(static ship => ship.DefId == Snowball));
        Assert.Equal((true, false), (hud.Sees("btnShipTokenUpgrade"), ShipActions.SuitsMuseum(ship)));
        var shop = OpenShop(player, "btnEvent");

        player.Wait(hours: 1.1);
        Assert.Equal((false, "default"), (shop.Sees("btnEvent"), ((ShipShopWindow)shop.Controller).State));
        Assert.DoesNotContain(shop.Items("lstShopShips").Cast<ShipDTO>(), static offer => offer.Definition.EventId != 0);

        Assert.Equal((false, true), (hud.Sees("btnShipTokenUpgrade"), ShipActions.SuitsMuseum(ship)));
    }

    [Fact]
    public void WhoeverHasGivenHerToTheMuseumMayBuyAnotherForHisNextTokens()
    {
        using var player = Play(Rich().OnDay(23));
        // The ship is registered with the museum and then removed from the fleet. The offer must
        // go by the ships the player still has, or she would count as already owned.
        var given = GameContext.VesselsModel.AddShip(Snowball, SourceType.Shop, activate: false)!;
        GameContext.MuseumModel.AddShip(given);
        GameContext.VesselsModel.RemoveShip(given.ObjectId);

        Offer(OpenShop(player, "btnEvent"), Snowball).Press("btnBuy");

        Assert.Contains(OwnShips, static ship => ship.DefId == Snowball);
    }

    /// <summary>
    /// No festival day is set here, so the socks cannot be had now. The window must name the
    /// festival that brings them instead of only a place.
    /// </summary>
    [Fact]
    public void WhoLacksTokensBetweenFestivalsReadsWithWhichOneTheyCome()
    {
        using var player = Play(Rich().WithShip(Snowball));
        ShipActions.OpenUpgrade(OwnShips.Single(static ship => ship.DefId == Snowball), UILayerType.Window);
        player.In(UIView.ShipTokenUpgradeMenu).Press("btnUpgradeCapacity");
        player.Picture("token-after-festival");

        Assert.Contains(player.Says("EVT_SNOW"), player.In(UIView.BoardContractsRequirementsInfo).TextOf("lblMoreHere"), StringComparison.Ordinal);
    }

    /// <summary>
    /// The preview for a player without the ship points to the shop. Once the festival ends there
    /// is nothing to buy there, so the open window has to close itself.
    /// </summary>
    [Fact]
    public void NobodyIsSentToTheShipyardForAShipThatItNoLongerHas()
    {
        using var player = Play(Rich().OnLastDayOf(Festival.FirstSnow, hour: 23));
        player.In(UIView.MainHud).Press("btnShipTokenUpgrade");

        player.Wait(hours: 1.1);

        Assert.False(player.Sees(UIView.ShipTokenUpgradeMenu));
    }

    /// <summary>
    /// The way to the socks has two steps: until the outpost Snowman Rock is done the window points
    /// there, and afterwards to the Sock Swap.
    /// </summary>
    [Theory]
    [InlineData(false, "Snowman Rock")]
    [InlineData(true, "Sock Swap")]
    public void WhoHasNoShipYetIsLedToTheTokensOverTheSnowmanToTheSockSwap(bool hasSnowman, string place)
    {
        var city = Rich().OnDay(23);
        using var player = Play(hasSnowman ? city.WithDone(ObjectType.Outpost, SnowmanRock) : city);
        player.In(UIView.MainHud).Press("btnShipTokenUpgrade");
        player.In(UIView.ShipTokenUpgradeMenu).Press("btnUpgradeCrew");
        Assert.Equal(place, player.In(UIView.BoardContractsRequirementsInfo).TextOf("lblGoTo"));
        player.In(UIView.BoardContractsRequirementsInfo).Press("btnGoTo");
        player.Wait(seconds: 1);
        player.Picture($"tokens-{hasSnowman}");

        // The name promised on the button must match the window that really opens, an outpost in
        // the first case and a crossroad in the second.
        Assert.Equal(place, player.In(hasSnowman ? UIView.Crossroad2 : UIView.OutpostSendShip2).TextOf("lblTitle"));
        player.Escape();
        player.Picture($"tokens-sign-{hasSnowman}");
    }
}
