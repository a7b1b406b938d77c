/*
 * Plays the life of a production: goods are dragged from a building's menu or started from its
 * window, time passes or gems end the wait, and the products are collected from a bubble, the
 * building or the menu. Each story sets a city with exact stocks, acts through the screen and then
 * compares stocks, building state and open views. The stocks are often chosen at the edge of a
 * price, so changing one number can turn a refusal into a start. Further stories cover signposts,
 * the information windows and the storehouse, whose free room decides whether work may begin.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class ProductionStories : BuildingStory
{
    private const int Ticket = 49;

    [Fact]
    public void ASawmillMakesWoodFromFishAndKeepsItThroughAKill()
    {
        // Thirty fish with 15 left after the drop put the price of one batch at 15; wood starts at
        // 0 so that the later 45 can only be the product.
        using var player = Play(City.AtLevel(4).WithBuilding(Sawmill, 2).With(Material.Fish, 30).With(Material.Wood, 0));
        var menu = OpenMenu(player, Sawmill);
        player.Picture("menu-factory");
        Assert.True(player.In(UIView.BuildingHand).Sees("imgHand"));
        // Picking up, carrying and letting go are separate steps here so that a picture can be
        // taken while the goods are in the air.
        player.PickUp(menu.Control("btnInputMaterial"));
        player.CarryTo(player.Building(Sawmill));
        player.Picture("menu-drag");
        player.LetGo();
        Assert.Equal((15, false, false), (player.Amount(Material.Fish), menu.IsOpen, GameContext.CityScreen!.CameraLock));

        player.Wait(seconds: 20);
        player.Picture("producing");
        player.KillAndStartAgain();
        player.Wait(seconds: 20);
        // The bubble is looked up after the restart, with the building model fetched again, so it
        // belongs to the new run of the game.
        var bubble = Bubble(player, UIView.BuildingProductionFinished, player.BuildingModel(Sawmill));
        player.Picture("produced");
        // Two taps, but 45 wood and not 90: the goods are credited once, and the menu is open at
        // the end.
        player.TapOn(bubble.Control("btnApply"), times: 2);
        Assert.Equal((45, true), (player.Amount(Material.Wood), menu.IsOpen));
        Assert.False(player.In(UIView.BuildingHand).Sees("imgHand"), "He knows by now how goods are dragged.");
        player.Wait(seconds: 3);
        Assert.False(player.Sees(UIView.BuildingProductionFinished));
    }

    [Theory]
    [InlineData(4)]
    [InlineData(8)]
    public void ATapOnAFactoryTakesItsGoodsAndLeadsToTheNext(int level)
    {
        // Fifteen fish pay for exactly one batch, so the 45 wood at the end comes from a single
        // production.
        using var player = Play(City.AtLevel(level).WithBuilding(Sawmill, 2).With(Material.Fish, 15).With(Material.Wood, 0));
        player.Drag(OpenMenu(player, Sawmill).Control("btnInputMaterial"), player.Building(Sawmill));
        var sawmill = player.BuildingModel(Sawmill);
        player.WaitFor(() => sawmill.State == BuildingModel.ProductionFinished);

        TapOnFoot(player, sawmill);

        Assert.Equal((45, true), (player.Amount(Material.Wood), player.Sees(UIView.BuildingMenu)));
    }

    [Theory]
    [InlineData(0, new[] { 600, 750, 900, 1050, 1200 })]
    [InlineData(200, new[] { 600, 750 })]
    [InlineData(900, new[] { 600 })]
    public void TheTimesOfNeighboursAtWorkAreNeverCovered(int seconds, int[] heights)
    {
        using var player = Play(City.AtLevel(27));
        // Ruins are left out, and the remaining factories all start product 1 at the same moment,
        // which fills the town with time signs.
        foreach (var factory in Town.Buildings.Where(static building => building is { IsRuin: false, Type: "factory" }))
            Town.StartBuildingProduction(factory.ObjectId, (int)player.Now.ToUnixTimeSeconds(), 1);
        // Time passes in steps of 100 seconds: none for 0, two for 200 and nine for 900. The later
        // the moment, the fewer heights are visited.
        for (var waited = 0; waited < seconds; waited += 100)
            player.Wait(seconds: 100);

        foreach (var height in heights)
        {
            // The camera goes to one height after another at the same zoom; the two seconds below
            // let it arrive before the signs are measured.
            GameContext.CityScreen!.SetCameraToPosition(2400, height, 0.5);
            player.Wait(seconds: 2);
            player.Picture($"times-{seconds}-{height}");
            var times = Areas(UIView.BuildingProductionProgress);
            // Without this check the two below would pass on an empty list.
            Assert.NotEmpty(times);
            Assert.All(times, static time => Assert.True(time.Y > GameContext.UI.FreeArea.Y - 10));
            // A sign intersects itself, so exactly one hit among the time signs and the finished
            // bubbles means that no neighbour touches it.
            Assert.All(times, time => Assert.Single(times.Concat(Areas(UIView.BuildingProductionFinished)), time.Intersects));
        }

        // Without its tail.
        List<GRectangle> Areas(UIView kind) =>
        [
            .. player.Views.Where(shown => shown.Id.ModelName == kind.ModelName && shown.View.Root.Alpha > 0).Select(static shown => shown.View.Root).Select(
                static sign => new GRectangle(sign.X + sign.AnimationData.X, sign.Y + sign.AnimationData.Y, sign.Width, sign.Height - 26)),
        ];
    }

    [Fact]
    public void GoodsThatAreTakenFadeEvenly()
    {
        using var player = Play(City.AtLevel(4).WithBuilding(Sawmill, 2).With(Material.Fish, 15));
        player.Drag(OpenMenu(player, Sawmill).Control("btnInputMaterial"), player.Building(Sawmill));
        player.WaitFor(() => player.BuildingModel(Sawmill).State == BuildingModel.ProductionFinished);
        var bubble = Bubble(player, UIView.BuildingProductionFinished, player.BuildingModel(Sawmill));
        // The root is taken before the press, because its alpha has to be read while the bubble is
        // on its way out.
        var (root, seen) = (bubble.Controller.View.Root!, new List<double>());
        bubble.Press("btnApply");

        // One sample per frame, as the product of the root's own alpha and that of its animation;
        // either factor alone could hide a jump in the other.
        while (player.Sees(UIView.BuildingProductionFinished))
        {
            seen.Add(root.Alpha * root.AnimationData.Alpha);
            player.Frame();
        }

        // Sorting in descending order changes nothing if the opacity never rises between two
        // frames. Equal neighbours are allowed.
        Assert.Equal(seen.OrderDescending(), seen);
        // The last sample must be nearly invisible, so a bubble that vanishes from half its
        // opacity fails. The index also demands that at least one frame was sampled.
        Assert.InRange(seen[^1], 0, 0.1);
    }

    [Fact]
    public void AClickOnTheInputsStartsTheWorkAndADropBesideTheBuildingOrAShortInputDoesNot()
    {
        // The second product costs 65 fish and 22 wood, as the labels and the empty stocks at the
        // end show. The fish suffice exactly and the wood is one short.
        using var player = Play(City.AtLevel(12).WithBuilding(Quarry, 2).With(Material.Fish, 65).With(Material.Wood, 21));
        var menu = OpenMenu(player, Quarry);
        // A drop beside the building is simply given up: no hint may appear.
        player.Drag(menu.Control("btnInputMaterial"), -40, -200);
        Assert.False(player.Sees(UIView.TextHint));

        // One step of the wheel moves the list on to the product with two inputs, which ends up as
        // ProductionId 2.
        player.Wheel(menu.Control("scrProducts"), -1);
        player.Wait(seconds: 1);
        player.Picture("menu-two-inputs");
        Assert.Equal(("65", "22"), (menu.TextOf("lblInputAmount"), menu.TextOf("lblInputAmount2")));
        // Dragging and clicking must fail alike: the quarry stays idle and the window names the
        // Sawmill, where the missing wood is made. Escape closes that window before the next
        // attempt.
        foreach (var act in new Action[] { () => player.Drag(menu.Control("btnInputMaterial2"), player.Building(Quarry)), () => menu.Press("btnInputMaterial") })
        {
            act();
            Assert.Equal((BuildingModel.Idle, "Sawmill"), (player.BuildingModel(Quarry).State, player.In(UIView.BoardContractsRequirementsInfo).TextOf("lblGoTo")));
            player.Escape();
        }

        // The one missing wood, 21 + 1 = 22, turns the same click into a start that uses up both
        // inputs.
        GameContext.MaterialModel.AddMaterialPlayer(Material.Wood, 1);
        menu.Press("btnInputMaterial");
        Assert.Equal((2, 0, 0), (player.BuildingModel(Quarry).ProductionId, player.Amount(Material.Fish), player.Amount(Material.Wood)));
    }

    [Fact]
    public void WhoeverLacksFishTakesItWithTheFirstClickWhereHeIsLed()
    {
        using var player = Play(City.AtLevel(8).With(Material.Fish, 0));
        player.Catch();
        var (menu, sawmill) = (OpenMenu(player, Sawmill), player.BuildingModel(Sawmill));
        var tile = FreeTile(sawmill);
        // The sawmill is moved first so that the end of the story can tell whether its new tile
        // survives being led away.
        Carry(player, sawmill, tile);
        player.Drag(menu.Control("btnInputMaterial"), player.Building(Sawmill));
        player.In(UIView.BoardContractsRequirementsInfo).Press("btnGoTo");
        player.Wait(seconds: 1);
        player.Picture("fish-for-the-sawmill");
        // Neither the menu nor the building overlay may remain, so that the single tap below can
        // reach the fish.
        Assert.False(player.Sees(UIView.BuildingMenu) || player.Sees(UIView.BuildingOverlay));

        // One tap has to be enough. The sawmill's tile is compared as well, since the tap must not
        // move the building that was carried before.
        player.TapOn(player.Catch());

        Assert.Equal((true, tile), (player.Amount(Material.Fish) > 0, sawmill.SettledTile));
    }

    [Theory]
    [InlineData("quarry")]
    [InlineData("bakery")]
    [InlineData("town hall")]
    [InlineData("ship")]
    [InlineData("skins")]
    public void ASignpostLeadsOutOfWhatIsOpenInTheTown(string from)
    {
        using var player = Play(City.AtLevel(12).WithRow("decoration_slot", new { def_id = 1, renovated = 1, selected_skin = 12 }));
        var (scene, house, ruin) = (GameContext.CityScreen!, player.BuildingModel(House), Town.Buildings.First(static building => building.IsRuin));
        var corner = scene.GetDecorationPosition("DECO_A3")!;
        player.Catch();
        var fish = GameContext.VesselsModel.GetBoatCargo()[0];
        // The four destinations run in one game, each from a freshly opened menu, so whatever an
        // earlier lead left behind meets the next one.
        Check("boat", Signpost.LeadToBoat, fish.IsoX, fish.IsoY);
        Check("ruin", () => Signpost.Lead(ruin), ruin.HorizontalCenter, ruin.VerticalCenter);
        Check("corner", () => Signpost.Lead(corner), corner.Bounds.X + corner.Bounds.Width / 2, corner.Bounds.Y + corner.Bounds.Height / 2);
        Check("house", () => Signpost.Lead(house), house.HorizontalCenter, house.VerticalCenter);
        // The last check already ended at the house. Leading there once more must still leave the
        // building menu with the house as its target.
        Signpost.Lead(house);
        player.Wait(seconds: 2);
        Assert.True(GameContext.UI.BuildingMenuHasTarget(house));

        void Check(string to, Action lead, double x, double y)
        {
            // The skin preview is opened by a command; the other starting points go through the
            // same handler as a click on a building or a ship.
            if (from == "skins")
                new Game.Commands.DecorationOpenPreviewCommand("DECO_A1").Execute();
            else
                GameContext.Control.City!.HandleUp(from == "ship" ? ShipsInService[0] : player.BuildingModel(from));
            player.Wait(seconds: 2);
            // The ids are put in a list before the lead, because they must be compared with what
            // is shown afterwards.
            var open = player.Views.Select(static shown => shown.Id)
                .Where(static id => UIService.IsBuildingOrDecorationMenuId(id) || id.ModelName == UIView.ShipContextMenu.ModelName).ToList();
            // If nothing had opened, the check that it has closed would prove nothing.
            Assert.NotEmpty(open);
            lead();
            player.Wait(seconds: 2);
            player.Picture($"led-from-{from}-to-{to}");
            Assert.DoesNotContain(open, GameContext.UI.IsShown);
            // The name of the destination stands on both sides only so that a failure says which
            // one it was. The camera must be centred exactly and be unlocked.
            Assert.Equal((to, x, y, false), (to, scene.CameraX, scene.CameraY, scene.CameraLock));
        }
    }

    [Fact]
    public void AStorehouseThatIsExactlyFullRefusesTheDrop()
    {
        using var player = Play(City.AtLevel(8).WithBuilding(Sawmill, 2).With(Material.Fish, 15));
        // Stone fills the storehouse to the last place, with the 15 fish counted in.
        GameContext.MaterialModel.AddMaterialPlayer(Material.Stone, StorageRoom.Capacity - StorageRoom.Taken);
        var menu = OpenMenu(player, Sawmill);
        player.Drag(menu.Control("btnInputMaterial"), player.Building(Sawmill));
        Assert.Equal(player.Says("SPPI049", 1), player.In(UIView.TextHint).TextOf("lblText"));

        // One free place is enough to start, although the batch yields 45 wood: the refusal
        // depends on being full and not on whether the product fits.
        GameContext.MaterialModel.RemoveMaterialPlayer(Material.Stone, 1);
        player.Drag(menu.Control("btnInputMaterial"), player.Building(Sawmill));
        Assert.True(player.BuildingModel(Sawmill).HasProduction);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFullStorehouseHasRoomForWhatTheSawmillHasFinishedAndOneClickTakesIt(bool onBuilding)
    {
        using var player = Play(City.AtLevel(8).WithBuilding(Sawmill, 2).With(Material.Fish, 15).With(Material.Wood, 0));
        player.Drag(OpenMenu(player, Sawmill).Control("btnInputMaterial"), player.Building(Sawmill));
        // The stone is added after the start, when Taken already counts the 45 wood to come. That
        // is why collecting it ends at exactly Capacity and not above.
        GameContext.MaterialModel.AddMaterialPlayer(Material.Stone, StorageRoom.Capacity - StorageRoom.Taken);
        var sawmill = player.BuildingModel(Sawmill);
        player.WaitFor(() => sawmill.State == BuildingModel.ProductionFinished);

        if (onBuilding)
            TapOnFoot(player, sawmill);
        else
            Bubble(player, UIView.BuildingProductionFinished, sawmill).Press("btnApply");

        Assert.Equal((45, StorageRoom.Capacity), (player.Amount(Material.Wood), StorageRoom.Stored));
    }

    [Fact]
    public void ProductsOfLaterLevelsAreListedOnceUnderTheFirstThatHasThem()
    {
        using var player = Play(City.AtLevel(8).WithBuilding(Sawmill, 1));
        GameContext.UI.Show(UIView.Refinery, UILayerType.Window, new RefineryData(RefineryState.Production, player.BuildingModel(Sawmill)));
        var window = player.In(UIView.Refinery);
        player.Wait(seconds: 1);
        player.Picture("products-locked");
        // The sawmill has level 1, so the first row is open and the others carry the levels 2 and
        // 4. A product that came back at each later level would lengthen this list.
        Assert.Equal([RefineryProductData.Unlocked, 2, 4], window.Items("lstProducts").Cast<RefineryProductData>().Select(static row => row.LevelLock));
        Assert.Equal((player.Says("LEVEL_OF", 2), false), (window.Row("lstProducts", 1).TextOf("lblLevel"), window.Row("lstProducts", 1).Sees("btnProduce")));
    }

    [Fact]
    public void ATapOnAnotherProductChoosesItAndGemsEndItsProduction()
    {
        using var player = Play(City.AtLevel(8).WithBuilding(Sawmill, 2).With(Material.Fish, 54).With(Material.Wood, 0).With(Material.Gem, 50));
        var menu = OpenMenu(player, Sawmill);
        // The tap lands at 85 percent of the list's height, on a product other than the one
        // already chosen; the 180 wood at the end, in place of 45, tells them apart.
        player.TapOn(menu.Control("scrProducts").Near(0.5, 0.85));
        player.Wait(seconds: 1);
        // The tap on the list must not leave the camera locked.
        Assert.False(GameContext.CityScreen!.CameraLock);
        player.Drag(menu.Control("btnInputMaterial"), player.Building(Sawmill));

        OpenMenu(player, Sawmill);
        player.Picture("menu-producing");
        // The price is read from the label before the press, so the gems that are taken must agree
        // with what the player was shown.
        var cost = int.Parse(menu.TextOf("lblSpeedupCost")!);
        menu.Press("btnSpeedup");
        player.PayGems();
        Assert.Equal((180, 50 - cost), (player.Amount(Material.Wood), player.Amount(Material.Gem)));
    }

    [Theory]
    [InlineData(TownHall, "lblLimitNumber")]
    [InlineData(2, "lblNumberOfShipsNumber")]
    [InlineData(7, "lblFishingProfit")]
    [InlineData(10, "lblNumberOfContractsNumber")]
    public void ABuildingSaysWhatItDoes(int defId, string figure)
    {
        using var player = Play(City.AtLevel(12));
        var menu = OpenMenu(player, defId);
        player.Picture($"menu-{defId}");
        menu.Press("btnAction");
        player.Picture($"info-{defId}");
        // The figure must begin with a digit from 1 to 9, so an empty label, a zero or a leftover
        // text key fails.
        Assert.Matches("^[1-9]", player.In(UIView.BuildingInfo).TextOf(figure));
        Assert.False(menu.IsOpen || GameContext.Control.City!.IsBuilding);
    }

    [Theory]
    [InlineData(14, false)]
    [InlineData(15, true)]
    public void AFactorysWindowStartsItOnlyWithItsInput(int fish, bool starts)
    {
        using var player = Play(City.AtLevel(8).WithBuilding(Sawmill, 2).With(Material.Fish, fish));
        OpenMenu(player, Sawmill).Press("btnAction");
        var window = player.In(UIView.BuildingInfo);
        player.Picture($"info-factory-{fish}");
        // Fourteen fish are one short and fifteen are exact. The trigger below goes straight to
        // the button's interaction, so even a press that the screen would not allow must start
        // nothing at 14.
        Assert.Equal(starts, window.CanPress("btnProduce"));
        ((BuildingInfo)window.Controller).BtnProduce!.Interaction.FakeTriggered();
        player.Wait(seconds: 1);
        Assert.Equal(starts, player.BuildingModel(Sawmill).HasProduction);
    }

    [Fact]
    public void AFactorysWindowStartsWhatItShows()
    {
        using var player = Play(City.AtLevel(20).WithBuilding(Sawmill, 8).With(Material.Fish, 2000));
        var sawmill = player.BuildingModel(Sawmill);
        // The last product is made and finished once by commands, so that it is the one the window
        // shows when it opens. ProductionTime is read after the start, for the product then in
        // work.
        new StartBuildingProductionCommand(sawmill, sawmill.LevelDefinition!.Production[^1]).Execute();
        player.Wait(seconds: sawmill.ProductionTime + 2);
        new FinishBuildingProductionCommand(sawmill).Execute();
        OpenMenu(player, Sawmill).Press("btnAction");
        // The fish are counted after the first batch has been paid, so the difference below
        // belongs to the window's button alone.
        var (fish, window) = (player.Amount(Material.Fish), player.In(UIView.BuildingInfo));
        var shown = int.Parse(window.TextOf("lblInputNumber")!);

        window.Press("btnProduce");

        Assert.Equal((fish - shown, sawmill.LevelDefinition.Production[^1].Id), (player.Amount(Material.Fish), sawmill.ProductionId));
    }

    [Fact]
    public void TheMachineShopListsItsProductsAndStartsOneThatCanBePaid()
    {
        // Sixteen iron are exactly the price of the first product. The second row therefore leads
        // to the missing goods, and the first uses up the stock.
        using var player = Play(City.AtLevel(20).WithBuilding(MachineShop, 2).With(Material.Iron, 16));
        OpenMenu(player, MachineShop).Press("btnAction");
        var window = player.In(UIView.Refinery);
        player.Picture("machine-shop");
        window.Row("lstProducts", 1).Press("btnProduce");
        Assert.True(player.In(UIView.BoardContractsRequirementsInfo).CanPress("btnGoTo"));
        player.Escape();
        window.Row("lstProducts", 0).Press("btnProduce");
        Assert.Equal((0, BuildingModel.Producing, false), (player.Amount(Material.Iron), player.BuildingModel(MachineShop).State, window.IsOpen));
    }

    /// <summary>The other two storehouses have their last level.</summary>
    [Theory]
    [InlineData(13, "btnEnlarge")]
    [InlineData(14, "btnSubscribe")]
    public void AFullStorehouseLeadsToTheOneThatCanStillGrowAndThenToTheClub(int level, string wayOut)
    {
        using var player = Play(City.AtLevel(41).WithBuilding(Storehouse, level));
        // A whole Capacity of stone comes on top of whatever is stored, so the storehouse is full
        // at either level.
        GameContext.MaterialModel.AddMaterialPlayer(Material.Stone, StorageRoom.Capacity);
        OpenMenu(player, Storehouse).Press("btnAction");
        player.Wait(seconds: 1);
        player.Picture($"storage-full-{level}");
        TextHint.ShowAt(player.In(UIView.Storage).Control("btnWarehouse").As<ToggleButton>(), TextHint.StorageFull);
        // Comparing two truths covers both rows: at level 13 the hint names the surplus, at level
        // 14 it must be some other text.
        Assert.Equal(level == 13, player.In(UIView.TextHint).TextOf("lblText") == player.Says("SPPI049", Utils.FormatNumber(StorageRoom.Surplus)));

        player.In(UIView.Storage).Press(wayOut);

        Assert.Equal((level == 13, level == 14), (player.In(UIView.BuildingMenu).Sees("btnUpgrade"), player.Sees(UIView.Subscription2)));
    }

    [Fact]
    public void GoodsAreThrownOutOfTheStorehouse()
    {
        using var player = Play(City.AtLevel(12).With(Wheat, 12).With(Ticket, 3));
        OpenMenu(player, Storehouse).Press("btnAction");
        var storage = player.In(UIView.Storage);
        player.Picture("storage");
        storage.Row<MaterialVO>("lstStorage", static goods => goods.Id == Wheat).Press("btnRemove");
        var question = player.In(UIView.RemoveFromStorage);
        // Whatever comes and goes beside the window.
        TextHint.ShowAt(question.Control("btnRemove").As<Button>(), TextHint.ShipSailingAway);
        // After btnPrev the amount stands at 1, so four steps forward give 5; up and right then
        // add one each, and down and left take one each away.
        question.Press("btnPrev");
        for (var more = 0; more < 4; more++)
            question.Press("btnNext");
        foreach (var (key, amount) in (ReadOnlySpan<(int, string)>)[(GKeyCode.Up, "6"), (GKeyCode.Right, "7"), (GKeyCode.Down, "6"), (GKeyCode.Left, "5")])
        {
            player.PressKey(key);
            Assert.Equal(amount, question.TextOf("lblRemoveAmount"));
        }
        player.Picture("storage-remove");
        // Five of the twelve wheat are to go, so the question must already show the 7 that remain.
        Assert.Equal(("5", "7"), (question.TextOf("lblRemoveAmount"), question.TextOf("lblAmount")));
        question.Press("btnRemove");
        Assert.Equal("7", storage.Row<MaterialVO>("lstStorage", static goods => goods.Id == Wheat).TextOf("lblAmount"));
        // The list has to be in descending order of amount again after the removal, with wheat now
        // at 7.
        var amounts = storage.Items("lstStorage").Cast<MaterialVO>().Select(static goods => goods.Amount).ToList();
        Assert.Equal(amounts.OrderDescending(), amounts);

        storage.Press("btnInventory");
        player.Picture("storage-things");
        // The inventory holds no commodities; going back to the warehouse must not leave the
        // window in its EMPTY state.
        Assert.DoesNotContain(storage.Items("lstStorage"), static item => ((MaterialVO)item!).IsComodity);
        storage.Press("btnWarehouse");
        Assert.DoesNotContain("EMPTY", storage.States);
    }
}
