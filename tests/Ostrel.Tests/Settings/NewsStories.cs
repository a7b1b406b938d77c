/*
 * Checks both ways in which the news are shown: in the browser, or in a page inside the game's
 * window. The desktop stories look at the addresses the player has opened and at the page behind
 * them. The last story swaps the web view service for one that hands out a ScriptedPage, then
 * plays the page's part by dispatching its signals.
 */
using Ostrel.Game.PreGame;

namespace Ostrel.Tests;

public sealed class NewsStories : Story
{
    [Fact]
    public void OnADesktopTheBrowserGetsTheSeasonsEventsAndNoSession()
    {
        using var player = Play(City.AtLevel(8).OnDay(16).InLanguage("EN"));
        player.Press("btnNews");
        player.Escape();
        player.Wait(seconds: 1);
        // Closed right after it was opened, the window must not open the browser a second later.
        Assert.Empty(player.OpenedAddresses);
        player.Press("btnNews");
        player.Wait(seconds: 1);

        var address = Assert.Single(player.OpenedAddresses);
        // The whole query is compared, so a session id added to it would fail here.
        Assert.Equal($"?pid={GameContext.PlayerModel.Pid}", address.Query);
        // Day 16 lies so that one event is running, one is over and one is still to come.
        var page = player.Browse(address);
        Assert.Contains("<b>On now</b><h2>Harvest Market</h2>", page, StringComparison.Ordinal);
        Assert.Contains("Tickets come with", page, StringComparison.Ordinal);
        Assert.Contains("<b>Over</b><h2>Gull Count</h2>", page, StringComparison.Ordinal);
        Assert.Contains("<b>Coming up</b><h2>First Snow</h2>", page, StringComparison.Ordinal);
        player.In(UIView.NewsWindow).Press("btnOk");
        Assert.False(player.Sees(UIView.NewsWindow));
    }

    [Fact]
    public void WhoeverHasNoBrowserIsToldSo()
    {
        using var player = Play(City.AtLevel(8));
        player.LoseBrowser();
        player.Press("btnNews");
        player.Wait(seconds: 1);

        var error = player.In(UIView.ErrorScreen);
        Assert.Equal(player.Says("NO_BROWSER_TEXT"), error.TextOf("lblText"));
        Assert.False(player.Sees(UIView.NewsWindow));
        // Here the button only has to close the error.
        error.Press("btnReload");
        Assert.False(player.Sees(UIView.ErrorScreen));
    }

    [Fact]
    public void APageInsideTheWindowCountsClosesAndHandsOnItsLinks()
    {
        using var player = Play(City.AtLevel(2));
        var page = new ScriptedPage();
        GameContext.SetValue(new HostWebViewService(() => page));
        GameContext.AppService.OpenNews(7);
        // Unlike the browser's address, this one carries the session, followed by the 7 given to
        // OpenNews.
        Assert.EndsWith($"&session_id={GameContext.SessionData.SessionId}&def_id=7", page.Address, StringComparison.Ordinal);
        page.OnPageFinished.Dispatch(200, page.Address);
        Assert.False(player.Sees("grpNewsPlaceholder"));

        // Despite its beginning this message only sets the count to 3; the window stays open until
        // "?close" arrives.
        page.OnMessage.Dispatch("close?updateNewsCount=3");
        page.OnMessage.Dispatch("https://example.com/more");
        Assert.Equal((3, true), (GameContext.PlayerModel.NewsCount, player.Sees(UIView.NewsWindow)));
        Assert.Equal("/more", Assert.Single(player.OpenedAddresses).AbsolutePath);
        page.OnMessage.Dispatch("?close");
        Assert.True(page.IsGone && !player.Sees(UIView.NewsWindow));

        GameContext.AppService.OpenNews();
        // An error screen takes the news window away as well.
        OuterUI.ShowErrorScreenWithData("title", "text", reloadApp: false);
        Assert.False(player.Sees(UIView.NewsWindow));
    }

    /// <summary>
    /// Loads nothing and only records the last address and whether it has been disposed of.
    /// </summary>
    private sealed class ScriptedPage : NativeWebView
    {
        public string Address { get; private set; } = "";

        public bool IsGone { get; private set; }

        public override void Configure(GRectangle frame, bool opensLinksOutside, string? messageScheme) => Assert.True(frame.Width > 0);

        /// <summary>
        /// The service gets the same page for each opening, so showing it again has to undo an
        /// earlier Dispose.
        /// </summary>
        public override void Show(double seconds) => IsGone = false;

        public override void StopLoading() => Address = "";

        public override void Load(string url) => Address = url;

        public override void Dispose() => IsGone = true;
    }
}
