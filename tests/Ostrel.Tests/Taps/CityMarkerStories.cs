/*
 * Checks the bubbles, signs and tooltips that hang over the city's buildings. Most stories gather
 * the views of one kind with Under, which gives back the buildings they belong to, and compare
 * these with what the town's model allows. Others move the camera or the pointer and measure where
 * a view ends up, so that it neither covers another nor slips behind the main display. The last
 * ones press the bubbles of the shipyard and the lighthouse and see what opens or is paid.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

/// <summary>What hangs over the buildings, and what they say to the pointer.</summary>
public sealed class CityMarkerStories : Story
{
    [Fact]
    public void TheThreeBuildingsThatMatterMostAreMarkedWhileTheStockPaysForThem()
    {
        var city = City.AtLevel(12).WithBuilding(3, 1).WithBuilding(5, 1).WithBuilding(7, 2).WithBuilding(8, 1).WithBuilding(9, 1);
        int[] materials = [Material.Coin, Material.Wood, Material.Stone, Material.Iron, Material.Fish];
        // Folds the list into the city: each step hands on a city with 90,000 of one more
        // material, so no upgrade should fail for want of stock.
        using var player = Play(materials.Aggregate(city, (rich, material) => rich.With(material, 90_000)));
        player.Picture("markers");
        var marked = Under(player, UIView.BuildingUpgradeNotification);
        Assert.Equal(["sawmill", "fishing pier", "quarry"], marked.Select(building => building.Definition.Name));
        var views = player.Views.ToList();

        // More wood changes nothing about the choice, so the views must stay as they are instead
        // of being taken down and put up again.
        GameContext.MaterialModel.AddMaterialPlayer(Material.Wood, 1);
        Assert.Equal(views, player.Views);

        // Takes away exactly what is there of each material, which leaves no upgrade that can be
        // paid.
        foreach (var material in materials)
            GameContext.MaterialModel.AddMaterialPlayer(material, -player.Amount(material));
        Assert.False(player.Sees(UIView.BuildingUpgradeNotification));
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    [InlineData(1920, 820)]
    public void ABubbleStandsBesideTheMainDisplayWhileItsBuildingCanBeSeen(int width, int height)
    {
        using var player = Play(City.AtLevel(8).WithBuilding(3, 1).With(Material.Coin, 180).With(Material.Wood, 60).OnScreen(width, height));
        var (scene, sawmill) = (GameContext.CityScreen!, player.BuildingModel("sawmill"));
        var bubble = player.In(UIView.BuildingUpgradeNotification, sawmill);
        // Right below the counters, beside the column of buttons and above the row of buttons.
        foreach (var (x, y) in ((double, double)[])[(width / 2, 80), (90, height / 4), (200, height - 90)])
        {
            Show(x, y);
            Assert.True(bubble.CanPress("btnUpgrade"), $"Nobody can press the bubble of the building at {x}, {y}.");
        }
        // Now the building lies above the upper edge, and the bubble must go with it rather than
        // stop at the counters.
        Show(width / 2, -60);
        Assert.True(bubble.Control("btnUpgrade").Place.Y < 20, "The bubble stays behind when its building leaves.");

        void Show(double x, double y)
        {
            // The camera looks at the middle of the screen, so it has to stand off from the
            // building by the wanted distance, divided by the zoom. For x = 90 on a width of 1280
            // and a zoom of 0.5 that is (90 - 640) / 0.5 = -1100; subtracting it puts the camera
            // 1100 to the right, and the building appears 550 left of the middle.
            scene.SetCameraToPosition(
                sawmill.HorizontalCenter - ((x - (width / 2)) / scene.CameraZoom), sawmill.VerticalCenter - ((y - (height / 2)) / scene.CameraZoom), 0);
            player.Wait(seconds: 0.1);
        }
    }

    [Fact]
    public void TheBubblesLeaveWithTheCityAndComeBackOnce()
    {
        using var player = Play(City.AtLevel(12));
        var before = Names(player);

        player.GoToMap();
        // Of what was shown in the city, only the main display may remain on the map.
        Assert.Equal([UIView.MainHud.ModelName], Names(player).Intersect(before));
        player.Visit(ObjectType.Hometown);

        // The names are sorted but not made unique, so a bubble that came back twice would make
        // the lists differ.
        Assert.Equal(before, Names(player));

        static List<string> Names(GamePlayer player) => [.. player.Views.Select(shown => shown.Id.ModelName).Order()];
    }

    [Fact]
    public void OnlyAsManyRuinsAreOfferedAsTheTownHallAllowsAndTheOthersSayWhen()
    {
        const int House = 9;
        using var player = Play(City.AtLevel(4).WithoutBuilding(House).OnScreen(1024, 720));
        var offered = Under(player, UIView.BuildingRenovationInfo).FindAll(ruin => ruin.DefId == House);
        Assert.Equal(GameContext.BuildablesModel.GetRenovableCount(House), offered.Count);
        var other = GameContext.BuildablesModel.Buildings.First(ruin => ruin is { IsRuin: true, DefId: House } && !offered.Contains(ruin));
        var townhall = player.BuildingModel("townhall");
        // The first level that allows more of these houses than are offered now. With two on offer
        // and levels that allow 2, 2 and 3, it is the third.
        var level = townhall.Definition.Levels.First(next => next.Price.GetSlotCount(ObjectType.Building, House) > offered.Count).LevelId;

        // The pointer rests on the ruin first, so that its name is up when the tap brings the
        // hint; the two must share the space.
        player.Hover(player.Thing(other));
        player.Wait(seconds: 0.3);
        player.TapOn(player.Thing(other));

        Assert.Equal(player.Says(TextHint.RuinUnlockInformation, level), player.In(UIView.TextHint).TextOf("lblText"));
        player.Picture("ruin-words");
        player.Wait(seconds: 0.6);
        // Looks twenty times, a tenth of a second apart, because the hint may move while it is
        // shown and must not cross the name on its way either.
        for (var moment = 0; moment < 20; moment++)
        {
            player.Wait(seconds: 0.1);
            var (name, words) = (InkOf(UIView.TooltipBuilding), InkOf(UIView.TextHint));
            Assert.False(name.Intersects(words), $"After {moment} moments {words} lies over the name at {name}.");
            Assert.True(words.Y >= GameContext.UI.FreeArea.Y, $"After {moment} moments {words} lies behind the counters.");
        }
        // Another tap must not put a second hint over the first, nor begin to build.
        player.TapOn(player.Thing(other));
        Assert.Single(player.Views, static shown => shown.Id.ModelName == UIView.TextHint.ModelName);
        Assert.False(GameContext.Control.City!.IsBuilding);

        // Measures what is drawn and not the frame of the view. It throws if the view is missing,
        // is shown twice or draws nothing.
        GRectangle InkOf(UIView view) => UIService.InkOf(player.Views.Single(shown => shown.Id.ModelName == view.ModelName).View.Root)!.Value;
    }

    [Fact]
    public void EveryRuinIsOfferedAtTheLevelThatItNames()
    {
        using var player = Play(City.AtLevel(8));
        var (town, townhall, now) = (GameContext.BuildablesModel, player.BuildingModel("townhall"), (int)player.Now.ToUnixTimeSeconds());
        var offered = Under(player, UIView.BuildingRenovationInfo);
        // The promises are noted before the first upgrade, so the later levels are held against
        // what the signs said at the start.
        var promised = town.Buildings.Where(ruin => ruin.IsRuin && !offered.Contains(ruin))
            .ToDictionary(static ruin => ruin, static ruin => CityScreenUIControl.Current!.GetNextRenovationLevel(ruin));
        Assert.NotEmpty(promised);

        // Each round lifts the town hall by one level and goes on to the highest level promised.
        // Starting comes before speeding up, and only then is the upgrade completed.
        while (townhall.Level < promised.Values.Max())
        {
            town.StartBuildingUpgrade(townhall, now, forGems: false);
            town.SpeedupBuildingUpgrade(townhall.ObjectId);
            town.UpgradeBuilding(townhall);
            // Strict, so a ruin offered too early fails as well as one offered too late; the order
            // does not matter. If two ruins name levels 9 and 10, only the first joins the offers
            // at 9.
            Assert.Equivalent(offered.Concat(promised.Keys.Where(ruin => promised[ruin] <= townhall.Level)), Under(player, UIView.BuildingRenovationInfo), strict: true);
        }
    }

    [Fact]
    public void ARuinThatGaveWayToAPurchaseIsOfferedAgainWhenThatIsGivenUp()
    {
        const int House = 9;
        using var player = Play(City.AtLevel(8).WithoutBuilding(House).With(Material.Coin, 9000).With(Material.Wood, 900));
        var town = GameContext.BuildablesModel;
        var houses = Under(player, UIView.BuildingRenovationInfo).FindAll(static ruin => ruin.DefId == House);
        var (ruin, other) = (houses[0], houses[1]);
        var purchase = new TakeNewBuildingCommand(ruin.Definition);
        purchase.Execute();
        // The purchase and the work on the other house together use up what the town hall allows,
        // so the first ruin loses its sign. Giving the purchase up must free that place again.
        town.StartBuildingUpgrade(other, (int)player.Now.ToUnixTimeSeconds(), forGems: false);
        Assert.DoesNotContain(ruin, Under(player, UIView.BuildingRenovationInfo));

        town.CancelBuildingPlacement(purchase.Building!);

        Assert.Contains(ruin, Under(player, UIView.BuildingRenovationInfo));
    }

    [Fact]
    public void ASignKeepsToItsBuildingWhileThatSlidesUnderTheDisplay()
    {
        const int House = 9, Left = 70;
        using var player = Play(City.AtLevel(8).WithoutBuilding(House));
        var (scene, framework) = (GameContext.CityScreen!, GameContext.UIFramework);
        var sign = player.Views.First(static shown => shown.Id.ModelName == UIView.BuildingRenovationInfo.ModelName);
        // Turns lengths in the city into units of the stage: the zoom makes them pixels, and the
        // device scale divides those.
        var (house, scale) = (((BuildingModel)sign.Target!).Bounds, scene.CameraZoom / framework.DeviceScale);

        // Brings the middle of the house to 70 units from the left edge. On a stage 1280 wide with
        // a scale of 0.5 the camera stands (640 - 70) / 0.5 = 1140 to the right of it.
        scene.SetCameraToPosition(house.X + (house.Width / 2) + (((framework.StageArea.Width / 2) - Left) / scale), house.Y, scene.CameraZoom);
        player.Wait(seconds: 2);

        var root = sign.View.Root;
        // The sign has to be pushed a little to the right, clear of the display, but by no more
        // than a quarter of the house's width, so that it still belongs to its house.
        Assert.InRange(root.X + (root.Width / 2), Left + 1, Left + (house.Width * scale / 4) + 1);
    }

    [Fact]
    public void ABuildingNamesItselfToThePointerThatRestsOnIt()
    {
        using var player = Play(City.AtLevel(12));
        var (townhall, tavern) = (player.BuildingModel("townhall"), player.BuildingModel("tavern"));

        player.Hover(player.Thing(townhall));
        player.Wait(seconds: 0.3);
        Assert.Equal([player.Says(townhall.NameLoc!), player.Says("LEVEL_OF", townhall.Level)], player.In(UIView.TooltipBuilding, townhall).Texts);
        player.Picture("tooltip");
        AssertClearOfCounters();
        // Zooming moves the building under a resting pointer, so the tooltip has to find a place
        // below the counters again.
        player.Wheel(player.Thing(townhall), 6);
        player.Wait(seconds: 1);
        AssertClearOfCounters();
        player.Hover(player.Thing(tavern));
        player.Wait(seconds: 0.3);
        // The tooltip of the town hall must have left when the next one came. The tavern shows its
        // name alone, without a line for the level.
        Assert.Equal([tavern], Under(player, UIView.TooltipBuilding));
        Assert.Equal([player.Says(tavern.NameLoc!)], player.In(UIView.TooltipBuilding).Texts);

        player.Hover(player.Control("btnSettings"));
        Assert.False(player.Sees(UIView.TooltipBuilding));

        void AssertClearOfCounters() => Assert.True(
            player.In(UIView.TooltipBuilding).Control("lblText").Place.Y > player.Control("lblFish").Place.Y + 20, "The counters hide the tooltip.");
    }

    [Theory]
    [InlineData(4, true)]
    [InlineData(8, false)]
    public void TheShipyardTellsOfAFreeBerth(int level, bool explains)
    {
        using var player = Play(City.AtLevel(level));
        var bubble = player.In(UIView.BigWorkshopInfo);
        var (used, slots) = (GameContext.VesselsModel.GetSlotUsage(), GameContext.GameValue.ShipSlots);
        // The bubble counts the berths at both levels, but only the lower one also shows the
        // explanation.
        Assert.Equal(($"{used}/{slots}", explains), (bubble.TextOf("lblShips"), bubble.Sees("tooltipPerma")));
        player.Picture($"shipyard{level}");

        bubble.Press("btnOpen");

        Assert.True(player.Sees(ShipShopID.ShopShips));
    }

    [Fact]
    public void AFullFleetLeavesNothingOverTheShipyard()
    {
        using var player = Play(City.AtLevel(4).WithEveryBerthTaken());

        Assert.Empty(player.In(UIView.BigWorkshopInfo).Texts);
    }

    [Fact]
    public void TheLighthouseKeepsItsReportsUntilTheyAreTaken()
    {
        // Two reports wait, one of a material and one of experience. The wood starts at 0, so the
        // 40 at the end can only come from the first.
        using var player = Play(City.AtLevel(20).With(Material.Wood, 0)
            .WithRow("social_contract_reward", new { inst_id = 1, type = "material", def_id = Material.Wood, amount = 40, friend_first_name = "Marit" })
            .WithRow("social_contract_reward", new { inst_id = 2, type = "xp", amount = 25, friend_first_name = "Velmora_Player_7" }));
        var xp = GameContext.PlayerModel.Xp;
        var report = player.In(UIView.TradeReport);

        player.TapOn(player.Building("lighthouse"));
        // A friend whose name looks like a generated one is shown as John Doe.
        Assert.Equal(["John Doe", "25"], report.Row("lstFriends", 1).Texts);
        // Closing the report takes nothing: the lighthouse still offers it, and only the
        // confirmation pays and removes the offer.
        player.Escape();
        player.Picture("lighthouse");
        player.In(UIView.LighthouseInfo).Press("btnOpen");
        report.Press("btnConfirm");

        Assert.Equal((40, xp + 25), (player.Amount(Material.Wood), GameContext.PlayerModel.Xp));
        Assert.False(report.IsOpen || player.In(UIView.LighthouseInfo).Sees("btnOpen"));
    }

    /// <summary>
    /// The views are taken from last to first, and callers that compare a sequence rely on that
    /// order. The cast means that the kind asked for must be one that hangs on a building.
    /// </summary>
    private static List<BuildingModel> Under(GamePlayer player, UIView kind) =>
        [.. player.Views.Where(shown => shown.Id.ModelName == kind.ModelName).Reverse().Select(shown => (BuildingModel)shown.Target!)];
}
