/*
 * Pushes presents as the server would and cuts the connection, then checks what the player sees
 * and what is booked. Push wraps the items as JSON, hands them to the communication stack and
 * gives the window a second to appear. Where a booking must last, the game is started again and
 * the amounts are compared with those before.
 */
using System.Text.Json;

namespace Ostrel.Tests;

public sealed class ServerDialogStories : Story
{
    /// <summary>
    /// The second value multiplies the expected gains: one key books the presents, the other only
    /// shows them.
    /// </summary>
    [Theory]
    [InlineData(TagName.PushItem, 1)]
    [InlineData(TagName.PushItemShowOnly, 0)]
    public void PresentsComeOneByOneAndAreBookedAsTheyAppear(string key, int booked)
    {
        using var player = Play(City.AtLevel(8).With(Material.Wood, 0).WithFeature("new_captains", false));
        var (ships, captains) = (GameContext.VesselsModel.TotalShips, GameContext.PlayerFigures.HiredCaptains.Count);
        var window = player.In(UIView.PushItem);

        // The message comes first and carries no reward, so it must show the default state without
        // a picture.
        Push(player, key, ("cm_message", 0, 0), ("material", Material.Wood, 2500), ("captain", 3, 1), ("ship", 5, 1));
        foreach (var (state, wood) in (ReadOnlySpan<(string, int)>)[("default", 0), ("MATERIAL", 2500), ("CAPTAIN", 2500), ("SHIP", 2500)])
        {
            player.Picture("present-" + state);
            // Checked before the button is pressed: the 2500 wood must be there as soon as its
            // window appears. Later presents leave it at 2500, so it is not booked again.
            Assert.Equal((state, wood * booked), (window.State, player.Amount(Material.Wood)));
            Assert.Equal(state != "default", window.Sees("imgReward") && window.Control("imgReward").As<Image>().Skin is not null);
            window.Press("btnOk");
        }
        Assert.False(window.IsOpen);
        Assert.Equal((ships + booked, captains + booked), (GameContext.VesselsModel.TotalShips, GameContext.PlayerFigures.HiredCaptains.Count));
    }

    [Fact]
    public void WhatIsLeftIsBookedWhenTheWindowIsClosedForThePlayer()
    {
        using var player = Play(City.AtLevel(2).With(Material.Wood, 0));
        // An empty list must not open a window.
        Push(player, TagName.PushItem);
        Assert.False(player.Sees(UIView.PushItem));

        Push(player, TagName.PushItem, ("material", Material.Wood, 5), ("material", Material.Wood, 7));
        // Closes the window without a press while the second present is still waiting. Both must
        // survive the restart: 5 + 7 = 12.
        GameContext.UI.HideAll(UIView.PushItem);
        player.QuitAndStartAgain();
        player.WaitForServer();
        Assert.Equal((12, false), (player.Amount(Material.Wood), player.Sees(UIView.PushItem)));
    }

    [Fact]
    public void WhatCannotBeAPresentIsNotBooked()
    {
        using var player = Play(City.AtLevel(2).With(Material.Wood, 10).Tolerating("Pushed item not booked"));
        // Four ways to be unfit: a negative amount, an unknown ship, an unknown material and an
        // unknown type.
        Push(player, TagName.PushItem, ("material", Material.Wood, -5), ("ship", 9999, 1), ("material", 9999, 1), ("kraken", 1, 1));

        // Each of them still gets its own window, and Escape leads to the next.
        for (var i = 0; i < 4; i++)
        {
            Assert.Equal("GIFT", player.In(UIView.PushItem).State);
            player.Escape();
        }
        Assert.Equal((10, 0), (player.Amount(Material.Wood), player.Amount(9999)));
    }

    [Fact]
    public void WithTheServerGoneTheWindowComesAndItsButtonBringsEverythingBack()
    {
        using var player = Play(City.AtLevel(8).WithSailors(0).With(Material.Gem, 100));
        var window = player.In(UIView.ConnectionInfo);
        // Everything earlier has to be with the server before the line is cut, so that only the
        // purchase below is left unsent.
        player.WaitForServer();
        player.Tolerate("Task collection failed");
        player.CutTheLine();
        player.Press("btnSailor");
        player.Press("btnBuy");
        player.Press("btnOk");
        // The purchase has already been deducted on the player's side, and this amount is what the
        // server must know in the end.
        var gems = player.Amount(Material.Gem);
        player.Press("btnSettings");

        player.WaitFor(() => window.IsOpen, seconds: 600);
        player.Wait(seconds: 1);
        player.Picture("no-line");
        Assert.Contains("SYNC_ON", player.In(UIView.MainHud).States);
        // Escape must close neither this window nor the settings beneath it.
        player.Escape();
        Assert.True(player.Sees(UIView.GameSettings));
        window.Press("btnOk");
        player.Wait(seconds: 1);
        player.Picture("no-line-trying");
        Assert.Equal("CONNECTING", window.State);
        // With the line still cut the attempt fails and the window returns to its first state. It
        // must be the same window, not a second one on top.
        player.WaitFor(() => window.State == "default", seconds: 600);
        Assert.Equal(1, GameContext.UI.CountViews(UIView.ConnectionInfo));

        player.MendTheLine();
        window.Press("btnOk");
        player.WaitFor(() => !window.IsOpen);
        player.Wait(seconds: 1);
        Assert.Contains("SYNC_OFF", player.In(UIView.MainHud).States);
        // The restart shows whether the purchase reached the server. The comparison with 100 makes
        // sure that gems were spent at all.
        player.KillAndStartAgain();
        Assert.Equal((true, gems), (gems < 100, player.Amount(Material.Gem)));
    }

    private static void Push(GamePlayer player, string key, params (string Type, int Id, int Amount)[] items)
    {
        // The property names become the JSON keys unchanged, so renaming them would change the
        // message.
        var rows = items.Select(static item => new
        {
            type = item.Type,
            id = item.Id,
            amount = item.Amount,
            title_loc = "PAY_TITLE",
            subtitle_loc = "LEVELUP_TITLE",
            flavour_loc = "GFT_TEXT",
        });
        GameContext.CommunicationStack.Push(key, JsonSerializer.SerializeToElement(new { item = rows }));
        player.Wait(seconds: 1);
    }
}
