/*
 * Tests the way from the first page into the city, and the ways it can fail, by pressing buttons
 * as a player would. StartServer runs a full game server whose data lies under the test's folder,
 * LoopbackServer gives scripted answers, and ServerBetween replaces chosen answers and lets the
 * full server give the others. A GamePlayer is then pointed at one of them, and a non-null
 * BaseScreen.CurrentScreen is the sign that play has begun. The folder outlives a player, which is
 * how the tests see what is remembered from one start to the next.
 */
using System.Drawing;
using System.Text;
using Ostrel.Game.App;
using Ostrel.Game.PreGame;
using Ostrel.Game.Scenes;
using Ostrel.Game.Tests;
using Ostrel.Server;

namespace Ostrel.Tests;

public sealed class GameStartTests : Story, IDisposable
{
    /// <summary>
    /// The test framework makes a new instance for each test and each theory case, so each begins
    /// with an empty folder of its own.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("ostrel-start").FullName;

    /// <summary>
    /// Runs after the test body, whose using declarations have by then closed the player and the
    /// server that worked in this folder.
    /// </summary>
    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void AGuestPlaysAndIsTheSamePlayerTheNextTime()
    {
        var players = new List<int>();
        // Server and player both end with each round. Only the folder is carried over, so an equal
        // Pid on the second day must come from what was stored there.
        for (var day = 1; day <= 2; day++)
        {
            using var server = StartServer();
            using var player = new GamePlayer(_folder, server.Address, server.SignatureText);
            player.Press("btnPlay");
            player.WaitFor(() => BaseScreen.CurrentScreen is not null);
            players.Add(GameContext.SessionData.Pid);
            player.Quit();
        }
        // Two rounds without a login would both give 0 and pass the comparison below, so 0 is
        // ruled out first.
        Assert.NotEqual(0, players[0]);
        Assert.Equal(players[0], players[1]);
    }

    [Fact]
    public void TheFirstPageTellsOfAMistakeInTheSettings()
    {
        var file = Path.Combine(_folder, "settings.json");
        File.WriteAllText(file, "{\n  \"tester\": true,\n  \"width\": wide\n}");
        // No GamePlayer has been made yet, so the folders are set here before the settings are
        // loaded directly.
        GFileSystem.Initialise(GFileSystem.InstalledContent, _folder);
        // The tester flag stands before the mistake and is still not taken over: a file with a
        // mistake does not count in part.
        Assert.False(Settings.Load(file).Tester);

        using var server = StartServer();
        using var player = new GamePlayer(_folder, server.Address, server.SignatureText);
        player.WaitFor(() => player.Sees("lblErrorText"));
        Assert.Contains("line 3 ", player.TextOf("lblErrorText"), StringComparison.Ordinal);
        player.Press("btnErrorClose");
        // Press waits until the button can be seen, so this also shows that the page works again
        // once the message is closed.
        player.Press("btnPlay");
    }

    [Fact]
    public void AnAccountIsMadeFromTheKeyboard()
    {
        using var server = StartServer();
        using var player = new GamePlayer(_folder, server.Address, server.SignatureText);
        player.Press("btnPortal");
        player.Press("btnRegister");
        player.WaitFor(() => player.Sees("btnSendRegister"));
        // No field is named: each line goes to the field that has the focus, and its Enter leads
        // on to the next one.
        player.Type("captain@harbour.com");
        player.Type("secret");
        player.Type("secret");
        // No button was pressed to get here. The Enter after the repeated password sent the form,
        // which was refused because the terms were not accepted.
        Assert.Equal("Please accept the terms of use first.", player.TextOf("lblErrorText"));

        player.PressKey(GKeyCode.Escape);
        player.Press("btnEulaOk");
        player.Press("btnSendRegister");
        player.WaitFor(() => BaseScreen.CurrentScreen is not null);
        Assert.NotEqual(0, GameContext.SessionData.Pid);
    }

    [Fact]
    public void TheHarbourIsSeenInARealWindow()
    {
        // Only Linux can be without a display in this sense; on other systems the variable is not
        // asked for and the test runs.
        Assert.SkipWhen(
            OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null, "There is no display.");
        using var server = StartServer();
        using var player = new GamePlayer(_folder, server.Address, server.SignatureText, display: Display.Hidden(new Size(1280, 720)));
        player.Press("btnPlay");
        player.WaitFor(() => BaseScreen.CurrentScreen is not null);
        // A fixed place and zoom keep the share of sea in the picture comparable from run to run.
        BaseScreen.CurrentScreen!.SetCameraToPosition(2500, 1500, 1);

        // The quay is grey, the sea is blue, and no picture of either is one plain colour.
        player.WaitFor(() => GTextureManager.GetTexture("cloud") is not null);
        // The texture has only just been loaded, so one more frame draws with it before the pixels
        // are read.
        player.Frame();
        var pixels = new byte[1280 * 720 * 4];
        player.Graphics.ReadPixels(pixels);
        var colors = new HashSet<int>();
        var blue = 0;
        for (var at = 0; at < pixels.Length; at += 4)
        {
            // Packs red, green and blue into one number and leaves out the fourth byte: 10, 20, 30
            // gives 10 + 5120 + 1966080 = 1971210.
            colors.Add(pixels[at] | pixels[at + 1] << 8 | pixels[at + 2] << 16);
            // Blue must exceed red by more than 60: with red at 40, a blue of 101 counts and one
            // of 100 does not.
            blue += pixels[at + 2] > pixels[at] + 60 ? 1 : 0;
        }
        // At least a quarter of the 921600 pixels, which is 230400, must be blue.
        Assert.InRange(blue, 1280 * 720 / 4, 1280 * 720);
        Assert.InRange(colors.Count, 10000, int.MaxValue);
    }

    [Fact]
    public void StartingAnewLeavesNothingBehind()
    {
        using var server = StartServer();
        // The server is also handed over as the sink for the player's documents, which gives the
        // game a way to deliver the last changes when the player leaves.
        using var player = new GamePlayer(_folder, server.Address, server.SignatureText, server);
        var left = new List<(int Textures, int Ids, int Pages)>();
        // Starts 0 and 2 end by swapping accounts and starts 1 and 3 by a plain logout, so either
        // way is taken twice.
        for (var start = 0; start < 4; start++)
        {
            player.Press("btnPlay");
            player.WaitFor(() => BaseScreen.CurrentScreen is not null);
            // What the player did last before he left has still reached the server.
            Assert.Equal(80 + start, GameContext.GameSettings.MusicVolume);
            // Changed immediately before the logout, so it is lost if leaving does not save: start
            // 0 finds 80 and leaves 81, start 3 finds 83.
            GameContext.GameSettings.MusicVolume++;
            player.Game.Logout(swappingAccounts: start % 2 == 0);
            player.WaitFor(() => player.Sees("btnPlay"));
            Assert.Null(BaseScreen.CurrentScreen);
            left.Add((((RecordingDevice)player.Graphics).LiveTextures, GTextureManager.Ids.Count, OuterUI.Pages.Count));
        }
        // The first round is the measure, not zero, because some textures and pages may rightly
        // stay. Growth from one round to the next is what fails.
        Assert.All(left, state => Assert.Equal(left[0], state));
        // The game is disposed of here, ahead of the player, because the player's own Dispose
        // resets the engine whose listeners are checked next. Game.Dispose therefore runs twice
        // and has to bear it.
        player.Game.Dispose();
        Assert.False(Engine.Instance.Context.OnResize.HasListeners, "An interface is still alive.");
    }

    /// <summary>
    /// The first two cases show the server's own words, the second for a player who already has an
    /// account. The third is a web page in place of an answer, and the last an empty reply, for
    /// which the message comes from the game's own texts.
    /// </summary>
    [Theory]
    [InlineData("""{"result":"ERROR","error_code":1006,"desc":"You are banned."}""", "You are banned.")]
    [InlineData("""{"result":"ERROR","error_code":102,"desc":"The disk is full."}""", "The disk is full.", true)]
    [InlineData("<!DOCTYPE html><html>Pay for this network</html>", "Check internet connection.2032")]
    [InlineData(null, null)]
    public void ARefusedLoginSaysWhyAndLetsThePlayerTryAgain(string? answer, string? message, bool hasAccount = false)
    {
        using var server = new LoopbackServer(_ => answer is null ? "" : LoopbackServer.Answer(answer));
        using var player = new GamePlayer(_folder, server.Url);
        // Set before the first press, so the login is tried with a stored account and not as a new
        // guest.
        if (hasAccount)
            VelmoraAIR.Login.SetLoginToken("a login", LoginPlatform.Portal);

        // The second round proves that the first refusal left the page usable. It also closes the
        // message with Escape, where the first used the button.
        for (var attempt = 1; attempt <= 2; attempt++)
        {
            player.Press("btnPlay");
            player.WaitFor(() => player.Sees("btnErrorClose"));
            Assert.Equal(message ?? player.Says("START_NO_NETWORK"), player.TextOf("lblErrorText"));
            if (attempt == 1)
                player.Press("btnErrorClose");
            else
                player.PressKey(GKeyCode.Escape);
            Assert.False(player.Sees("btnErrorClose"));
        }
    }

    [Fact]
    public void TheConsentIsAskedForOnceAndToldWithTheLogin()
    {
        const string config = """{"gdpr":{"enabled":"true","confirmation_enabled":1,"localization":{"EN":{"PRIVACY_YES":"Aye"}}}}""";
        // Only the request for the configuration gets a usable answer. The login fails on
        // nonsense, but its request is still recorded and can be examined.
        using var server = new LoopbackServer((_, request) => Encoding.UTF8.GetBytes(
            LoopbackServer.Answer(request.Contains("client.remote_config", StringComparison.Ordinal) ? config : "nonsense")));
        using (var first = new GamePlayer(_folder, server.Url))
        {
            // Saying no and then cancelling leads back to the question, so a refusal that is taken
            // back settles nothing.
            first.Press("btnNo");
            first.Press("btnCancel");
            first.WaitFor(() => first.Sees("btnYes"));
            Assert.Equal("Aye", first.TextOf("btnYes"));
            first.Press("btnYes");
            first.Press("btnPlay");
            first.WaitFor(() => first.Sees("btnErrorClose"));
            // Single also fails if the login was sent twice.
            Assert.Contains("gdpr=yes", server.Requests.Single(static request => request.Contains("mobile.login", StringComparison.Ordinal)), StringComparison.Ordinal);
        }
        using var second = new GamePlayer(_folder, server.Url);
        // Either button ends the wait, so a question wrongly asked again fails at the assertion
        // below and not by running out of time.
        second.WaitFor(() => second.Sees("btnPlay") || second.Sees("btnYes"));
        Assert.False(second.Sees("btnYes"));
    }

    [Fact]
    public void OnAPhoneEachRefusalHasItsPageAndTheNextTryWaitsFiveSeconds()
    {
        // The answers only peek at this queue, so a login sent too early meets the same refusal
        // again. Once the queue is empty, logins reach the full server.
        var refusals = new Queue<(int Code, string Title)>([(1004, "Closed for now"), (1006, "Closed for now"), (1234, "Man overboard")]);
        using var server = StartServer();
        using var between = new ServerBetween(server.Address, asked =>
            asked.StartsWith("client.remote_config", StringComparison.Ordinal) ? """{"gdpr":{"enabled":"true"}}"""
            : asked == "mobile.login" && refusals.TryPeek(out var refusal) ? $$"""{"result":"ERROR","error_code":{{refusal.Code}},"desc":"No."}"""
            : null);
        using var player = new GamePlayer(_folder, between.Url, server.SignatureText);
        player.WaitFor(() => player.Sees("btnYes"));
        // Set while the question of consent still holds up the start, so the login that follows
        // already runs as on a phone.
        AppConfig.Platform = AppConfigPlatform.Android;
        player.Press("btnYes");

        for (var isFirst = true; refusals.TryPeek(out var refusal); isFirst = false)
        {
            player.WaitFor(() => player.Sees("btnConfirm"));
            // Only after the first refusal can the button be pressed at once; after the second and
            // third it is blocked until the wait below is over.
            Assert.Equal((refusal.Title, isFirst), (player.TextOf("lblTitle"), player.CanPress("btnConfirm")));
            player.Wait(seconds: 5);
            // Must come before the press, because the press sends the next login, which looks at
            // the head of the queue.
            refusals.Dequeue();
            player.Press("btnConfirm");
        }
        player.WaitFor(() => BaseScreen.CurrentScreen is not null);
    }

    [Fact]
    public void TheLanguageThatThePlayerChoosesIsSpokenFromThenOn()
    {
        using var server = StartServer();
        using var player = new GamePlayer(_folder, server.Address, server.SignatureText);
        player.Press("btnLanguage");
        // Rows count from 0, so this is the second language in the list.
        player.TapOn(player.Row("lstLanguages", 1));
        player.WaitFor(() => player.TextOf("btnPlay") == "Spielen");
        Assert.Equal(("Deutsch", "DE"), (player.TextOf("lblLanguage"), VelmoraAIR.Login.Language));
    }

    [Fact]
    public void AComputerInALanguageWithoutTextsIsSpokenToInEnglish()
    {
        using var server = StartServer();
        // Written before the player is made, so the game finds this language already stored when
        // it starts.
        File.WriteAllText(Path.Combine(_folder, "velmora_air.txt"), "language*#*SI\n");
        using var player = new GamePlayer(_folder, server.Address, server.SignatureText);
        player.WaitFor(() => player.Sees("btnLanguage"));
        Assert.Equal("English", player.TextOf("lblLanguage"));
        // Shows that the list is filled; an empty one would pass the next check without proving
        // anything.
        Assert.Contains(GameLanguages.Offered, static language => language.Code == "DE");
        Assert.DoesNotContain(GameLanguages.Offered, static language => language.Code == "SI");
    }

    [Fact]
    public void TheGamesOwnServerSpeaksThePlayersLanguage()
    {
        using var server = StartServer();
        File.WriteAllText(Path.Combine(_folder, "velmora_air.txt"), "language*#*RU\n");
        using var player = new GamePlayer(_folder, server.Address, server.SignatureText);
        foreach (var button in (string[])["btnPortal", "btnPasswordReset", "btnSend"])
            player.Press(button);
        player.WaitFor(() => player.Sees("btnErrorBack"));
        // The Russian text says that this computer cannot send letters.
        Assert.StartsWith("Этот компьютер не умеет отправлять письма", player.TextOf("lblErrorText"), StringComparison.Ordinal);
    }

    [Fact]
    public void WhereNoLetterCanComeNothingAsksForOne()
    {
        using var server = StartServer();
        using var player = new GamePlayer(_folder, server.Address, server.SignatureText);
        // A static setting that the constructor of GamePlayer does not touch, so the finally block
        // has to put it back for the tests that follow.
        AppConfig.HasMail = false;
        try
        {
            player.Press("btnPortal");
            // Seeing btnRegister proves that the panel is open, so the missing reset button is not
            // just one that has yet to appear.
            Assert.Equal((true, false), (player.Sees("btnRegister"), player.Sees("btnPasswordReset")));
        }
        finally
        {
            AppConfig.HasMail = true;
        }
    }

    [Fact]
    public void ARequestThatFailsOnTheWayIsExplainedInThePanel()
    {
        using var server = new LoopbackServer(_ => LoopbackServer.Answer("Error #1020 Access denied", 403));
        using var player = new GamePlayer(_folder, server.Url);
        foreach (var button in (string[])["btnPortal", "btnPasswordReset", "btnSend"])
            player.Press(button);
        player.WaitFor(() => player.Sees("btnErrorBack"));
        Assert.Contains("http status: 403", player.TextOf("lblErrorText"), StringComparison.Ordinal);

        // A second failure comes in while the first is still shown. One press on the back button
        // must be enough to make sending possible again.
        VelmoraAIR.Reset.OnFail!(new GameError("A second answer."));
        player.Press("btnErrorBack");
        Assert.True(player.CanPress("btnSend"));
    }

    [Fact]
    public void APlayerWhomTheServerNeverAnswersMayTryAgain()
    {
        using var server = StartServer();
        using var player = new GamePlayer(_folder, server.Address, server.SignatureText);
        // The answer is held back far longer than the 21 seconds waited below, so it cannot be
        // what frees the button.
        player.DelayNextAnswer(seconds: 60, "login");
        player.Press("btnPlay");
        // After 19 seconds the game still asks for patience, and after 21 the button works again,
        // so its own limit lies between the two.
        player.Wait(seconds: 19);
        Assert.Equal((true, false), (player.Texts.Contains(player.Says("START_WAIT")), player.CanPress("btnPlay")));
        player.Wait(seconds: 2);
        player.Press("btnPlay");
        player.WaitFor(() => BaseScreen.CurrentScreen is not null);
    }

    [Theory]
    [InlineData("client.login", "nonsense")]
    [InlineData("client.login", """{"result":"ERROR","error_code":1010,"desc":"Too late."}""")]
    [InlineData("filelist.json", "nonsense")]
    public void AStartThatFailsSaysSoAndBeginsAnew(string address, string answer)
    {
        using var server = StartServer();
        var broken = true;
        // The function reads the variable at each request, so clearing it later mends the server
        // without a restart.
        using var between = new ServerBetween(server.Address, asked => broken && asked.Contains(address, StringComparison.Ordinal) ? answer : null);
        using var player = new GamePlayer(_folder, between.Url, server.SignatureText);
        player.Press("btnPlay");
        player.WaitFor(() => player.Sees("btnReload"));

        // Mended before the button is pressed, so that the new start gets proper answers from its
        // first request on.
        broken = false;
        player.Press("btnReload");
        player.Press("btnPlay");
        player.WaitFor(() => BaseScreen.CurrentScreen is not null);
    }

    [Fact]
    public void AnErrorWhileTheCityAppearsIsToldOverTheLoadingPage()
    {
        using var server = StartServer();
        using var player = new GamePlayer(_folder, server.Address, server.SignatureText);
        player.Tolerate("The mast broke.");
        // Hooked in only once, so the start after the reload is not struck by the same error.
        // NextFrame puts the error off until the frame after the event.
        player.Game.OnBetweenSessions.AddOnce(static () => SynchronizedTime.NextFrame(static () => Logger.Of<GameStartTests>().Error("The mast broke.")));
        player.Press("btnPlay");

        player.WaitFor(() => player.Sees("btnReload"));
        // The last page lies on top, which is also where the search for controls begins.
        Assert.IsType<PrettyErrorScreen>(OuterUI.Pages[^1]);
        player.ComeBackAfter(() => player.Press("btnReload"));
    }

    [Fact]
    public void AnUncaughtErrorIsReportedOnceAndTheWindowStillCloses()
    {
        using var server = StartServer();
        using var player = new GamePlayer(_folder, server.Address, server.SignatureText);
        player.Press("btnPlay");
        player.WaitFor(() => BaseScreen.CurrentScreen is not null);
        GameContext.GameSettings.MusicVolume++;
        Engine.Instance.ReportError(new InvalidOperationException("The mast broke."));

        // Single returns the one line that matches and fails on a second, which is what proves
        // that the error was reported once.
        var report = Assert.Single(LogContext.GetText(0).Split('\n'), line => line.Contains("The mast broke.", StringComparison.Ordinal));
        Assert.Contains("FATAL - Game - HostUncaught", report, StringComparison.Ordinal);
        // Quit is expected to throw here, because it passes on the error that the game met.
        Assert.Contains("The mast broke.", Assert.Throws<StoryFailure>(player.Quit).Fault, StringComparison.Ordinal);
    }

    /// <summary>
    /// The data folder lies inside the test's own, so a server started again in the same test finds
    /// the earlier accounts, and Dispose removes them with everything else.
    /// </summary>
    private StandInServer StartServer() => StandInServer.Start(new ServerOptions
    {
        DataFolder = Path.Combine(_folder, "server"),
        ContentFolder = Path.Combine(GFileSystem.InstalledContent, "content-server"),
    });
}
