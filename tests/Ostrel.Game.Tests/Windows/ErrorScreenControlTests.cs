/*
 * Checks that an error raised while another is on screen is dropped and not queued: the first text
 * stays, and after the button closes it nothing is shown. Once the screen is free, a new error
 * opens again and can also be hidden by code.
 */
using Ostrel.Game.PreGame;

namespace Ostrel.Game.Tests;

public sealed class ErrorScreenControlTests : HeadlessUi
{
    [Fact]
    public void OneErrorAtATimeIsShownInAWindow()
    {
        OuterUI.ShowErrorScreenWithData("Man overboard", "A rope broke.", reloadApp: false);
        OuterUI.ShowErrorScreenWithData("Man overboard", "Another one.", reloadApp: false);
        Frame(3);
        var window = Assert.Single(UI.AllControllersFor(UIView.ErrorScreen));
        Assert.Equal(("Man overboard", "A rope broke."), (Text(window, "lblTitle"), Text(window, "lblText")));

        Tap(window, "btnReload");
        Assert.False(UI.IsAnyShown(UIView.ErrorScreen));
        OuterUI.ShowErrorScreenWithData("Man overboard", "The next one.", reloadApp: false);
        Assert.True(UI.IsAnyShown(UIView.ErrorScreen));
        OuterUI.HideErrorScreen();
        Assert.False(UI.IsAnyShown(UIView.ErrorScreen));
    }
}
