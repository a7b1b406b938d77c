/*
 * Changes settings through the window as a player does and checks that they hold, some at once and
 * some after a restart. The stories end the game in two ways, by a kill and by a quit, because a
 * setting has to outlive both. They also cover leaving the full screen, switching the way ships
 * are sent, and changing the language, which starts the game again and decides which legal pages
 * open.
 */
using Ostrel.Game.PreGame;

namespace Ostrel.Tests;

public sealed class SettingsStories : Story
{
    private static GameSettingsModel Settings => GameContext.GameSettings;

    private static bool HasNewFlow => GameContext.Features.IsEnabled(Feature.NewShipflow);

    [Fact]
    public void WhatIsSetSurvivesAKill()
    {
        using var player = Play(City.AtLevel(4));
        player.Wait(seconds: 5);
        // Read before anything is pressed, because the values expected after the kill are worked
        // out from these.
        var (music, clouds, snow) = (Settings.MusicVolume, Settings.Clouds, Settings.Snow);
        player.Press("btnSettings");
        // Opening the window alone must neither mark the settings as changed nor queue a task.
        Assert.True(!Settings.Changed && GameContext.CommunicationStack.StackEmpty);
        Assert.Equal(GameContext.PlayerModel.Pid, player.TextOf("lblPlayerName"));
        Assert.False(player.Sees("grpMainHUD") || player.Sees("lblPackageHash") || player.Sees("btnSupport") || player.Sees("btnVelmora"));

        // Nobody has given these buttons a sound.
        Assert.DoesNotContain(FxKey.UiClicked, player.Heard);
        player.Press("btnMinusMusic");
        Assert.Contains(FxKey.UiClicked, player.Heard);
        // One press of plus later lifts the volume from 0 to 10, so a step is ten. Eleven taps
        // would take off 110; the volume has to stop at 0 and FxOn has to turn false.
        player.TapOn(player.Control("btnMinusSounds"), times: 11);
        foreach (var toggle in (string[])["btnClouds", "btnSnow", "btnFastShips", "btnGemsConfirmation"])
            player.Press(toggle);
        player.Escape();
        player.Wait(seconds: 5);
        player.KillAndStartAgain();

        Assert.Equal((music - 10, true, 0, false), (Settings.MusicVolume, Settings.MusicOn, Settings.FxVolume, Settings.FxOn));
        Assert.Equal((!clouds, !snow, true, false), (Settings.Clouds, Settings.Snow, Settings.FastShips, Settings.GemConfirmation));
        player.Press("btnSettings");
        player.Press("btnPlusSounds");
        Assert.Equal((10, true), (Settings.FxVolume, Settings.FxOn));
    }

    [Fact]
    public void WhoPlaysInTheWholeScreenFindsAWayOut()
    {
        using var player = Play(City.AtLevel(4).OnScreen(1920, 1080));
        var window = Engine.Instance.Context.Window;
        player.Press("btnSettings");
        player.Press("btnFullScreen");
        // The property is then set back directly and not with the button, so the toggle must
        // follow the window's own state.
        Assert.True(window.IsFullScreen);

        // With a key, on a sharp screen that shows no more than the window did.
        window.IsFullScreen = false;
        player.Resize(3840, 2160);
        Assert.False(player.Control("btnFullScreen").As<ToggleButton>().Selected);
        // Quitting closes the window during the press, so Press itself throws, and its message is
        // the proof that the game ended.
        Assert.Contains("closed its window", Assert.Throws<StoryFailure>(() => player.Press("btnQuit")).Message, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheOtherWayOfSendingShipsComesAtOnceAndStays(bool offline)
    {
        using var player = Play(City.AtLevel(4));
        player.WaitForServer();
        player.GoToMap();
        player.Press("btnSettings");
        if (offline)
            player.CutTheLine();
        player.Press("btnShipflow");
        // The switch must not start the game again: the settings are still open, and the next
        // visit already shows the other window, also when the line is cut.
        Assert.True(player.Sees(UIView.GameSettings));
        player.Escape();
        player.Visit(ObjectType.Upgradeable);
        Assert.True(player.Sees(UIView.UpgradeableSendShip));

        // The first press must leave the feature off across a kill, the second must leave it on
        // across a quit.
        player.KillAndStartAgain();
        Assert.False(HasNewFlow);
        player.Press("btnSettings");
        player.Press("btnShipflow");
        player.QuitAndStartAgain();
        Assert.True(HasNewFlow);
    }

    [Fact]
    public void AnotherLanguageStartsTheGameAnewAndItsPagesSpeakIt()
    {
        using var player = Play(City.AtLevel(4).InLanguage("EN"));
        player.Press("btnSettings");
        player.Press("btnLanguage");
        // Choosing the language that is already in use must change nothing, so the settings stay
        // open.
        player.Row<GameLanguage>("lstLanguages", static language => language.Code == "EN").Press("btnLanguage");
        Assert.True(player.Sees(UIView.GameSettings));
        player.ComeBackAfter(() => player.Row<GameLanguage>("lstLanguages", static language => language.Code == "DE").Press("btnLanguage"));
        Assert.Equal(("DE", "DE"), (GameContext.SessionData.LocalizationCode, VelmoraAIR.Login.Language));

        player.Press("btnSettings");
        player.Press("btnTerms");
        player.Press("btnPrivacy");
        // Addresses are kept in the order of the presses: terms at 0, privacy at 1.
        Assert.EndsWith("/de/privacy", player.OpenedAddresses[1].AbsoluteUri, StringComparison.Ordinal);
        Assert.Contains("<h1>Nutzungsbedingungen</h1>", player.Browse(player.OpenedAddresses[0]), StringComparison.Ordinal);
        Assert.Contains("Alles bleibt auf diesem Rechner.", player.Browse(player.OpenedAddresses[1]), StringComparison.Ordinal);
    }
}
