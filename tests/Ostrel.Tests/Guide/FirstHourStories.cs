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
