/*
 * Plays through everything that concerns a player's account: registering, signing in and out,
 * choosing between two cities, outside networks and deletion. The stories work through the buttons
 * of the settings and of the first page, and mostly compare the Pid before and after to see which
 * city is being played. The helpers at the end each cover one stretch of that path and leave the
 * waiting for its outcome to the caller where success and refusal differ.
 */
using Ostrel.Game.PreGame;

namespace Ostrel.Tests;

public sealed class AccountStories : Story
{
    private const string Anna = "anna@example.com";

    /// <summary>
    /// Read anew at each use, so a copy kept in a local variable can be compared with the city
    /// played later.
    /// </summary>
    private static string? Pid => GameContext.PlayerModel.Pid;

    [Fact]
    public void AGuestRegistersSignsOutAndInAgain()
    {
        using var player = Play(City.AtLevel(4));
        var pid = Pid;
        OpenPanel(player);
        player.Press("btnRegister");
        // The first Escape leads from the form back to the panel, the second closes the panel and
        // leaves the settings open.
        player.Escape();
        Assert.True(player.CanPress("btnRegister"));
        player.Escape();
        Assert.True(player.CanPress("btnPortal") && !player.Sees(UIView.ConnectAccount));

        player.Press("btnPortal");
        player.ComeBackAfter(() => Register(player, Anna));
        // Three ways out follow, each needing more to come back: after this one btnPlay is enough,
        // after btnLogout closing the panel is enough, and after LogOut the address and password
        // are typed again. The Pid must be the same after the last two.
        Game.Game.Instance!.Logout();
        player.WaitFor(() => player.Sees("btnPlay"));
        Assert.Equal(player.Says("START_CONTINUE"), player.Control("btnPlay").As<Button>().Text);
        player.PressPlay();
        player.Press("btnSettings");
        Assert.Contains("HAS_ADDRESS", player.In(UIView.GameSettings).States);

        player.Press("btnLogout");
        player.WaitFor(() => player.Sees("btnPlay") && player.Sees("btnClose"));
        player.Escape();
        AwaitCity(player);
        Assert.Equal(pid, Pid);

        player.Press("btnSettings");
        LogOut(player);
        SignIn(player, Anna);
        AwaitCity(player);
        Assert.Equal(pid, Pid);
        player.Press("btnSettings");
        Assert.False(player.Sees("btnPortal"));
    }

    [Fact]
    public void ARefusedAddressIsExplainedAndTheFormKept()
    {
        // The first sign-in is meant to fail, as nobody has registered the address yet, so its
        // warning is expected.
        using var player = Play(City.AtLevel(4).Tolerating("WARN of LoginSignIn"));
        OpenPanel(player);
        SignIn(player, Anna);
        player.WaitFor(() => player.Sees("btnErrorBack"));
        Assert.Equal(player.Says("ACCOUNT_WRONG"), player.TextOf("lblErrorText"));
        player.Escape();
        // The form still holds what was typed for the failed sign-in; only the password's
        // repetition is missing.
        player.ComeBackAfter(() => Register(player, ""));

        player.Press("btnSettings");
        LogOut(player);
        // The address now belongs to the city registered above, so a second registration is
        // refused.
        Register(player, Anna);
        player.WaitFor(() => player.Sees("btnErrorBack"));
        Assert.Equal(player.Says("ACCOUNT_TAKEN"), player.TextOf("lblErrorText"));
        player.Press("btnErrorBack");
        Assert.True(player.CanPress("btnSendRegister"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AStoredLoginThatIsRefusedStillLeavesTwoWaysIn(bool withPassword)
    {
        using var player = Play(City.AtLevel(4));
        var pid = Pid;
        OpenPanel(player);
        player.ComeBackAfter(() => Register(player, Anna));

        // So it is with an older copy of the saved cities.
        CredentialStore.Write("login_token", "a login of later");
        // The stored token has just been overwritten, so btnPlay below tries a login that the
        // server does not know.
        Game.Game.Instance!.Logout();
        player.Press("btnPlay");
        player.WaitFor(() => player.Sees("btnErrorClose"));
        player.Picture("sign-in-again");
        Assert.Equal(player.Says("ACCOUNT_EXPIRED"), player.TextOf("lblErrorText"));
        player.Press("btnErrorClose");
        // With the password, no field is pressed before typing: closing the error must leave the
        // address field ready, and the address must lead on to the password. Without it, leaving
        // the form and pressing btnPlay again must do.
        if (withPassword)
        {
            player.Type(Anna);
            player.Type("secret");
        }
        else
        {
            player.Escape();
            player.Press("btnPlay");
        }
        AwaitCity(player);
        Assert.Equal(pid, Pid);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OfTwoCitiesTheChosenOneIsPlayedOn(bool keepThis)
    {
        using var player = Play(City.AtLevel(4));
        var other = Pid;
        OpenPanel(player);
        player.ComeBackAfter(() => Register(player, Anna));
        player.Press("btnSettings");
        LogOut(player);
        Register(player, "bob@example.com");
        AwaitCity(player);
        var own = Pid;
        Assert.NotEqual(other, own);
        // From here on the second city is the one on this device, and the first is reached only
        // through its account.
        player.QuitAndStartAgain();

        OpenPanel(player);
        SignIn(player, Anna);
        player.WaitFor(() => player.Sees("btnUseAccount"));
        // The device's side shows the city being played, the account's side the one behind the
        // address.
        Assert.Equal(($"#{own}", $"#{other}"), (player.TextOf("lblDeviceName"), player.TextOf("lblAccountName")));
        player.Press("btnUseDeviceSelect");
        player.Press("btnUseDevice");
        // Turns back at the question whether he is sure; the device's city must stay selected.
        // That is why only the other choice needs a selection below.
        player.Escape();
        Assert.Equal(["DEVICE_SELECTED", "PORTAL_CONNECT", "PANEL_CLOSED"], player.In(UIView.ConnectAccount).States);
        if (!keepThis)
            player.Press("btnUseAccountSelect");
        player.Press(keepThis ? "btnUseDevice" : "btnUseAccount");
        player.ComeBackAfter(() => player.Press("btnIAmSure"));
        Assert.Equal(keepThis ? own : other, Pid);

        // Signing in once more shows that the choice was stored with the account and not just on
        // this device: the same address now leads to the chosen city.
        player.Press("btnSettings");
        LogOut(player);
        SignIn(player, Anna);
        AwaitCity(player);
        Assert.Equal(keepThis ? own : other, Pid);
    }

    [Fact]
    public void ANetworkThatIsNotThereLeavesTheSettingsUsable()
    {
        using var player = Play(City.AtLevel(4));
        player.Press("btnSettings");
        player.Control("btnFacebook").As<Button>().Interaction.FakeTriggered();
        player.WaitFor(() => player.In(UIView.GameSettings).States.Contains("IDLE"));
        // Being idle again is not enough, since the settings must also show that no connection
        // came about.
        Assert.Contains("FB_DISCONNECTED", player.In(UIView.GameSettings).States);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APlatformThatStaysSilentTimesOutUnlessTheSettingsAreGone(bool closesSettings)
    {
        using var player = Play(City.AtLevel(4));
        // Keeps the callback and does not call it, so the sign-in hangs until the test answers.
        var phone = new SlowPlayGames();
        (AppConfig.Platform, PlayGames.Instance) = (AppConfigPlatform.Android, phone);
        try
        {
            player.Press("btnSettings");
            player.Press("btnGooglePlaySignIn");
            player.Wait(seconds: 60);
            player.Press("btnGooglePlaySignIn");
            if (closesSettings)
                player.Escape();
            player.Wait(seconds: 100);
            // It is 160 seconds since the first press but only 100 since the second, so the second
            // press must have started the time anew.
            Assert.False(player.Sees(UIView.ErrorScreen));
            player.Wait(seconds: 25);
            // Now 125 seconds after the second press, the time is up; the error appears only if
            // the settings are still open.
            Assert.Equal(!closesSettings, player.Sees(UIView.ErrorScreen));
            if (!closesSettings)
                player.Escape();
            Assert.Equal(!closesSettings, player.Sees(UIView.GameSettings));

            // A late answer still counts: this server knows no such accounts.
            phone.Answer!(true);
            player.WaitFor(() => player.Sees(UIView.SupportDialog));
        }
        finally
        {
            // The static instance would otherwise serve later tests too, so it is replaced even
            // when an assertion fails.
            GooglePlayToken.SignOut();
            PlayGames.Instance = new PlayGames();
        }
    }

    [Fact]
    public void TheSupportsPageIsOpenedOnlyWhenThePlayerAsks()
    {
        var page = new Uri("https://example.com/support");
        using var player = Play(City.AtLevel(4));
        GameContext.UI.Show(UIView.SupportDialog, UILayerType.Popup, page.AbsoluteUri);
        player.Wait(seconds: 1);
        // Showing the dialog must not open the page by itself; only btnOk does.
        Assert.Empty(player.OpenedAddresses);

        player.In(UIView.SupportDialog).Press("btnOk");
        Assert.Equal([page], player.OpenedAddresses);
        Assert.False(player.Sees(UIView.SupportDialog));
    }

    [Fact]
    public void ADeletionIsAskedForTakenBackAndCarriedOut()
    {
        using var player = Play(City.AtLevel(4).With(Material.Gem, 777));
        var pid = Pid;
        player.Press("btnSettings");
        player.Press("btnDeleteAccount");
        Assert.False(player.Sees("btnLogout"));
        player.Press("btnContinue");
        // No reason has been chosen yet, so there is no going on.
        Assert.False(player.CanPress("btnContinue"));
        var grey = player.Control("btnContinue").Place;
        // The button cannot be pressed in this state, so the tap goes to its place on the screen;
        // it must bring up a hint.
        player.TapOn(player.At(grey.X, grey.Y));
        player.Picture("no-reason-given");
        Assert.True(player.Sees(UIView.TextHint));
        player.Press("btnBack");
        Assert.True(player.CanPress("btnContinue"));
        player.Press("btnBack");

        AskForDeletion(player);
        // Looked up while the task is still queued, before the server has answered. The 3 comes
        // from btnThree in AskForDeletion.
        Assert.Equal(3, Assert.Single(GameContext.CommunicationStack.QueuedTasks.OfType<Game.Server.DeleteAccountTask>()).ReasonId);
        player.WaitFor(() => player.Sees(UIView.DeleteAccountAnouncement));
        // Day 29 is still within the 30 days of grace, so the announcement can be taken back.
        player.QuitAndStartAgain(TimeSpan.FromDays(29));
        player.Press("btnKeepAccount");
        player.WaitFor(() => !player.Sees(UIView.DeleteAccountAnouncement));
        // Together 31 days after the request: a deletion that had not been withdrawn would have
        // run out by now.
        player.QuitAndStartAgain(TimeSpan.FromDays(2));
        Assert.Equal((pid, false), (Pid, player.Sees(UIView.DeleteAccountAnouncement)));

        player.Press("btnSettings");
        AskForDeletion(player);
        player.Escape();
        player.WaitFor(() => player.Sees(UIView.DeleteAccountAnouncement));
        // Starts one minute before the end and waits two, so the time runs out while the
        // announcement is on the screen.
        player.QuitAndStartAgain(TimeSpan.FromDays(30) - TimeSpan.FromMinutes(1));
        player.Wait(minutes: 2);
        Assert.Equal(("00:00:00", "OUT_OF_TIME"), (player.In(UIView.DeleteAccountAnouncement).TextOf("lblTime"), player.In(UIView.DeleteAccountAnouncement).States[0]));
        // This gem comes after the time has run out and must not survive the restart: 777 are
        // expected, not 778.
        GameContext.MaterialModel.AddMaterialPlayer(Material.Gem, 1);
        player.QuitAndStartAgain();
        Assert.Equal((777, false), (player.Amount(Material.Gem), player.Sees(UIView.DeleteAccountAnouncement)));
    }

    private static void AskForDeletion(GamePlayer player)
    {
        // The order matters: the second btnContinue can be pressed only once btnThree has given a
        // reason.
        foreach (var button in (string[])["btnDeleteAccount", "btnContinue", "btnThree", "btnContinue", "btnDelete"])
            player.Press(button);
    }

    private static void OpenPanel(GamePlayer player)
    {
        player.Press("btnSettings");
        player.Press("btnPortal");
    }

    /// <summary>As far as the panel of e-mail accounts on the first page.</summary>
    private static void LogOut(GamePlayer player)
    {
        player.Press("btnLogout");
        // The portal button of the first page is wanted, not that of the settings, so the first
        // page must be there before it is pressed.
        player.WaitFor(() => player.Sees("btnPlay"));
        player.Press("btnPortal");
    }

    private static void AwaitCity(GamePlayer player)
    {
        player.WaitFor(() => player.Sees(UIView.MainHud));
        player.Wait(seconds: 2);
    }

    /// <summary>
    /// No button is pressed afterwards; entering the password is what sends the form.
    /// </summary>
    private static void SignIn(GamePlayer player, string address)
    {
        Enter(player, "grpEmail", address);
        Enter(player, "grpPassword", "secret");
    }

    /// <param name="address">Empty: address and password are there already.</param>
    private static void Register(GamePlayer player, string address)
    {
        player.Press("btnRegister");
        if (address.Length > 0)
        {
            Enter(player, "grpEmail", address);
            Enter(player, "grpPassword", "secret");
        }
        // Has to come before the repeated password, because that entry sends the form.
        player.Press("btnEulaOk");
        player.Picture("register");
        Enter(player, "grpPasswordAgain", "secret");
        // Tells only that the form has given way, which also happens when an error is shown;
        // whoever calls this checks the outcome.
        player.WaitFor(() => !player.Sees("btnEulaOk"));
    }

    private static void Enter(GamePlayer player, string field, string text)
    {
        player.Press(field);
        player.Type(text);
    }

    private sealed class SlowPlayGames : PlayGames
    {
        public Action<bool>? Answer { get; private set; }

        public override string IdToken => "token";

        public override void Authenticate(Action<bool> onComplete) => Answer = onComplete;
    }
}
