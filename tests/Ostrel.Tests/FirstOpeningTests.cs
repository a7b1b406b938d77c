using Devari2D;
using Ostrel.Game.Foundation;
using Ostrel.Game.UI;

namespace Ostrel.Tests;

public sealed class FirstOpeningTests : Story
{
    [Fact]
    public void LayoutsAreBuiltUnseenAndLeaveNothing()
    {
        using var player = Play(City.AtLevel(35).OnDay(16));
        var (views, textures) = (player.Views.Count(), GTextureManager.Ids.Count);
        var spareTime = new SpareTime();
        Engine.Instance.OnUpdate.Add(spareTime.OnUpdate);

        while (!spareTime.IsDone)
            player.Frame();

        Assert.Equal((views, textures), (player.Views.Count(), GTextureManager.Ids.Count));
        player.Press("btnSettings");
        Assert.True(GameContext.UI.IsAnyShown(UIView.GameSettings));
    }
}
