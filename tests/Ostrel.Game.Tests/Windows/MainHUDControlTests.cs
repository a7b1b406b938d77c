/*
 * Checks that the HUD changes its layout state when the stage shrinks to 1024 x 768, and that it
 * enters and leaves placement mode as the building menu opens and closes.
 */
using Ostrel.Game.UI;

namespace Ostrel.Game.Tests;

public sealed class MainHUDControlTests : HeadlessUi
{
    [Fact]
    public void TheDisplayFitsTheStageAndMakesRoomForBuilders()
    {
        var hud = Show(UIView.MainHud, UILayerType.MainHud).View!;
        Assert.True(hud.IsCurrentState("WIDE"));
        Resize(1024, 768);
        Assert.True(hud.IsCurrentState("NARROW"));

        UI.ShowView(UIView.BuildingMenu, UILayerType.BuildingMenuHint);
        Assert.True(hud.IsCurrentState("PLACEMENT_STARTED"));
        UI.HideAll(UIView.BuildingMenu);
        Assert.True(hud.IsCurrentState("PLACEMENT_FINISHED"));
    }
}
