/*
 * Plays the older tavern, the one shown while the feature new_captains is off, and the move of its
 * captains to the newer one. Most stories start from a city with that feature off, open the tavern
 * and find a card by the captain object it stands for. The last two leave the feature as the city
 * has it, because they check what an older captain turns into at the next start. Captains are
 * hired through the windows or written straight into the saved game as rows, and the results are
 * read from CaptainsModel, the ships and the player's stock.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class OlderTavernStories : SendingStory
{
    private const int Osman = 3, Amadi = 5, Yarn = 40, Tokens = 41, WoodpeckerIsle = 261, SlipperBay = 695, IronGrandma = 18;

    /// <summary>
    /// Builds a new city at each use, so no test changes the start of another. The 500 gems are the
    /// amount that the story of the interrupted purchase expects to find untouched.
    /// </summary>
    private static City Town => City.AtLevel(14).WithXp(0).WithFeature("new_captains", false).With(Material.Gem, 500);

    /// <summary>
    /// Looked up at each use, so that after a restart the calls go to the model of the game then
    /// running.
    /// </summary>
    private static CaptainsModel Captains => GameContext.CaptainsModel;

    [Fact]
    public void TwoCaptainsCannotBeHiredWithTheMoneyForOneAndOneIsDismissed()
    {
        using var player = Play(Town);
        var tavern = Open(player);
        // Offers without a gem price are the ones paid in coins. The test needs at least two of
        // them.
        var offers = Captains.RotatedCaptains.Where(static captain => captain.GemPrice == 0).ToList();
        // The stock is set to the price of the first offer exactly, so that hiring it leaves
        // nothing for the second.
        SetStock(Material.Coin, CaptainOfferRules.PriceOf(offers[0]).Amount);

        CardOf(tavern, offers[0]).Press("btnBuy");
        player.Picture("older-hired");
        Assert.Equal((0, 1), (player.Amount(Material.Coin), Captains.CaptainCount));
        Assert.Contains("SOLD_OUT", CardOf(tavern, offers[0]).States);
        Assert.False(CardOf(tavern, offers[1]).Sees("btnBuy"));
        player.Picture("older-too-dear");

        tavern.Press("btnMyCaptains");
        tavern.Row("lstCaptains", 0).Press("btnRemove");
        player.In(UIView.SellCaptain).Press("btnSell");
        // With the only captain dismissed, the list holds nothing but the entry that leads to more
        // captains.
        Assert.Equal([TavernRenderer.MoreCaptains], tavern.Items("lstCaptains"));
    }

    [Fact]
    public void ACaptainWhoIsHiredForAShipTakesThePlaceOfItsLastOne()
    {
        using var player = Play(WithOsman(Town, "shop", shipId: 1));
        var ship = GameContext.VesselsModel.GetShip(1)!;
        var osman = ship.Captain!;
        var offer = Captains.RotatedCaptains.First(static captain => captain.GemPrice > 0);
        // The handle can be taken before the window is open; it is used only after Open and the
        // wait.
        var tavern = player.In(UIView.Tavern);
        TavernWindows.Open(ship);
        player.Wait(seconds: 1);

        tavern.Press("btnCaptains");
        CardOf(tavern, offer).Press("btnGemBuy");
        player.PayGems();
        // The new captain is on the ship, the former one is left with ship id 0, which means no
        // ship, and the tavern has closed by itself.
        Assert.Equal((offer, 0, false), (ship.Captain!.Definition, osman.ShipId, player.Sees(UIView.Tavern)));

        player.TapOn(player.Thing(ship));
        player.In(UIView.ShipContextMenu).Press("btnSwitch");
        tavern.Press("btnFlat");
        CardOf(tavern, osman).Press("btnSwitch");
        // Osman is switched back from the list of the player's own captains. Single makes sure
        // that the other one has left the ship.
        Assert.Equal(osman, Captains.GetMyCaptains([ship.ObjectId]).Single());

        RaiseNearestIsle();
        var island = player.Visit(ObjectType.Upgradeable, WoodpeckerIsle, ship);
        player.In(UIView.UpgradeableSendShip).Press("btnSend");
        // 30 is the bonus_amount that WithOsman writes. With a capacity of 20 and a factor of 2
        // the load would be (20 + 30) * 2 = 100, counted over the plain cargo and the bonus
        // together.
        Assert.Equal((ship.Capacity + 30) * island.MaterialKoef, ship.Cargo!.Cargo + ship.Cargo.CargoBonus);
    }

    [Fact]
    public void AtTheLastLevelACaptainForExperienceBringsCoins()
    {
        using var player = Play(City.AtLevel(41).WithFeature("new_captains", false).WithoutShips().WithShip(IronGrandma).WithOpen(ObjectType.Contractor, SlipperBay).With(Material.MechanicalParts, 300)
            .WithRow("captain", new { inst_id = 1, def_id = Amadi, charges = 3, bonus_amount = 30, source_type = "shop", ship_id = 1 }));
        var ship = GameContext.VesselsModel.GetShip(1)!;
        player.Visit(ObjectType.Contractor, SlipperBay, ship);
        player.In(UIView.ContractorSendShip).Press("btnSend");
        WaitForDeliveries(player);
        // Both are noted after the arrival but before the cargo is handled, so the difference is
        // only what the handling brings.
        var (cargo, coins) = (ship.Cargo!, player.Amount(Material.Coin));

        ShipUiUtil.HandleShipCargo(cargo);

        // The 1.3 comes from the bonus_amount of 30 in the row above. An XpForSail of 11 gives
        // 14.3, rounded up to 15, times the ship's slots. The tolerance allows one coin of
        // rounding for each slot.
        Assert.Equal(coins + (Math.Ceiling(cargo.XpForSail * 1.3) * ship.SlotUsage), player.Amount(Material.Coin), tolerance: ship.SlotUsage);
        // The voyage uses up one of the three charges.
        Assert.Equal(2, Captains.GetCaptain(1)!.Charges);
    }

    [Fact]
    public void ACaptainWhoLeftDuringTheQuestionIsNotBoughtNorAnotherInHisPlace()
    {
        using var player = Play(Town);
        var tavern = Open(player);
        var offer = Captains.RotatedCaptains.First(static captain => captain.GemPrice > 0);
        CardOf(tavern, offer).Press("btnGemBuy");

        // Waits through as many changes of the offers as it takes until this captain is gone,
        // since one change might bring him again.
        while (Captains.RotatedCaptains.Contains(offer))
            player.Wait(hours: 8);
        player.Wait(seconds: 1);

        // The open question must have vanished with its captain; otherwise an answer could still
        // buy whoever now stands in that place.
        Assert.False(player.Sees(GameContext.PlayerModel.GemPaymentConfirmID));
        Assert.Equal((500, 0), (player.Amount(Material.Gem), Captains.CaptainCount));
    }

    [Fact]
    public void TheClubTheEventAndAVideoBringMoreCaptains()
    {
        using var player = Play(Town.AsTester().OnDay(25));
        player.Escape();
        var tavern = Open(player);
        Assert.Contains("SUBSCRIPTION_AVAIL", tavern.Row("lstCaptains", 0).States);
        player.Picture("older-club");
        var club = SubscriptionModel.FindDefinition(1)!;
        GameContext.Subscription.SetActive(club, GameContext.SynchronizedTime.Timestamp, club.PricesNew![0]);
        // The club is activated in the model and not through a purchase, so the update has to be
        // dispatched for the tavern to show it.
        GameContext.Subscription.DispatchUpdated();
        var trips = tavern.Row("lstCaptains", 0).TextOf("lblCharge");
        tavern.Row("lstCaptains", 0).Press("btnCollect");
        // Two checks in one: the label is the same before and after collecting, and it is the text
        // TAVERN_STAYS.
        Assert.Equal((trips, player.Says("TAVERN_STAYS")), (tavern.Row("lstCaptains", 0).TextOf("lblCharge"), trips));
        Assert.Equal((1, false), (Captains.CaptainCount, tavern.Row("lstCaptains", 0).Sees("btnCollect")));

        var seed = Captains.CptSeed;
        player.WaitFor(() => tavern.CanPress("btnWatchAd"));
        player.Picture("older-video");
        tavern.Press("btnWatchAd");
        player.Wait(seconds: 2);
        // A changed seed is the sign that the video has brought new offers.
        Assert.NotEqual(seed, Captains.CptSeed);

        tavern.Press("btnEvent");
        player.Picture("older-event");
        tavern.Row("lstCaptains", 0).Press("btnBuy");
        Assert.Equal(2, Captains.CaptainCount);
        Assert.Contains("SOLD_OUT", tavern.Row("lstCaptains", 0).States);
        // The captain from the event is the one whose EventId is not 0. Once he is sold, the event
        // can offer him again.
        Captains.SellCaptain(Captains.GetMyCaptains().Single(static captain => captain.EventId != 0).ObjectId);
        Assert.DoesNotContain("SOLD_OUT", tavern.Row("lstCaptains", 0).States);
    }

    [Fact]
    public void ATesterIsToldOnceThatHisOlderCaptainsHaveMoved()
    {
        using var player = Play(WithOsman(City.AtLevel(14).WithXp(0).AsTester(), "shop"));
        player.WaitForServer();
        player.In(UIView.CaptainMigration).Press("btnOk");

        player.QuitAndStartAgain();
        player.WaitForServer();

        // The experience started at 0, and 10 came with the move. A second message or payment
        // after the restart would show in the first two values, while the count shows that the
        // captain was kept.
        Assert.Equal((10, false, 1), (player.Xp, player.Sees(UIView.CaptainMigration), Captains.CaptainCount));
    }

    [Fact]
    public void BesideTheNewerTavernAnOlderCaptainWhoWasWonBringsYarnAndTokensOnce()
    {
        using var player = Play(WithOsman(City.AtLevel(14), SourceType.BattlepassReward).With(Yarn, 0).With(Tokens, 0));
        // Goes through the start twice, closing two windows each time, so that a payment repeated
        // at the second start would show as 600 and 8 instead of 300 and 4.
        for (var start = 0; start < 2; start++)
        {
            player.WaitForServer();
            for (var window = 0; window < 2; window++)
                player.Escape();
            player.QuitAndStartAgain();
        }

        Assert.Equal((300, 4), (player.Amount(Yarn), player.Amount(Tokens)));
    }

    /// <summary>
    /// Writes the captain as a saved row with id 1 and sets ai_captain one above it; keep the two
    /// in step if rows are added. A shipId of 0 leaves him without a ship.
    /// </summary>
    private static City WithOsman(City city, string source, int shipId = 0) => city
        .WithRow("captain", new { inst_id = 1, def_id = Osman, charges = 3, bonus_amount = 30, source_type = source, ship_id = shipId })
        .Edit(static saved => saved["ai_captain"] = 2);

    private static ScreenPart Open(GamePlayer player)
    {
        player.Press("btnCaptains");
        return player.In(UIView.Tavern);
    }

    /// <summary>
    /// Both sides are of type object, so == compares references. The captain must be the very
    /// instance that the list holds, not an equal copy.
    /// </summary>
    private static ScreenPart CardOf(ScreenPart tavern, object captain) => tavern.Row<object>("lstCaptains", one => one == captain);
}
