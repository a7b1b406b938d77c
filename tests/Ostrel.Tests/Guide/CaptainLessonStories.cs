/*
 * Plays the lessons about the tavern's captains, in which a pilot speaks and a hand points at what
 * to press. Each story builds a city with the captains, goods and lessons it needs and starts a
 * player in it. Learn carries a lesson through to its end, while FollowTheHand goes step by step,
 * so that a story can stop midway to tap elsewhere, kill the game or compare what is shown. The
 * outcome is then read from the captain's tier, level, shards and ship.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class CaptainLessonStories : TavernStory
{
    /// <summary>
    /// The numbers of the lessons. The keys of their texts contain them too: GUIDE_85_1 belongs to
    /// NextRank and GUIDE_81_4 to Introduction.
    /// </summary>
    private const int Introduction = 81, Hiring = 88, Usage = 82, Levelup = 83, MaxLevel = 84, NextRank = 85, Info = 86, ShardsIntoYarn = 87;

    [Fact]
    public void AFreshlyRenovatedTavernLeadsToTheFirstCaptainAndTheChoiceOfHerShip()
    {
        // The 6 of TavernId names a building, while the 6 given to AtLevel is the level of the
        // city.
        const int Renovation = 80, TavernId = 6;
        using var player = Play(City.AtLevel(6).WithXp(0).WithoutBuilding(TavernId).With(Material.Wood, 300).With(Tokens, 0)
            .WithLessons(Renovation, Introduction, Hiring, Usage));
        player.Learn(Renovation);

        player.Learn(Introduction, pictures: "lesson81");
        RowOf(player.In(UIView.TavernChooseShip), FreeShip).Press("btnAction");
        player.Wait(seconds: 2);

        // Hiring and Usage count as learnt although neither was played by itself, since the
        // introduction already led through hiring her and choosing her ship.
        Assert.Equal((Captain(Pippa), true, true), (FreeShip.CaptainNew, player.HasLearnt(Hiring), player.HasLearnt(Usage)));
    }

    [Theory]
    [InlineData(Introduction)]
    [InlineData(Info)]
    public void WhetherThePilotPointsAtTheTavernOrAtItsButtonTheOtherLeadsThereToo(int lesson)
    {
        using var player = Play(City.AtLevel(6).With(Tokens, 0).WithLessons(lesson));
        // The body is empty because FollowTheHand does the step itself; the loop ends when the
        // hand is seen or there is nothing more to follow.
        while (player.FollowTheHand(() => player.Sees(UIView.PersonalGuideNew) && player.In(UIView.PersonalGuideNew).Sees("grpHand")))
        {
        }
        player.Wait(seconds: 1);

        // The introduction points at the building, so the other way in is the button; for Info it
        // is the reverse.
        var other = lesson == Introduction ? player.In(UIView.MainHud).Control("btnCaptains").Place : player.Building("tavern").Place;
        // Tapped by its place and not pressed by its id, so whatever the guide lays over the
        // screen has its say.
        player.TapOn(player.At(other.X, other.Y));
        player.WaitFor(() => player.Sees(UIView.TavernNew), seconds: 3);
        player.Learn(lesson);
    }

    [Fact]
    public void TheEdgeOfTheNextButtonIsNotTakenForTheOneThatThePilotMeans()
    {
        using var player = Play(City.AtLevel(6).With(Tokens, 0).WithLessons(Info));
        player.FollowTheHand(static () => false);
        player.WaitFor(() => player.In(UIView.PersonalGuideNew).Sees("grpHand"));
        player.Wait(seconds: 1);
        player.Picture("next-button");

        // A point just inside the far edge of the ship button, 0.95 of the way across and halfway
        // down.
        var ships = player.In(UIView.MainHud).Control("btnShip").Near(0.95, 0.5).Place;
        player.TapOn(player.At(ships.X, ships.Y));
        player.Wait(seconds: 1);
        // The tap neither ended the lesson nor opened the tavern.
        Assert.Equal((Info, false), (player.Lesson, player.Sees(UIView.TavernNew)));
    }

    [Fact]
    public void EachClickBesideTheHandIsAnswered()
    {
        using var player = Play(City.AtLevel(8).WithCaptain(Pippa, level: 2, shards: 10).WithLessons(NextRank));
        var (guide, tavern) = (player.In(UIView.PersonalGuideNew), OpenTavern(player, recruitment: true));
        player.FollowTheHand(() => player.Sees(UIView.PersonalGuideNew) && guide.Sees("grpHand"));
        player.Wait(seconds: 8);
        // The place is read once and used for both taps, so the two different answers come from
        // the state of the guide and not from where the tap fell.
        var buy = SlotOf(tavern, Round).Control("btnBuy").Place;

        player.TapOn(player.At(buy.X, buy.Y));
        // The first tap brings the speech back with its next button; the second, a second later,
        // gets the hint in its place.
        Assert.Equal((true, player.Says("GUIDE_85_1")), (guide.Sees("btnNext"), guide.TextOf("lblSpeech")));
        player.Wait(seconds: 1);
        player.TapOn(player.At(buy.X, buy.Y));
        player.Picture("tavern-first-this");
        Assert.Equal((false, player.Says("GUIDE_FIRST")), (guide.Sees("btnNext"), player.In(UIView.TextHint).TextOf("lblText")));
    }

    [Fact]
    public void WhatIsLitWhileThePilotSpeaksCanBePressed()
    {
        using var player = Play(City.AtLevel(6).With(Tokens, 0).WithLessons(Introduction));
        var (guide, tavern) = (player.In(UIView.PersonalGuideNew), player.In(UIView.TavernNew));
        // The condition never holds, so it cannot stop a step early; the loop itself decides when
        // the tab for recruitment has been reached.
        while (!tavern.IsOpen || !((TavernNew)tavern.Controller).IsInGachaTab)
            player.FollowTheHand(static () => false);
        player.WaitFor(() => guide.TextOf("lblSpeech") == player.Says("GUIDE_81_4"));
        player.Picture("lemonade-lit");

        // Bought while the pilot is still speaking, without waiting for the hand to point at it.
        var lemonade = tavern.Row("lstCaptains", 0).Control("btnBuy").Place;
        player.TapOn(player.At(lemonade.X, lemonade.Y));
        player.WaitFor(() => Captain(Pippa).Shards > 0, seconds: 5);
        player.Learn(Introduction);
        Assert.Equal(1, Captain(Pippa).Tier);
    }

    [Fact]
    public void WhoeverClosesTheGameAfterTheLemonadeIsOnlyTaughtToHire()
    {
        using var player = Play(City.AtLevel(6).WithLessons(Introduction, Hiring));
        // Stops once the shards are there but before the captain is hired, which is the gap that
        // the kill below has to hit.
        while (player.FollowTheHand(() => Captain(Pippa).Shards > 0))
        {
        }
        player.Wait(seconds: 1);

        player.KillAndStartAgain();
        player.Learn(Hiring, pictures: "lesson88");

        // A tier of 1 with no shards left means that the shards were spent on hiring her.
        Assert.Equal((1, 0, true), (Captain(Pippa).Tier, Captain(Pippa).Shards, player.Sees(UIView.TavernChooseShip)));
    }

    /// <summary>
    /// The number of steps taken before the kill, so the game is broken off at different points of
    /// the introduction.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(9)]
    [InlineData(10)]
    [InlineData(14)]
    public void AKillAtAnyStepOfTheIntroductionStillEndsWithPippaAboard(int steps)
    {
        using var player = Play(City.AtLevel(6).With(Tokens, 0).WithLessons(Introduction, Hiring, Usage));
        for (var step = 0; step < steps; step++)
            player.FollowTheHand(static () => false);

        player.KillAndStartAgain();
        player.Learn(Hiring);
        player.Wait(seconds: 0.5);
        // There may be more than one window to close, so Escape is repeated until the tavern is
        // gone and the next lesson can begin outside it.
        while (player.Sees(UIView.TavernNew))
            player.Escape();
        player.Learn(Usage);

        // A ShipId of 0 means that the captain is on no ship.
        Assert.NotEqual(0, Captain(Pippa).ShipId);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void TheFirstCaptainGoesAboardInBothFlowsFromTheCityAndFromTheMap(bool older, bool fromMap)
    {
        using var player = Play(InFlow(City.AtLevel(6), older).WithCaptain(Pippa).WithSailors(0).WithLessons(Usage));
        if (fromMap)
            player.GoToMap();
        // The sailors come only once the player is where the case wants him, so the lesson begins
        // there, in the city or on the map.
        SetSailors(30);

        player.Learn(Usage, pictures: fromMap ? null : $"lesson82-{(older ? "older" : "newer")}");

        Assert.NotEqual(0, Captain(Pippa).ShipId);
    }

    [Fact]
    public void NoLessonBeginsOverTheListOfShipsOrWhileOneWaitsForHerPlace()
    {
        using var player = Play(City.AtLevel(6).WithCaptain(Pippa).WithLessons(Usage));
        player.GoToMap();
        player.Press("btnFleet");
        // Longer than the 4 seconds within which the lesson must begin at the end, so its absence
        // here is not mere slowness.
        player.Wait(seconds: 10);
        Assert.Equal(0, player.Lesson);
        player.Escape();
        player.GoToMap(FreeShip);
        player.Wait(seconds: 10);
        Assert.Equal(0, player.Lesson);

        // Once no ship waits for a place, the same lesson begins, which shows that only the
        // situation had held it back.
        GameContext.ModelsController.GoToMapNoShip();
        player.WaitFor(() => player.Lesson == Usage, seconds: 4);
    }

    [Fact]
    public void ACaptainIsGivenALevelThenReachesTheEndOfHisRankAndGetsTheNext()
    {
        using var player = Play(City.AtLevel(8).WithCaptain(Osman, shards: 10).With(Yarn, 0).WithLessons(Levelup, MaxLevel, NextRank));
        player.GoToMap();
        // Enough for exactly two levels: the captain goes from level 1 to 3, and the last check
        // finds none of the 173 left. It is given on the map, so that the lesson begins there.
        SetStock(Yarn, 80 + 93);

        player.Learn(Levelup, pictures: "lesson83");
        Assert.Equal(2, Captain(Osman).Level);
        player.Wait(seconds: 1);
        player.In(UIView.TavernCaptainUpgrade).Press("btnCaptain");
        // Over the town the pilot would speak of nobody.
        player.Escape();
        player.Escape();
        player.Wait(seconds: 5);
        Assert.Equal(0, player.Lesson);
        // The player goes on by himself here; the step to the next level is his own, and the
        // lesson about the highest level follows from it.
        CardOf(OpenTavern(player), Osman).Press("btnUpgrade");
        player.Learn(MaxLevel, pictures: "lesson84");

        player.Wait(seconds: 1);
        player.Escape();
        player.Learn(NextRank, pictures: "lesson85");
        Assert.Equal((2, 3, 0), (Captain(Osman).Tier, Captain(Osman).Level, player.Amount(Yarn)));
    }

    [Fact]
    public void ThePlayerDecidesWhichCaptainGetsTheYarn()
    {
        using var player = Play(City.AtLevel(8).WithCaptain(Pippa).WithCaptain(Benno).With(Yarn, 400).WithLessons(Levelup));
        while (player.FollowTheHand(() => player.Sees(UIView.TavernNew) && player.In(UIView.PersonalGuideNew).Sees("grpHand")))
        {
        }
        player.Wait(seconds: 1);
        player.Picture("either-captain");

        var cards = new[] { Pippa, Benno }.Select(captain => CardOf(player.In(UIView.TavernNew), captain).Control("btnUpgrade")).ToList();
        // Of the two buttons, takes the one at which the hand does not point.
        var other = cards.Find(button => ((PersonalGuideNew)player.In(UIView.PersonalGuideNew).Controller).PointedAt != button.As<Button>())!.Place;
        // The first button is Pippa's: if the hand points at Benno's, the other place is hers and
        // she is the one chosen.
        var chosen = cards[0].Place == other ? Pippa : Benno;
        player.TapOn(player.At(other.X, other.Y));
        player.Learn(Levelup);
        Assert.Equal(2, Captain(chosen).Level);
    }

    /// <summary>
    /// With 0 Benno stays ashore and only Pippa is aboard, so the rules are shown; with 2 both are
    /// aboard and they are not.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(2, false)]
    public void TheHouseRulesAreShownUnlessTwoCaptainsAreAboard(int secondShip, bool areShown)
    {
        using var player = Play(City.AtLevel(8).WithCaptain(Pippa, shipId: 1).WithCaptain(Benno, shipId: secondShip).WithLessons(Info));

        player.Learn(Info, pictures: "lesson86");

        Assert.Equal(areShown, player.Sees(UIView.TavernNewInfo));
    }

    [Fact]
    public void ShardsThatTurnIntoYarnAreExplained()
    {
        int[] known = [Pippa, Benno, Tilda];
        // Passes the city from captain to captain, so all three are added with the same two
        // numbers. The yarn starts at 0, so what is there at the end came from the chest.
        using var player = Play(known.Aggregate(City.AtLevel(6), static (city, captain) => city.WithCaptain(captain, 9, 5))
            .With(Tokens, 9).With(Yarn, 0).WithLessons(ShardsIntoYarn));
        SlotOf(OpenTavern(player, recruitment: true), Round).Press("btnBuy");

        player.Learn(ShardsIntoYarn, pictures: "lesson87");

        var yarn = player.In(UIView.ShardChestOpened).Items("lstItems").Cast<ShardChestLine>().Where(static line => !line.IsShard).Select(static line => line.Line.Amount).ToList();
        // The stock must equal the sum of all lines of yarn, while the tooltip speaks only of the
        // first.
        Assert.Equal((yarn.Sum(), $"{yarn[0]}"), (player.Amount(Yarn), player.In(UIView.ShardChestTooltip).TextOf("lblCaptainXp")));
    }
}
