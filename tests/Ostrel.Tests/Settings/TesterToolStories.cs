/*
 * Tries the tools that a tester city offers behind its test button: pausing synchronization,
 * widening the zoom, the console and the map editor. The stories press the tools' buttons and then
 * read the game's own models, the clipboard or the views to see the effect. The one theory needs
 * no game, since it calls the console's text formatter directly.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

public sealed class TesterToolStories : Story
{
    [Fact]
    public void PausedTasksWaitAndTheCityCanBeSeenFromFarther()
    {
        using var player = Play(City.AtLevel(6).AsTester());
        player.WaitForServer();
        player.Press("btnSettings");
        player.Press("btnClouds");
        player.Escape();
        player.Press("btnTest");
        player.Press("btnSynchronization");
        GameContext.CommunicationStack.AddTask(new Game.Server.HeartbeatTask());
        player.WaitFor(() => player.In(UIView.TesterSettings).States.Contains("VIDEO_REWARDS_ACTIVE"));
        player.Wait(seconds: 10);
        // While synchronization is paused, the added heartbeat has to stay queued for the whole
        // ten seconds. The second press of the same button lets the queue run empty.
        Assert.False(GameContext.CommunicationStack.StackEmpty);
        player.Press("btnSynchronization");
        player.WaitFor(static () => GameContext.CommunicationStack.StackEmpty);

        var usual = GameContext.CityScreen!.MinScale;
        // The two refused texts come first, while the scale is still the usual one. "NaN" needs a
        // refusal of its own, because a parser for doubles accepts it as a number. A comma counts
        // as a decimal point, so "0,7" gives 0.7.
        foreach (var (text, scale) in ((string, double)[])[("far", usual), ("NaN", usual), ("0.9", 0.9), ("0,7", 0.7)])
        {
            // Emptied first, so that the typed text is not added to that of the round before.
            player.Control("tiCityMinScale").As<TextInput>().Text = "";
            player.Press("tiCityMinScale");
            player.Type(text);
            Assert.Equal(scale, GameContext.CityScreen.MinScale);
        }
    }

    [Fact]
    public void TheConsoleCopiesTheChosenRowsAndNoSecret()
    {
        using var player = Play(City.AtLevel(2).AsTester());
        player.WaitForServer();
        player.Press("btnTest");
        player.Press("btnConsole");
        var console = player.In(UIView.TestersConsole);
        var entries = console.Items("lstConsoles").Cast<string>().ToList();
        Assert.False(console.Sees("btnSelected"));
        // A second press takes a row out again, so 7 drops out. The copy follows the order of the
        // list and not that of the presses: 2, 5, 9, each with a line break after it.
        foreach (var row in (int[])[5, 2, 9, 7, 7])
            console.Row("lstConsoles", row).Press("btnSelect");
        Assert.Contains("NOT_SELECTED", console.Row("lstConsoles", 0).States);
        Assert.Contains("SELECTED", console.Row("lstConsoles", 2).States);
        player.Picture("console");
        console.Press("btnSelected");
        var window = Engine.Instance.Context.Window;
        Assert.Equal($"{entries[2]}\n{entries[5]}\n{entries[9]}\n", window.Clipboard);

        console.Press("btnAll");
        Assert.Contains("client.login", window.Clipboard, StringComparison.Ordinal);
        foreach (var secret in (string[])[GameContext.SessionData.SessionId!, GameContext.SessionData.LoginToken!, AppConfig.Server.Segments[1]])
            Assert.DoesNotContain(secret, window.Clipboard, StringComparison.Ordinal);

        // The longest entry is the likeliest to overflow the reader, and without overflow the
        // wheel would have nothing to scroll. Slider and text must then agree on a position above
        // 0.
        console.Row("lstConsoles", entries.IndexOf(entries.MaxBy(static entry => entry.Length)!)).Press("btnExpand");
        var reader = player.In(UIView.TestersConsoleExpanded);
        player.Wheel(reader.Control("lblText"), -3);
        player.Wait(seconds: 1);
        Assert.Equal(reader.Control("lblText").As<ScrollText>().ScrollPosition, reader.Control("sldText").As<Slider>().Value);
        Assert.True(reader.Control("sldText").As<Slider>().Value > 0);
        player.Escape();
        console.Press("btnClear");
        Assert.False(console.Sees("btnClear") || console.Sees("btnAll") || console.Sees("btnSelected"));
    }

    /// <summary>
    /// The numbers fit pieces of 110 letters with one character between them. 230 letters make
    /// three pieces and two breaks, so 232. 770 fill seven pieces with six breaks, so 776. At 771
    /// an eighth piece would begin, but it is dropped and the length stays 776.
    /// </summary>
    [Theory]
    [InlineData(230, 232)]
    [InlineData(770, 776)]
    [InlineData(771, 776)]
    public void ARowShowsSevenPiecesAtMost(int length, int shown) =>
        Assert.Equal(shown, TestersConsoleRenderer.FormatText(new string('x', length)).Length);

    [Fact]
    public void TheMapEditorNamesTheFogAndTakesItAway()
    {
        using var player = Play(City.AtLevel(6).AsTester());
        player.Press("btnTest");
        player.Press("btnMapEdit");
        player.Escape();
        player.GoToMap();
        var fog = GameContext.OutpostsModel.GetFog();
        // Compared in order: the labels must name the locked squares just as the model lists them.
        Assert.Equal(fog.Where(static square => !square.IsUnlocked).Select(static square => square.Key), player.In(UIView.FogInfo).Texts);
        player.Wheel(player.At(600, 300), -5);
        player.Wait(seconds: 1);
        player.Picture("editor");

        // The button works both ways: the first press hides all the fog, the second brings all of
        // it back.
        player.Press("btnResetFog");
        Assert.DoesNotContain(fog, static square => square.Visible);
        player.Press("btnResetFog");
        Assert.DoesNotContain(fog, static square => !square.Visible);
        player.Press("btnFogEdit");
        player.Press("btnLocationRemove");
        Assert.True(GameContext.GameSettings is { FogEdit: true, LocationRemove: true });
    }
}
