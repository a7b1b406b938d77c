/*
 * Drives MobileAppService with the stage's activate and deactivate signals and simulated time, and
 * checks when the music falls silent, when the start callback runs and which language code is
 * chosen. The tests of absence count starts in a local variable, call WatchOn before anything
 * happens, then move time on with PassSeconds. The short step of 0.016 seconds after an absence
 * gives the service a frame in which to notice it.
 */
using System.Text.Json;

namespace Ostrel.Game.Tests;

public sealed class MobileAppServiceTests : GameTest
{
    private const string FarServer = "https://far.example/";

    public MobileAppServiceTests() => AppConfig.Server = new Uri(FarServer);

    /// <summary>
    /// The limit itself still resumes: 300 seconds keep the session and 300.001 end it. With a
    /// loopback server even 90000 seconds start nothing anew.
    /// </summary>
    [Theory]
    [InlineData(300, FarServer, false)]
    [InlineData(300.001, FarServer, true)]
    [InlineData(90000, "http://127.0.0.1:9/", false)]
    public void TheGameIsSilentWhileThePlayerIsAwayAndBeginsAnewWhereItsSessionMayBeOver(double seconds, string server, bool restarted)
    {
        var starts = 0;
        AppConfig.Server = new Uri(server);
        using var service = new MobileAppService(Stage, () => starts++);
        var settings = new GameSettingsModel(new JsonView(JsonSerializer.SerializeToElement(new { music = 1, musicVolume = 50 })));
        GameContext.SetValue(settings);
        service.WatchOn();

        Stage.OnDeactivate.Dispatch();
        Assert.False(settings.MusicOn || service.IsActive);
        PassSeconds(seconds);
        Stage.OnActivate.Dispatch();
        PassSeconds(0.016);

        Assert.Equal((restarted ? 1 : 0, !restarted), (starts, settings.MusicOn));
    }

    [Theory]
    [InlineData(30, false, 0)]
    [InlineData(200, false, 0)]
    [InlineData(301, false, 1)]
    [InlineData(301, true, 0)]
    public void AMachineThatSleptWasAnAbsenceToo(double seconds, bool minimised, int restarts)
    {
        var starts = 0;
        using var service = new MobileAppService(Stage, () => starts++);
        service.WatchOn();
        // Without a deactivation the only sign of the absence is one long step between frames.
        // When minimised, no activation follows, so even 301 seconds leave the service inactive
        // and start nothing.
        if (minimised)
            Stage.OnDeactivate.Dispatch();

        PassSeconds(seconds);
        PassSeconds(0.016);
        PassSeconds(0.016);

        Assert.Equal((restarts, !minimised), (starts, service.IsActive));
    }

    [Fact]
    public void AnotherTimeOfDayIsNoAbsence()
    {
        var starts = 0;
        using var service = new MobileAppService(Stage, () => starts++);
        service.WatchOn();

        // Six minutes are 360 seconds, beyond the 300 of an absence, so measuring by the time of
        // day would count a start here.
        Clock.Wrong = TimeSpan.FromMinutes(6);
        PassSeconds(0.016);
        PassSeconds(0.016);

        Assert.Equal(0, starts);
    }

    /// <summary>
    /// Hyphen and underscore both separate the region, and a bare language is enough. A language
    /// without a translation, as uk, falls back to EN.
    /// </summary>
    [Theory]
    [InlineData("pt-BR", "PT")]
    [InlineData("el_GR", "GR")]
    [InlineData("nb-NO", "NO")]
    [InlineData("id", "ID")]
    [InlineData("sl-SI", "SI")]
    [InlineData("uk-UA", "EN")]
    public void TheSystemsLanguageChoosesThatOfTheGame(string locale, string code) =>
        Assert.Equal(code, MobileAppService.GetLanguage(GDevice.LanguageOf(locale)));
}
