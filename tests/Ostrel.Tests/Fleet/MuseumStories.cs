/*
 * Follows ships into the museum and what the museum gives in return: experience, a model to turn
 * about, and coins. The stories tap the building, open the museum from its menu and work through
 * its rows, then check the windows against MuseumModel and the player's stock. PlayWithExhibits
 * skips those steps where a story only needs a filled museum. The longest story buys, raises and
 * lays up a ship first, because the museum takes her only then.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class MuseumStories : ShipStory
{
    private const int MuseumBuilding = 12;

    private static MuseumModel Exhibition => GameContext.MuseumModel;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AShipIsBoughtRaisedToItsLastLevelLaidUpAndGivenToTheMuseum(bool newer)
    {
        using var player = Play(Rich(level: 11, newer).WithBuilding(MuseumBuilding, 1).WithEveryBerthTaken());
        var shop = OpenShop(player);
        Offer(shop, Umbrella).Press("btnDetails");
        Details(UIView.ShopShipDetail2).Press("btnBuy");
        // The ship just bought is the last in the list of own ships.
        var ship = OwnShips[^1];
        player.Escape();
        Assert.True(shop.IsOpen);
        player.Escape();

        // A berth must be freed before she can come in.
        OpenMenu(player, OwnShips[0]).Press("btnDepotMarked");
        Owned(shop, ship).Press("btnUse");
        Assert.Equal((ShipState.AtDocks, false), (ship.State, shop.IsOpen));

        Owned(OpenShop(player, "btnMyShips"), ship).Press("btnDetails");
        Details(UIView.ShopMyShipDetail2).Press("btnUpgrade");
        var upgrade = player.In(ShipShopID.ShipUpgradeMenu);
        // She starts at level 1, so there is one purchase fewer than she has levels: with 3 levels
        // the loop runs for 2 and 3.
        for (var level = 2; level <= ship.TotalLevels; level++)
        {
            upgrade.Press("btnBuy");
            upgrade.Press("btnOk");
        }
        player.Picture($"upgrade-last-{newer}");
        // At the last level the menu says so, and an upgrade asked for past the menu is refused as
        // well.
        Assert.Equal(("MAXIMUM_UPGRADE", false), (upgrade.State, ShipActions.UpgradeForMaterials(ship)));
        player.Escape();
        player.Picture($"own-ship-{newer}");
        // The older form needs one Escape more to get back to the city.
        if (!newer)
            player.Escape();
        player.Escape();

        OpenMenu(player, ship).Press("btnDepot");
        player.Wait(seconds: 2);
        // The experience is read before she is given away, to measure what the gift adds.
        var (museum, xp) = (OpenMuseum(player), player.Xp);
        museum.Row("lstMuseumShips", 0).Press("btnAdd");
        Candidate(museum, ship).Press("btnPlace");
        player.In(UIView.MuseumConfirmation).Press("btnNo");
        // Answering no must leave her in the fleet and still among the candidates, so the same row
        // can be pressed again.
        Assert.Contains(ship, OwnShips);
        Candidate(museum, ship).Press("btnPlace");
        player.In(UIView.MuseumConfirmation).Press("btnConfirm");
        player.Picture("museum");
        Assert.Equal(("default", $"1/{Exhibition.Capacity}", xp + ship.GetMuseumXp()), (museum.State, museum.TextOf("lblShips"), player.Xp));

        player.Wait(seconds: 2);
        player.KillAndStartAgain();
        // Compared by kind, level and id, because the ship held here is an object from before the
        // restart.
        Assert.Equal((ship.DefId, ship.TotalLevels), (Exhibition.Items[0].DefId, Exhibition.Items[0].Level));
        Assert.DoesNotContain(OwnShips, kept => kept.ObjectId == ship.ObjectId);

        // The newer form shows details in a window of their own, the older one within the shop, so
        // the same presses go to either.
        ScreenPart Details(UIView window) => newer ? player.In(window) : shop;
    }

    [Fact]
    public void ASmallShipAtItsLastLevelIsTakenButNoneFromAFleetThatFits()
    {
        using var player = Play(Rich().WithBuilding(MuseumBuilding, 1).WithEveryBerthTaken().WithShip(2, level: 3, inDepot: true));
        // Single throws unless exactly one ship is laid up, which is the small one added above.
        var (small, museum) = (OwnShips.Single(static ship => !ship.IsActive), OpenMuseum(player));
        museum.Row("lstMuseumShips", 0).Press("btnAdd");
        Assert.False(Candidate(museum, small).Sees("btnUpgrade"));
        Candidate(museum, small).Press("btnPlace");

        // The fleet shrinks between the choice and the confirmation. The ship passed when she was
        // chosen, but confirming must now take nothing and leave the button grey.
        GameContext.VesselsModel.RemoveShip(OwnShips[0].ObjectId);
        player.In(UIView.MuseumConfirmation).Press("btnConfirm");
        var grey = museum.Row("lstMuseumShips", 0).Control("btnAdd");
        Assert.False(museum.Row("lstMuseumShips", 0).CanPress("btnAdd"));
        player.Picture("museum-none");
        // The button can't be pressed, so the pointer taps the spot where it stands. The museum
        // must answer with a text and still hold nothing.
        player.TapOn(player.At(grey.Place.X, grey.Place.Y));
        player.Picture("museum-nothing");

        Assert.Empty(Exhibition.Items);
        Assert.Equal(player.Says("SPM022"), museum.TextOf("lblEmptyShips"));
    }

    [Fact]
    public void AnExhibitTurnsUnderThePointerAndGivesWayToWindowsOverIt()
    {
        using var player = PlayWithExhibits(Teaspoon, FatPigeon);
        var museum = OpenMuseum(player);
        museum.Row("lstMuseumShips", 0).Press("btnDetails");
        player.Wait(seconds: 1);
        player.Picture("exhibit");
        var model = museum.Control("modelShip").As<Ostrel3DModelRenderer>();
        // Row 0 is the first exhibit, so there is a next one but none before it.
        Assert.Equal((player.Says("SHIP_11"), false, true), (museum.TextOf("lblShipName"), museum.Sees("btnPrev"), museum.Sees("btnNext")));

        player.Drag(museum, right: 200, down: 150);
        Assert.Equal(MuseumRotationState.Spin, model.DetailRotation.State);
        // A drag downwards tilts the model, but no further than MaxVerticalAngle.
        Assert.InRange(model.Component!.RotationX, 1, ModelDrag.MaxVerticalAngle);
        player.TapOn(museum);
        Assert.Equal(MuseumRotationState.Stopped, model.DetailRotation.State);
        player.Wheel(museum, notches: -30);
        // Thirty notches are more than enough to reach the smallest scale, 0.25.
        Assert.Equal(0.25, model.UserScale);
        player.Wheel(museum, notches: 30);

        museum.Press("btnNext");
        museum.Press("btnOpenInfo");
        player.Wait(seconds: 1);
        player.Picture("exhibit-story");
        Assert.Equal(player.Says("SHIP_01_D"), museum.TextOf("lblAbout"));

        GameContext.UI.Show(UIView.OutOfGems, UILayerType.Popup, new OutOfGemsData(1));
        player.Wait(seconds: 1);
        Assert.False(model.Component.Visible);
        player.Wheel(player.At(640, 360), notches: -30);
        // Had the wheel reached the exhibit beneath the popup, thirty notches down would have
        // taken it to 0.25 again, as above.
        Assert.Equal(0.5, model.UserScale);
        player.Escape();
        Assert.True(model.Component.Visible);
        player.Escape();
        Assert.Equal((true, false), (museum.Sees("lblShipName"), museum.Sees("lblAbout")));
        player.Escape();
        // Each Escape takes off one layer: the popup, the story, the exhibit, then the museum.
        // Leaving the exhibit takes the model out of its scene, and only closing the museum lets
        // go of it.
        Assert.Null(model.Component.Scene);
        player.Escape();
        Assert.Null(model.Component);
    }

    /// <summary>
    /// Nine hours are 3.6 times as long as 2.5 but bring only twice the coins, 480 against 240: at
    /// FINISHED the takings have stopped growing.
    /// </summary>
    [Theory]
    [InlineData(2.5, "PRODUCT", 240, false)]
    [InlineData(9, "FINISHED", 480, true)]
    public void TheTakingsAreCollectedOnceFromTheBubbleOrTheBuilding(double hours, string state, int coins, bool onBuilding)
    {
        using var player = PlayWithExhibits(Teaspoon, WetSock);
        player.Wait(hours: hours);
        var (bubble, before) = (player.In(UIView.MuseumProduction), player.Amount(Material.Coin));
        // The camera must bring the building into view, since it and its bubble are tapped with
        // the pointer.
        var roof = player.BuildingModel(MuseumBuilding).Bounds;
        GameContext.CityScreen!.GlideTo(roof.X, roof.Y, 1);
        player.Wait(seconds: 2);
        player.Picture($"takings-{state}");
        Assert.Equal(state, bubble.State);

        // Tapped twice, so a second payment would show in the exact sum checked below.
        player.TapOn(onBuilding ? player.Building(MuseumBuilding) : bubble.Control("btnApply"), times: 2);
        Assert.Equal($"+{coins}", bubble.TextOf("lblValue"));
        player.Wait(seconds: 4);
        Assert.Equal((before + coins, false), (player.Amount(Material.Coin), bubble.IsOpen));

        player.Wait(hours: 1);
        // Collecting starts the takings afresh, and an hour later there is something to collect
        // again.
        Assert.True(bubble.IsOpen);
    }

    [Fact]
    public void TheLastPlaceLeadsToALargerMuseum()
    {
        using var player = Play(Rich(level: 25).WithBuilding(MuseumBuilding, 1));
        var museum = OpenMuseum(player);
        // The row that leads to a larger museum is found by its own marker object and not by its
        // index.
        var more = museum.Row<MuseumVO>("lstMuseumShips", static item => item == MuseumVO.UpgradeMuseumSlot);
        more.Press("btnAddSlots");
        Assert.False(museum.Sees("btnAddShip"));
        player.Escape();
        more.Press("btnAddSlots");

        player.In(UIView.BuildingUpgrade).Press("btnUpgrade");

        // Starting the work closes the museum too, though only the upgrade window was pressed.
        Assert.Equal((BuildingModel.Upgrading, false), (player.BuildingModel(MuseumBuilding).State, museum.IsOpen));
    }

    /// <summary>
    /// Puts the ships into the museum by command. They are added without being activated, so the
    /// full berths don't matter. The caller owns the player and must dispose of it.
    /// </summary>
    private static GamePlayer PlayWithExhibits(params int[] ships)
    {
        var player = Play(Rich().WithBuilding(MuseumBuilding, 1).WithEveryBerthTaken());
        foreach (var defId in ships)
            new StoreShipInMuseumCommand(GameContext.VesselsModel.AddShip(defId, SourceType.Shop, activate: false)!).Execute();
        return player;
    }

    private static ViewOnScreen OpenMuseum(GamePlayer player)
    {
        player.TapOn(player.Building(MuseumBuilding));
        player.Wait(seconds: 1);
        player.Press("btnAction");
        return player.In(UIView.Museum);
    }

    /// <summary>
    /// Finds the row by the ship herself, so another of the same kind isn't taken for her.
    /// </summary>
    private static ScreenPart Candidate(ViewOnScreen museum, ShipModel ship) => museum.Row<ShipModel>("lstAddShips", shown => shown == ship);
}
