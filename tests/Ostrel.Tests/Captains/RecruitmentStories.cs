/*
 * Plays the recruitment page of the newer tavern, where slots give shards of captains for tokens,
 * gems, a video or a store payment. A test opens the page, notes with Holds what a slot contains,
 * buys it, and then compares the sum of all shards with what was promised. That order is needed,
 * because a bought slot may be filled anew or disappear. Waits of eight hours bring the next
 * rotation, and restarts or a cut line show whether a purchase is lost, or counted twice, on the
 * way.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class RecruitmentStories : TavernStory
{
    /// <summary>
    /// The 11 tokens pay for exactly one more Lemonade and one Round. Round costs 9, as the story
    /// of the closed chest shows, which leaves 2 for Lemonade.
    /// </summary>
    private static City Town => City.AtLevel(22).With(Tokens, 11).With(Material.Gem, 100).With(Yarn, 0);

    /// <summary>
    /// Sums over every captain, hired or not, so a test need not know whom a slot has drawn.
    /// </summary>
    private static int AllShards => GameContext.CaptainsNewModel.GetCaptains().Sum(static captain => captain.Shards);

    [Fact]
    public void TheFirstLemonadeIsFreeTheNextOnesCostTokensAndTheRotationBringsAFreeOneAgain()
    {
        using var player = Play(Town);
        var tavern = OpenTavern(player, recruitment: true);
        // Looking at the slot is enough to clear the alert on the tavern; nothing has to be
        // bought. The two Escapes close the info and then the tavern.
        SlotOf(tavern, Round).Press("btnInfo");
        player.Escape();
        player.Escape();
        Assert.False(player.Sees("grpAlertTavern"), "The player has seen the new draw.");

        OpenTavern(player, recruitment: true);
        SlotOf(tavern, Lemonade).Press("btnBuy");
        // The first Lemonade leaves all 11 tokens and gives enough shards to hire Pippa.
        Assert.Equal((true, 11), (Captain(Pippa).IsHireable, player.Amount(Tokens)));
        player.WaitForServer();
        // Whom he has got stays under the tick, and the next one comes with a price of her own.
        player.Picture("slot-bought");
        var card = SlotOf(tavern, Lemonade);
        Assert.Equal((Captain(Pippa).NameLoc.Localized(), false), (card.TextOf("lblName"), card.Sees("btnBuy")));
        player.Wait(seconds: 2);
        player.Picture("slot-next");
        // After two seconds the card must have moved on to the captain that the model now holds
        // for this slot.
        Assert.Equal(Captain(GameContext.CaptainsNewModel.GetGachaSlot(Lemonade)!.Shards[0].CaptainDefId).NameLoc.Localized(), card.TextOf("lblName"));
        // The content is added before the press, since afterwards the slot may hold the next draw.
        // The same goes for Round below.
        var expected = AllShards + Holds(Lemonade);
        SlotOf(tavern, Lemonade).Press("btnBuy");
        expected += Holds(Round);
        SlotOf(tavern, Round).Press("btnBuy");
        // There is no wait for the server before the kill, so both purchases must already be saved
        // on the device.
        player.KillAndStartAgain();
        Assert.Equal((expected, 0), (AllShards, player.Amount(Tokens)));

        tavern = OpenTavern(player, recruitment: true);
        SlotOf(tavern, Lemonade).Press("btnBuy");
        // With no tokens left the press only brings a hint, and the shards stay as they were.
        Assert.Equal((true, expected), (player.Sees(UIView.TextHint), AllShards));
        player.Picture("slot-too-dear");
        player.Escape();
        // Eight hours later a new rotation makes the slot free again and sets the alert once more.
        player.Wait(hours: 8);
        Assert.True(player.Sees("grpAlertTavern"));
        OpenTavern(player, recruitment: true);
        Assert.Contains("FOR_FREE", SlotOf(tavern, Lemonade).States);
    }

    [Fact]
    public void GemsBuyYarnAndOneFeastForEachRotationButNothingThatWasRotatedAway()
    {
        using var player = Play(Town);
        var tavern = OpenTavern(player, recruitment: true);
        SlotOf(tavern, Feast).Press("btnBuy");
        // The question about the gems stays unanswered until the rotation is over. It must then be
        // gone, with nothing paid and nothing given.
        player.Wait(hours: 8, seconds: 5);
        Assert.False(player.Sees(GameContext.PlayerModel.GemPaymentConfirmID));
        Assert.Equal((100, 0), (player.Amount(Material.Gem), AllShards));

        SlotOf(tavern, LongStory).Press("btnBuy");
        player.PayGems();
        player.Picture("slots-second-page");
        // 30 of the 100 gems are gone, and they brought 400 yarn and 2 tokens on top of the 11.
        Assert.Equal((70, 400, 13), (player.Amount(Material.Gem), player.Amount(Yarn), player.Amount(Tokens)));

        // A captain may appear only once within a slot, though different slots may share one.
        Assert.All(GameContext.CaptainsNewModel.GatchaSlots, static slot => Assert.Distinct(slot.Shards.Select(static shard => shard.CaptainDefId)));
        var expected = Holds(Feast);
        SlotOf(tavern, Feast).Press("btnBuy");
        player.PayGems();
        player.In(UIView.ShardChestOpened).Press("btnCollect");
        player.QuitAndStartAgain();
        // The feast took 60 of the remaining 70 gems. After the restart its slot is missing, since
        // it can be bought once in a rotation.
        Assert.Equal((10, expected), (player.Amount(Material.Gem), AllShards));
        Assert.Null(GameContext.CaptainsNewModel.GetGachaSlot(Feast));
    }

    [Fact]
    public void LimitedSlotsRunOutAndTheOfferOfTheSeasonComesBackInTheNext()
    {
        using var player = Play(Town.With(Tokens, 100).OnDay(9));
        var tavern = OpenTavern(player, recruitment: true);
        player.Picture("slots-lemonade-day");
        for (var time = 0; time < 3; time++)
        {
            SlotOf(tavern, LemonadeDay).Press("btnBuy");
            player.In(UIView.ShardChestOpened).Press("btnCollect");
        }
        var guest = Captain(GameContext.CaptainsNewModel.GetGachaSlot(Guest)!.Shards[0].CaptainDefId);
        // Keeps the shards owned before and the shards in one purchase. With 4 owned and 3 in the
        // slot, two purchases would have to end at 4 + 2 * 3 = 10.
        var shards = (guest.Shards, Holds(Guest));
        for (var time = 0; time < 2; time++)
        {
            // Server and card get time after a purchase, so that the second press meets a button
            // that is ready again.
            SlotOf(tavern, Guest).Press("btnBuy");
            player.WaitForServer();
            player.Wait(seconds: 2);
        }
        Assert.Equal((shards.Item1 + 2 * shards.Item2, guest.NameLoc.Localized()), (guest.Shards, SlotOf(tavern, Guest).TextOf("lblName")));
        var tokens = player.Amount(Tokens);
        SlotOf(tavern, Guest).Press("btnBuy");
        // The third attempt meets the limit of two: a hint appears and no token is taken, although
        // tokens are left.
        Assert.Equal((true, tokens), (player.Sees(UIView.TextHint), player.Amount(Tokens)));
        player.Picture("slots-sold-out");

        player.QuitAndStartAgain(TimeSpan.FromHours(9));
        player.WaitForServer();
        // Nine hours on, the day's slot is gone, and the count of purchases for the guest has
        // started again from zero.
        Assert.Equal((false, 0), (IsOffered(LemonadeDay), GameContext.CaptainsNewModel.GetGachaSlot(Guest)!.PurchasedCount));
        player.QuitAndStartAgain(TimeSpan.FromDays(28));
        player.WaitForServer();
        Assert.True(IsOffered(LemonadeDay));
    }

    [Fact]
    public void AChestThatIsClosedBeforeItsDrawComesCostsNothing()
    {
        // 18 tokens would pay for two Rounds at 9 each. That 9 are left at the end shows that only
        // the first one was charged.
        using var player = Play(Town.With(Tokens, 18));
        var tavern = OpenTavern(player, recruitment: true);
        var chest = player.In(UIView.ShardChestOpened);
        player.CutTheLine();
        SlotOf(tavern, Round).Press("btnBuy");
        chest.Press("btnCollect");
        // The first Round could still be collected with the line cut, since its draw was already
        // there. The shards are counted after it, so that the second purchase must add nothing.
        var shards = AllShards;

        SlotOf(tavern, Round).Press("btnBuy");
        // The next draw would have to come over the cut line, so there is nothing to collect yet.
        // After ten seconds the button appears all the same and closes the chest empty.
        Assert.False(chest.Sees("btnCollect"));
        player.Wait(seconds: 10);
        chest.Press("btnCollect");
        player.MendTheLine();
        player.WaitForServer();

        Assert.Equal((9, shards), (player.Amount(Tokens), AllShards));
    }

    [Fact]
    public void NobodyAboveThePlayersLevelIsDrawnAndASlotWithoutCaptainsDoesNotStopTheRotation()
    {
        using var player = Play(City.AtLevel(6));
        var model = GameContext.CaptainsNewModel;
        for (var rotation = 0; rotation < 5; rotation++)
        {
            player.WaitForServer();
            // The next change must lie ahead, at most 8 * 3600 = 28,800 seconds away. A rotation
            // that had stopped would fall to zero or below in the following round.
            Assert.InRange(model.GatchaRotTime - GameContext.SynchronizedTime.Timestamp, 1, 8 * 3600);
            Assert.All(model.GatchaSlots.SelectMany(static slot => slot.Shards), static shard => Assert.InRange(Captain(shard.CaptainDefId).UnlockLevel, 1, 6));
            Assert.False(IsOffered(Guest));
            // Five seconds more than a rotation, so that each round looks at a new set of slots.
            player.Wait(hours: 8, seconds: 5);
        }
    }

    /// <summary>
    /// The same slot shows different odds by player level: at 12 neither epic nor legendary
    /// captains can come, at 33 they have 19 and 9 percent.
    /// </summary>
    [Theory]
    [InlineData(12, 0, 0)]
    [InlineData(33, 19, 9)]
    public void TheOddsAreThoseOfTheCaptainsWhoMayCome(int level, int epic, int legendary)
    {
        using var player = Play(City.AtLevel(level));
        SlotOf(OpenTavern(player, recruitment: true), Feast).Press("btnInfo");
        var odds = player.In(UIView.TavernGachaTooltip);
        player.Picture($"odds-{level}");

        Assert.Equal(($"{epic}%", $"{legendary}%"), (odds.TextOf("lblEpicValue"), odds.TextOf("lblLegendaryValue")));
    }

    /// <summary>
    /// Five shares come back, however few chances go in, with rarities numbered from 1. Three equal
    /// chances give 34, 33 and 33, so that the sum is 100. One part in 301 is shown as "&lt;1" and
    /// not as 0, while 67 and 33 already make the 100. No entries at all give 20 each, but entries
    /// that are all zero give zeros.
    /// </summary>
    [Theory]
    [InlineData(new int[0], new[] { "20", "20", "20", "20", "20" })]
    [InlineData(new[] { 1, 1, 1 }, new[] { "34", "33", "33", "0", "0" })]
    [InlineData(new[] { 0, 200, 100, 0, 1 }, new[] { "0", "67", "33", "0", "<1" })]
    [InlineData(new[] { 0, 0 }, new[] { "0", "0", "0", "0", "0" })]
    public void TheChancesOfTheRaritiesAreWholePercents(int[] chances, string[] shares) =>
        Assert.Equal(shares, TavernGachaTooltip.SharesOf([.. chances.Select(static (chance, index) => (index + 1, chance))]));

    [Fact]
    public void AVideoPaysOnceUntilItsPauseIsOver()
    {
        using var player = Play(Town.AsTester());
        var tavern = OpenTavern(player, recruitment: true);
        var expected = Holds(ForVideo);
        player.WaitFor(() => SlotOf(tavern, ForVideo).CanPress("btnWatchAd"));
        player.Picture("slots-tester");

        SlotOf(tavern, ForVideo).Press("btnWatchAd");
        // Announces changed slots while the video is still running, which makes the page refresh.
        // The reward must neither be lost nor paid twice through it.
        GameContext.CaptainsNewModel.Announce(CaptainsNewModelEvent.GachaSlotsUpdated);
        player.Wait(seconds: 3);

        // The city starts without shards, so the whole sum must be the content of this one slot,
        // and no token may be spent.
        Assert.Equal((expected, 11), (AllShards, player.Amount(Tokens)));
        Assert.Contains("VIDEOADD_TIMEOUT", SlotOf(tavern, ForVideo).States);
        player.Picture("slots-video-pause");
        player.Wait(minutes: 10);
        player.WaitFor(() => SlotOf(tavern, ForVideo).CanPress("btnWatchAd"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatTheStoreWasPaidForArrivesOnce(bool killed)
    {
        using var player = Play(Town.AsTester());
        var tavern = OpenTavern(player, recruitment: true);
        var confirmation = player.In(UIView.CaptainGachaPaymentConfirmation);
        // With Shift held during the press, the purchase ends without a delivery; the check for
        // zero shards below confirms it. The key must be released before the second attempt.
        player.SendKey(GKeyCode.Shift, down: true);
        SlotOf(tavern, FromStore).Press("btnBuy");
        player.SendKey(GKeyCode.Shift, down: false);
        player.Wait(seconds: 2);
        confirmation.Press("btnOk");
        Assert.Equal(0, AllShards);

        var (expected, captains) = (Holds(FromStore), GameContext.CaptainsNewModel.GetGachaSlot(FromStore)!.Shards.Count);
        SlotOf(tavern, FromStore).Press("btnBuy");
        player.Wait(seconds: 3);
        // When killed is true, the game is ended before the player has confirmed the payment, so
        // the delivery has to happen at the next start.
        if (!killed)
        {
            confirmation.Press("btnOk");
            Assert.Equal(captains, player.In(UIView.ShardChestOpened).Items("lstItems").Count);
            player.Wait(seconds: 1);
        }
        // The first restart may deliver what is still owed; the second one would reveal a delivery
        // that is repeated at every start.
        player.KillAndStartAgain();
        player.WaitForServer();
        player.KillAndStartAgain();

        Assert.Equal((expected, false), (AllShards, IsOffered(FromStore)));
    }

    /// <summary>
    /// The slot must exist at the moment of the call, or this fails. IsOffered is the way to ask
    /// about a slot that may be missing.
    /// </summary>
    private static int Holds(int slot) => GameContext.CaptainsNewModel.GetGachaSlot(slot)!.Shards.Sum(static shard => shard.Amount);

    private static bool IsOffered(int slot) => GameContext.CaptainsNewController.GetCurrentGatchaSlots().Exists(one => one.Def.DefId == slot);
}
