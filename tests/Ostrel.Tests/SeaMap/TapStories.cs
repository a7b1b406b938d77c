using Ostrel.Game.Definitions;
using Ostrel.Game.Scenes;
using Ostrel.Game.UI;

namespace Ostrel.Tests;

public sealed class TapStories : Story
{
    [Theory]
    [InlineData(1)]
    [InlineData(10)]
    [InlineData(35)]
    public void TheWayToTheSeaAndHome(int level)
    {
        using var player = Play(City.AtLevel(level));

        player.GoToMap();
        player.Picture($"sea{level}");
        Assert.Equal(level <= 15, player.Sees(UIView.SelectDestinationHint));
        player.Visit(ObjectType.Hometown);

        Assert.IsType<CityScreen>(BaseScreen.CurrentScreen);
        Assert.Equal([UIView.MainHud.ModelName], player.Views.Where(shown => shown.Id.OnStage).Select(shown => shown.Id.ModelName));
    }
}
