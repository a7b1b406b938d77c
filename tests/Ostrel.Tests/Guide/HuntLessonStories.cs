/*
 * Plays the four lessons of the treasure hunt, by the hand alone and with a player who sails
 * ahead, resizes the window or is killed between two actions. Each story enters the lagoon in a
 * city prepared from FogDay and then reads the chests, the keys and the learnt lessons.
 * AssertAllIsTaught is the shared ending for the stories that play all four.
 */
namespace Ostrel.Tests;

public sealed class HuntLessonStories : HuntStory
{
    private const int FirstStep = 60, LockedChest = 61, Island = 62, Rewards = 63;

    private static readonly City Newcomer = FogDay.WithLessons(FirstStep, LockedChest, Island, Rewards);

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheHandLeadsFromTheFirstStepOverIslandAndChestToTheShop(bool chestsAreAnimated)
    {
        using var player = Play(Newcomer.WithFeature("animated_chest", chestsAreAnimated));
        player.EnterLagoon();
        var fuel = Hunt.FuelAmount;

        player.Learn(Rewards, pictures: chestsAreAnimated ? "lesson60" : null);
        player.Wait(seconds: 3);

        AssertAllIsTaught(player);
        // The fuel is compared with the amount on entering. The way costs 2, and the key that was
        // won has been spent again on the locked chest.
        Assert.Equal((fuel - 2, 0), (Hunt.FuelAmount, player.Amount(Key)));
        Assert.Equal(1, player.Control("imgOne").As<UI.Image>().Alpha);
    }

    [Fact]
    public void WhoeverSailsByHimselfIsTaughtTheRestWhereItIsUseful()
    {
        using var player = Play(Newcomer);
        player.EnterLagoon();
        player.WaitFor(() => player.Lesson == FirstStep);
        player.Escape();

        // He goes to the locked chest alone, so its lesson has to come before the one about the
        // island.
        player.SailTo(11, 10);
        player.TapTile(12, 10);
        player.Wait(minutes: 1);
        player.WaitFor(() => player.Lesson == LockedChest && player.In(UIView.PersonalGuideNew).CanPress("btnAction"));
        // The hand asks for the close button, and Escape is the same.
        player.Escape();
        Assert.Equal((false, LockedChest), (player.Sees(UIView.TreasureHuntChestMessage), player.Lesson));
        player.Learn(Rewards);

        AssertAllIsTaught(player);
    }

    [Fact]
    public void ThePilotSpeaksOfNoChestAndNoLockWhereThereIsNone()
    {
        using var player = Play(Newcomer);
        player.EnterLagoon();
        player.SailTo(10, 9);
        // The words about the chest are looked for after every action, since they could appear at
        // any step and be gone by the end.
        while (!player.HasLearnt(FirstStep))
        {
            player.FollowTheHand(static () => false);
            Assert.NotEqual(player.Says("GUIDE_60_4"), player.TextOf("lblSpeech"));
        }

        Approach(player, Chest(player, chestset: 1));
        player.Wait(seconds: 5);
        // The message opens for this chest too, but no lesson may start with it.
        Assert.Equal((true, 0), (player.Sees(UIView.TreasureHuntChestMessage), player.Lesson));
    }

    [Fact]
    public void AnotherWindowSizeDoesNotLoseTheWay()
    {
        using var player = Play(Newcomer);
        player.EnterLagoon();

        // The second check keeps the window from being resized once more after the last lesson.
        for (var action = 0; player.FollowTheHand(() => player.HasLearnt(Rewards)) && !player.HasLearnt(Rewards); action++)
            player.Resize(action % 2 == 0 ? 1024 : 800, action % 2 == 0 ? 768 : 480);

        AssertAllIsTaught(player);
    }

    [Fact]
    public void AKillAtAnyStepLeavesThePlayerHisButtonsAndHisKey()
    {
        // Each round begins anew and is killed after 1, 3, 5 and so on actions. The round in which
        // the lessons run out is still checked before the loop ends.
        for (var (steps, isOver) = (1, false); !isOver; steps += 2)
        {
            using var player = Play(Newcomer);
            player.EnterLagoon();
            for (var step = 0; step < steps && !isOver; step++)
                isOver = !player.FollowTheHand(() => player.HasLearnt(Rewards));
            // What was done must have reached the server before the kill, or the checks would
            // depend on timing.
            player.WaitForServer();

            player.KillAndStartAgain();
            // What a chest still owes him comes in windows of its own.
            player.TakePresents();
            player.EnterLagoon();
            // No lesson begins right after a click.
            player.Wait(seconds: 4);
            while (player.FollowTheHand(() => player.Lesson == 0))
            {
            }
            if (player.Sees(UIView.TreasureHuntShop))
                player.Escape();

            Assert.Equal((new IsoPoint(11, 10), true), (Hunt.LastShipPosition, player.CanPress("btnHomeTreasureHunt")));
            // He has one key only between the two chests: the one at (11, 11) is gone and the one
            // at (12, 10) still stands. Before that he has not won it, and afterwards it is spent.
            Assert.Equal(Hunt.IsChestTileAt(12, 10) && !Hunt.IsChestTileAt(11, 11) ? 1 : 0, player.Amount(Key));
        }
    }

    [Fact]
    public void WithoutAChestNextDoorTheLastLessonEndsWithTheReward()
    {
        using var player = Play(FogDay.WithLessons(Rewards));
        player.EnterLagoon();
        // From (10, 11) he reaches the chest with the key, but the locked one at (12, 10) is not
        // beside him, so the lesson has nothing to lead him on to.
        player.SailTo(10, 11);
        Approach(player, new IsoPoint(11, 11)).Press("btnOpen");

        player.Learn(Rewards);

        Assert.Equal((1, false), (player.Amount(Key), player.Sees(UIView.TreasureHuntShop)));
    }

    [Fact]
    public void WithoutTheKeyTheLastLessonEndsInTheShop()
    {
        using var player = Play(FogDay.WithLessons(Rewards));
        player.EnterLagoon();
        player.SailTo(11, 10);
        // The command claims a chest directly, without sailing to it, while the ship stays beside
        // the locked one.
        new Game.Commands.TreasureHuntClaimChest(Chest(player, chestset: 6)).Execute();

        player.Learn(Rewards);

        Assert.True(Hunt.IsChestTileAt(12, 10));
        Assert.True(player.In(UIView.TreasureHuntShop).CanPress("btnClose"));
    }

    /// <summary>
    /// Also closes the shop, so it fails if the last lesson did not end there. Rewards is missing
    /// from the list because the callers play up to it themselves.
    /// </summary>
    private static void AssertAllIsTaught(GamePlayer player)
    {
        Assert.All([FirstStep, LockedChest, Island], lesson => Assert.True(player.HasLearnt(lesson)));
        Assert.Equal((false, false, false), (Hunt.IsChestTileAt(11, 11), Hunt.IsChestTileAt(12, 10), player.Lagoon.CameraLock));
        player.In(UIView.TreasureHuntShop).Press("btnClose");
    }
}
