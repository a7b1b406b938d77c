/*
 * Plays the newer tavern's list of captains: hiring with shards, raising with yarn, and assigning
 * to ships from the tavern, the ship's menu, the fleet list or an island. Cards and rows are found
 * by captain or ship and not by position, except where the position itself is tested. The windows
 * pass the player on to one another, so a story often goes on in the window that the last press
 * opened, and Escape leads back. Results are read from the captain and ship models, and twice from
 * the cargo that a ship brings in.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class RosterStories : TavernStory
{
    /// <summary>
    /// The ids belong to different kinds of things: RainBarrel is a place on the map and Teaspoon a
    /// ship, so their equal numbers do not clash.
    /// </summary>
    private const int WoodpeckerIsle = 261, RainBarrel = 1, TavernId = 6, Teaspoon = 1;

    /// <summary>
    /// A mixed crew for the lists: Pippa is at the top, Thorne is already on ship 1, and those with
    /// 0, 0 are not hired yet but own some shards.
    /// </summary>
    private static City Crowd => City.AtLevel(22).WithCaptain(Pippa, 10, 5).WithCaptain(Benno, 0, 0, shards: 5).WithCaptain(Osman, 4, 2, shards: 7)
        .WithCaptain(Agatha, 4, 1, shards: 12).WithCaptain(Imani, 2).WithCaptain(Thorne, 3, shipId: 1).WithCaptain(46, 0, 0, shards: 6)
        .WithCaptain(Wren, 0, 0, shards: 10).With(Yarn, 12345).With(Tokens, 14);

    [Fact]
    public void ACaptainIsHiredRaisedAndPutOnAShipWhichThenCarriesMore()
    {
        using var player = Play(City.AtLevel(10).WithXp(0).WithCaptain(Osman, 0, 0, shards: 15).With(Yarn, 200).With(Material.Wood, 0));
        var tavern = OpenTavern(player);
        var osman = Captain(Osman);
        Assert.False(CardOf(tavern, Osman).Sees("btnUpgrade"));

        CardOf(tavern, Osman).Press("btnAction");
        // Hiring takes 5 of the 15 shards and leaves the 10 that the next tier will need.
        Assert.Equal((1, 1, 10), (osman.Tier, osman.Level, osman.Shards));

        CardOf(tavern, Osman).Press("btnUpgrade");
        var upgrade = player.In(UIView.TavernCaptainUpgrade);
        upgrade.Press("btnCaptain");
        upgrade.Press("btnCaptain");
        // Two presses raise the level from 1 to 3 for 80 and 93 yarn, which leaves 27 of the 200.
        Assert.Equal((3, 200 - 80 - 93), (osman.Level, player.Amount(Yarn)));
        upgrade.Press("btnCaptain");
        // The same button now raises the tier instead of the level and uses up the 10 shards. The
        // 27 yarn do not pay for another level, hence NEED_XP.
        Assert.Equal((2, 3, 0), (osman.Tier, osman.Level, osman.Shards));
        Assert.Contains("NEED_XP", upgrade.States);

        upgrade.Press("btnShip");
        RowOf(player.In(UIView.TavernChooseShip), FreeShip).Press("btnAction");
        player.Escape();
        player.Wait(seconds: 1);
        player.KillAndStartAgain();

        // The ship is looked up again after the restart, as is the captain further down, so that
        // the comparison is between objects of the running game.
        var ship = FreeShip;
        RaiseNearestIsle();
        var island = player.Visit(ObjectType.Upgradeable, WoodpeckerIsle);
        SendFromList(player.In(UIView.UpgradeableSendShip2));
        Assert.Equal(Captain(Osman), ship.CaptainNew);
        // 26 is what Osman adds at this level and tier. A ship with a capacity of 20 and a factor
        // of 1 would bring 46, counted over the cargo and its bonus.
        Assert.Equal((ship.Capacity + 26) * island.MaterialKoef, ship.Cargo!.Cargo + ship.Cargo.CargoBonus);
    }

    [Fact]
    public void WhoHiresTwoInARowHitsTheButtonOfTheSecond()
    {
        using var player = Play(City.AtLevel(12).WithCaptain(Benno, 0, 0, shards: 5).WithCaptain(Osman, 0, 0, shards: 15).WithCaptain(Pippa, 3));
        var tavern = OpenTavern(player);
        CaptainNewModel[] listed = [.. tavern.Items("lstCaptains").Cast<CaptainNewModel>()];
        // Those who can be hired stand first, so rows 0 and 1 are Benno and Osman in the order of
        // the list, with Pippa behind them.
        Assert.Equal([true, true, false], listed[..3].Select(static captain => captain.IsHireable));

        tavern.Row("lstCaptains", 0).Press("btnAction");
        tavern.Row("lstCaptains", 1).Press("btnAction");

        player.Picture("hired-two");
        Assert.True(listed[0].IsHired && listed[1].IsHired);
        // The list must not be sorted again after a hire. Otherwise the second press, aimed at row
        // 1, could land on someone else.
        Assert.Equal(listed, tavern.Items("lstCaptains"));
    }

    [Fact]
    public void TheRosterIsSortedFilteredAndExplained()
    {
        using var player = Play(Crowd);
        var tavern = OpenTavern(player);
        // Reads the list at each call, so the same function serves before and after sorting and
        // filtering.
        int[] Listed() => [.. tavern.Items("lstCaptains").Cast<CaptainNewModel>().Select(static captain => captain.DefId)];

        Assert.Equal([Benno, Pippa, Osman, Imani, Thorne, Agatha, 46], Listed()[..7]);
        // 12,345 yarn is shortened to "12 K", and the first page has no button back.
        Assert.Equal(("12 K", false), (tavern.TextOf("lblCaptainXp"), tavern.Sees("btnPrev")));
        tavern.Press("btnRarity");
        Assert.Equal([Benno, Thorne, Imani, Agatha, Osman, Pippa, 46], Listed()[..7]);
        player.Picture("roster-rarities");
        tavern.Press("btnNext");
        player.Picture("roster-second-page");
        // Wren has 10 shards, twice what hiring Osman takes, and still cannot be hired in this
        // city.
        Assert.False(CardOf(tavern, Wren).Sees("btnAction"));
        player.Picture("roster-locked");

        tavern.Press("btnFilter");
        player.Picture("roster-filter");
        tavern.Press("btnWood");
        // The filter is compared as a whole and not by its first seven, so it must leave out every
        // other captain.
        Assert.Equal([Osman, 44], Listed());
        tavern.Press("btnFilter");
        tavern.Press("btnCrew");
        CardOf(tavern, Pippa).Press("btnUpgrade");
        // Pippa cannot be raised any further, so the button for it is missing.
        Assert.False(player.In(UIView.TavernCaptainUpgrade).Sees("btnCaptain"));
        player.Picture("captain-at-the-top");
        player.Escape();
        CardOf(tavern, 49).Press("btnGetShards");
        // Asking for more shards leads to the recruitment page of the same window.
        Assert.Contains("GACHA", tavern.States);

        tavern.Press("btnInfo");
        player.In(UIView.TavernNewInfo).Press("btnOk");
    }

    [Fact]
    public void NoCaptainIsOnTwoShipsAndABusyShipIsBroughtHomeFirst()
    {
        // The wood starts at zero, so any wood found later must come from the cargo of the busy
        // ship.
        using var player = Play(Crowd.WithXp(0).With(Material.Wood, 0));
        var (first, second) = (GameContext.VesselsModel.GetShip(1)!, GameContext.VesselsModel.GetShip(2)!);
        player.Visit(ObjectType.Upgradeable, WoodpeckerIsle);
        var island = player.In(UIView.UpgradeableSendShip2);
        RowOf(island, second).Press("btnSelect");
        RowOf(island, second).Press("btnCaptain");
        // Thorne already serves on the first ship and is not offered when a captain is chosen for
        // the second one from the island.
        Assert.DoesNotContain(Captain(Thorne), player.In(UIView.TavernNew).Items("lstCaptains"));
        CardOf(player.In(UIView.TavernNew), Agatha).Press("btnAction");
        RowOf(island, second).Press("btnAction");
        player.Escape();
        player.Press("btnHome");

        var tavern = OpenTavern(player);
        Assert.Contains("IN_USE", CardOf(tavern, Agatha).States);
        CardOf(tavern, Thorne).Press("btnAction");
        var chooser = player.In(UIView.TavernChooseShip);
        // The captain's present ship leads the list.
        Assert.Equal(first, chooser.Items("lstShips")[0]);
        player.Picture("chooser");
        // The same button does three things in turn: the first press asks for gems to bring the
        // ship home, the second collects its cargo, and only the third puts Thorne on board.
        RowOf(chooser, second).Press("btnAction");
        player.PayGems();
        player.Picture("chooser-collect");
        RowOf(chooser, second).Press("btnAction");
        Assert.True(player.Amount(Material.Wood) > 0);
        RowOf(chooser, second).Press("btnAction");
        // Thorne's move clears his old ship and also sends Agatha ashore, who had been on the
        // second one.
        Assert.Equal((null, Captain(Thorne), 0), (first.CaptainNew, second.CaptainNew, Captain(Agatha).ShipId));

        CardOf(tavern, Thorne).Press("btnAction");
        RowOf(chooser, second).Press("btnAction");
        // Pressing the captain's own ship takes him off again, and the chooser stays open.
        Assert.Equal((null, true), (second.CaptainNew, player.Sees(UIView.TavernChooseShip)));
    }

    [Fact]
    public void ASlowDoubleClickOnAShipPressesNothingInTheTavernBehind()
    {
        using var player = Play(new[] { Pippa, Benno, Osman, Agatha }.Aggregate(City.AtLevel(12), static (town, captain) => town.WithCaptain(captain, 3)));
        var tavern = OpenTavern(player);
        CardOf(tavern, Pippa).Press("btnAction");

        // It has lain over the button that trains another captain.
        player.TapOn(player.In(UIView.TavernChooseShip).Row("lstShips", 1).Control("btnAction").Near(0.5, 0.1), times: 2, pause: 400);

        Assert.True(Captain(Pippa).ShipId > 0);
        Assert.False(player.Sees(UIView.TavernCaptainUpgrade) || player.Sees(UIView.TavernChooseShip));
    }

    [Fact]
    public void HiringOnALaterPageLeavesTheListWhereItIs()
    {
        // Builds six captains with consecutive ids from Pippa on, each with 5 shards, enough to be
        // hired. They help to fill more than one page.
        var city = Enumerable.Range(Pippa, 6).Aggregate(City.AtLevel(22), static (town, captain) => town.WithCaptain(captain, 0, 0, shards: 5));
        using var player = Play(city);
        var tavern = OpenTavern(player);
        tavern.Press("btnNext");

        CardOf(tavern, Pippa).Press("btnAction");

        // A visible button back shows that the list has not jumped to its first page.
        Assert.Equal((true, true), (Captain(Pippa).IsHired, tavern.Sees("btnPrev")));
    }

    /// <summary>
    /// The values are the chapter, the number of the task within its story quest, and the voyages
    /// that the task asks for.
    /// </summary>
    [Theory]
    [InlineData(5, 2, 2)]
    [InlineData(13, 1, 3)]
    public void TheChaptersThatAskForACaptainAreServedFromTheShipsMenuAndTheFleetsList(int chapter, int task, int voyages)
    {
        using var player = Play(City.AtLevel(chapter).WithXp(0).InChapter(chapter).WithBuilding(TavernId, 1).WithoutShips().WithShip(Teaspoon).WithCaptain(Pippa)
            .With(Material.Wood, 0));
        // The city has one ship only, which keeps Single valid and makes every voyage count for
        // the ship that carries Pippa.
        var (ship, tavern) = (OwnShips.Single(), player.In(UIView.TavernNew));
        player.TapOn(player.Thing(ship));
        player.In(UIView.ShipContextMenu).Press("btnAdd");
        CardOf(tavern, Pippa).Press("btnAction");
        player.GoToMap();
        player.Press("btnFleet");
        RowOf(player.In(UIView.FleetOverview2), ship).Press("btnCaptain");
        Assert.Contains("UNASSIGN", CardOf(tavern, Pippa).States);
        player.Escape();
        player.Escape();

        RaiseNearestIsle();
        player.Visit(ObjectType.Upgradeable, WoodpeckerIsle);
        var island = player.In(UIView.UpgradeableSendShip2);
        for (var voyage = 0; voyage < voyages; voyage++)
        {
            // The select button shows only while the row is not yet selected, so later rounds may
            // have to skip it.
            if (RowOf(island, ship).Sees("btnSelect"))
                RowOf(island, ship).Press("btnSelect");
            // The first press sends the ship; after the delivery, the same button collects the
            // cargo, so that the ship can leave again.
            RowOf(island, ship).Press("btnAction");
            WaitForDeliveries(player);
            RowOf(island, ship).Press("btnAction");
        }
        player.WaitForServer();

        var goal = GameContext.Quests.GetQuestByType("story")!.GetTask(task)!;
        Assert.Equal((voyages, voyages), (goal.Progress, goal.RequiredProgress));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABadgeOpensTheTavernThatThePlayerHas(bool newer)
    {
        using var player = Play(City.AtLevel(8).WithFeature("new_captains", newer));
        using var button = new Button(GameContext.UIFactory);
        var badge = new TavernBadge();
        // The badge is built by hand here, so its button has to be bound under the name btnBadge
        // before Start is called.
        ComponentBinder.Bind(badge, new Dictionary<string, object> { ["btnBadge"] = button });
        badge.Start();

        button.OnTriggered.Dispatch();

        // One of the two taverns must open and the other must stay closed.
        Assert.Equal((newer, !newer), (player.Sees(UIView.TavernNew), player.Sees(UIView.Tavern)));
    }

    [Fact]
    public void WhoeverLacksYarnIsShownThePlaceThatGivesIt()
    {
        using var player = Play(City.AtLevel(10).WithCaptain(Osman).With(Yarn, 0));
        player.Visit(ObjectType.Upgradeable);
        var ship = FreeShip;
        RowOf(player.In(UIView.UpgradeableSendShip2), ship).Press("btnCaptain");
        CardOf(player.In(UIView.TavernNew), Osman).Press("btnUpgrade");

        // With no yarn the press raises nothing and leads to the place on the map instead.
        player.In(UIView.TavernCaptainUpgrade).Press("btnCaptain");
        player.Wait(seconds: 1);

        player.Picture("yarn-place");
        var place = player.PlaceOnMap(GameContext.MapModel.GetLocation(RainBarrel, ObjectType.Refresheable)!);
        // Nothing may cover the place, or the tap that follows would hit something else.
        Assert.Null(place.Obstacle);
        player.TapOn(place);
        RowOf(player.In(UIView.RefresheableSendShip2), ship).Press("btnAction");
        // Osman is still at level 1, and the ship sent to that place is fetching yarn, so the way
        // shown does help.
        Assert.Equal((1, Yarn), (Captain(Osman).Level, ship.Cargo!.OutputId));
    }
}
