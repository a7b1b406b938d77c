/*
 * Checks what must survive between a place on the map, its server and a restart: chests, festival
 * debts, treasures, voyages and neighbours' wishes. The stories finish or leave something, move
 * the clock or start the game again, and then compare the new state with values noted before.
 * Where something may be paid just once, a further restart shows that it does not come again.
 * Models are looked up anew after a restart, while ids and plain numbers are carried across it.
 */
namespace Ostrel.Tests;

/// <summary>What the places and the game's own server make together.</summary>
public sealed class PlaceStories : Story
{
    private const int AnvilIsle = 655, RedHeel = 680, GullNest = 1338, ShinyThings = 2, FeatherIsle = 1, Lighthouse = 10;

    [Fact]
    public void AContractorsChestThatWasNeverOpenedComesAsAPresentOnce()
    {
        using var player = Play(City.AtLevel(8).WithOpen(ObjectType.Contractor, AnvilIsle, contract: 7));
        var contractor = GameContext.ContractorsModel.GetContractor(AnvilIsle)!;
        // The rewards arrive some time after the start, and the sum below reads them without a
        // null check.
        player.WaitFor(() => contractor.ChestRewardProvider.Rewards is not null);
        player.Finish(contractor);
        // The total is worked out before the first restart: gems in hand plus those in the
        // unopened chest.
        var gems = player.Amount(Material.Gem) + contractor.ChestRewardProvider.Rewards!.Single(reward => reward.DefId == Material.Gem).Amount;

        // The first round brings the present. The second must leave the same total, which shows
        // that it was paid once.
        for (var i = 0; i < 2; i++)
        {
            player.Wait(seconds: 1);
            player.KillAndStartAgain();
            player.WaitForServer();
            player.TakePresents();
            Assert.Equal(gems, player.Amount(Material.Gem));
        }
    }

    [Theory]
    [InlineData("gull_nest", Festival.GullCount)]
    [InlineData("finish_line", Festival.Regatta)]
    [InlineData("hammock_isle", Festival.GreatNap)]
    [InlineData("long_table", Festival.Harvest)]
    public void WhatAFestivalsIslandOwesIsPaidOnceWhenItHasGone(string texture, int festival)
    {
        using var player = Play(City.AtLevel(25).OnLastDayOf(festival, hour: 23));
        player.WaitForServer();
        var place = player.Places.Single(place => place.Texture == texture);
        player.Deliver(place);
        // Noted before the festival ends, because the place and its untaken rewards are the source
        // of the sum.
        var (xp, due) = (GameContext.PlayerModel.Xp, place.Untaken.Where(static reward => reward.ObjectType == ObjectType.Xp).Sum(static reward => reward.Amount));
        // Without something pending the story would pass with nothing owed, so this is made sure
        // of first.
        Assert.True(place.GetConfirmationPending(GameContext.SynchronizedTime.Timestamp) && place.Untaken.Count > 0);
        // Its window goes with it, and leaves nothing to collect a second time.
        player.Visit(place.ObjectType, place.UniqueId);

        // From 23:00 this ends an hour after the festival's last day.
        player.Wait(hours: 2);
        Assert.Equal(player.Says(place.NameLoc!), player.In(UIView.PushItem).TextOf("lblTitle"));
        player.TakePresents();
        Assert.Equal(xp + due, GameContext.PlayerModel.Xp);

        player.QuitAndStartAgain();
        player.WaitForServer();
        Assert.False(player.Sees(UIView.PushItem));
    }

    [Fact]
    public void AnEventsTreasureIsFilledByTheServerAndCanBeFoundAgainNextSeason()
    {
        using var player = Play(City.AtLevel(8).OnDay(4));
        // The second round begins 28 days later and repeats the first assertion: the outpost must
        // be visible and undone again, with no treasure left over.
        for (var season = 0; season < 2; season++)
        {
            var outposts = GameContext.OutpostsModel;
            Assert.Equal((false, false, null), (outposts.GetOutpost(GullNest)!.IsHidden, outposts.GetOutpost(GullNest)!.Done, outposts.GetShiptreasure(ShinyThings)));

            player.Finish(outposts.GetOutpost(GullNest)!);
            // The pattern asks for at least one reward, so an empty list from the server is not
            // enough.
            player.WaitFor(() => outposts.GetShiptreasure(ShinyThings)!.ChestRewardProvider.Rewards is [_, ..]);
            player.QuitAndStartAgain(after: TimeSpan.FromDays(28));
        }
    }

    [Fact]
    public void AShipThatIsStillLoadedFromLastSeasonKeepsItsVoyage()
    {
        using var player = Play(City.AtLevel(14).OnDay(28).WithOpen(ObjectType.Contractor, RedHeel));
        var ship = OwnShips[0];
        // The command is run directly, without a window, with the smallest load: one unit and one
        // sailor.
        new ContractorSendShipCommand(ship, GameContext.ContractorsModel.GetContractor(RedHeel)!, capacityUsed: 1, sailorsUsed: 1).Execute();
        player.Wait(hours: 1);

        // The first start sets the place back to its beginning, the second reads what the first has saved.
        player.QuitAndStartAgain(after: TimeSpan.FromDays(3));
        player.QuitAndStartAgain();

        // The ship is matched by id, as the restart builds new ship models. A lost cargo gives
        // null and fails the comparison.
        Assert.Equal(RedHeel, OwnShips.Single(own => own.ObjectId == ship.ObjectId).Cargo?.MapLocation.UniqueId);
    }

    [Fact]
    public void WrecksNeighboursAndTheEnvoyComeWithWorkThatOutlastsARestart()
    {
        // An older city remembers a single neighbour.
        using var player = Play(City.AtLevel(20).WithBuilding(Lighthouse, 1).Edit(static saved => saved["owned"]!["neighbour_helped"] = 4));
        // Looks the envoy up at each call, so the waits after the restart do not watch a model
        // from before it.
        static EndlessContractorModel Envoy() => (EndlessContractorModel)GameContext.MapModel.GetLocation(FeatherIsle, ObjectType.EndlessContractor)!;

        player.WaitFor(() => Envoy().ContractDataReady && GameContext.SocialContracts.CountUnconfirmed() == 2);
        player.WaitFor(() => GameContext.MapModel.GetLocations(ObjectType.Shipwreck).Count == 1, seconds: 400);
        player.CheckSaving();
        player.Finish(Envoy());
        // ToList fixes the list first, since finishing a wish changes the Done that the filter
        // reads.
        foreach (var wish in GameContext.SocialContracts.GetContractors().Where(static place => !place.Done).ToList())
            player.Finish(wish);
        player.QuitAndStartAgain(after: TimeSpan.FromHours(5));

        // Finishing the envoy's first objective must lead to the second, with its data loaded, and
        // a second wreck has to join the first while the player is away.
        player.WaitFor(() => Envoy() is { CurrentObjectiveId: 2, ContractDataReady: true } && GameContext.MapModel.GetLocations(ObjectType.Shipwreck).Count == 2);
        Assert.Equal((2, 3), (GameContext.SocialContracts.CountUnconfirmed(), GameContext.SocialContracts.RewardsCount));
    }
}
