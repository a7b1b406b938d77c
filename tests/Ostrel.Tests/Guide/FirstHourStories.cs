using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.UI;

namespace Ostrel.Tests;

public sealed class FirstHourStories : Story
{
    private const int LastLesson = 13;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverFollowsTheHandGetsThroughTheFirstHour(bool newerWindows)
    {
        using var player = Play(NewCity(newerWindows));

        player.Learn(12, pictures: newerWindows ? "hour" : "older");
        player.Learn(LastLesson, pictures: newerWindows ? "hour-z" : "older-z");

        AssertTheFirstHourIsOver(player);
    }

    /// <summary>A lesson begins anew after a kill, so each kill comes one action later than the last one.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheFirstHourSurvivesAKillAfterEveryStep(bool newerWindows)
    {
        using var player = Play(NewCity(newerWindows));

        for (var (lesson, actions) = (0, 0); !player.HasLearnt(LastLesson); player.KillAndStartAgain())
        {
            player.WaitFor(() => player.Lesson != 0 || player.Sees(UIView.LevelUp));
            (lesson, actions) = (player.Lesson, player.Lesson == lesson ? actions + 1 : 1);
            Assert.InRange(actions, 1, 20);
            for (var action = 0; action < actions; action++)
                player.FollowTheHand(() => player.HasLearnt(LastLesson));
        }

        AssertTheFirstHourIsOver(player);
    }

    private static City NewCity(bool newerWindows) => newerWindows
        ? City.New
        : City.New.WithFeature("new_shipflow", false).WithFeature("new_ship_shop", false).WithFeature("new_quests", false);

    private static void AssertTheFirstHourIsOver(GamePlayer player)
    {
        Assert.Equal(3, player.Level);
        Assert.Equal(2, GameContext.VesselsModel.Ships.Count);
        Assert.True(GameContext.OutpostsModel.GetOutpost(1333)!.Done);
        Assert.True(player.BuildingModel("sawmill").HasProduction);
        Assert.Equal((250, 25, 40, 15), (player.Amount(Material.Coin), player.Amount(Material.Gem), player.Amount(Material.Wood), player.Amount(Material.Fish)));
        Assert.True(player.In(UIView.MainHud).Sees("btnSettings"));
    }
}
