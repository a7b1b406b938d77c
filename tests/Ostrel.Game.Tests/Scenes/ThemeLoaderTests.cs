/*
 * Checks how the city changes its look when an event begins or ends. A test sets ActiveEvent,
 * calls Update with a name and runs frames until the loader has called back. Names and error texts
 * land in _calls in the order in which they come, and the tests compare that list with the atlases
 * named in the city's render configuration.
 */
using Ostrel.Game.Scenes;

namespace Ostrel.Game.Tests;

public sealed class ThemeLoaderTests : CityTest
{
    private static readonly ThemeSuffixes Winter = new("Winter", "Default");

    private readonly List<string> _calls = [];

    [Fact]
    public void AnEventDressesTheCityAndItsEndUndressesIt()
    {
        OpenCity();
        ActiveEvent = Winter;
        Update("winter");
        // The atlas takes frames to arrive, so right after the call its tile must still be
        // missing.
        Assert.Null(GTextureManager.GetTexture("townWinter_tile"));
        RunUntil(() => _calls.Count == 1);
        Frame();
        Assert.Equal(["winter"], _calls);
        Assert.NotNull(GTextureManager.GetTexture("townWinter_tile"));
        Assert.Equal(1, Storage.GetTexture("water").TotalObservers);

        ActiveEvent = null;
        Update("default");
        RunUntil(() => _calls.Count == 2);
        Assert.Contains("townDefault", Themes.GetCityRenderCfg().Text("atlases"));
        var requests = RequestCount;
        // The default theme is already on show, so this call is answered without a single new
        // request.
        Update("again");
        Assert.Equal(["winter", "default", "again"], _calls);
        Assert.Equal(requests, RequestCount);
    }

    [Fact]
    public void WhoWaitsForAThemeThatIsOverGetsTheOneThatFollows()
    {
        ActiveEvent = Winter;
        Update("start");
        ActiveEvent = null;
        // This call passes no callbacks, yet "start" must still be answered, and only once, by the
        // default theme.
        Themes.Update();
        RunUntil(() => _calls.Count == 1);

        Assert.Equal(["start"], _calls);
        Assert.Equal("townDefault", Themes.GetCityRenderCfg().Text("atlases"));

        // Back to what is shown while another one is on its way: that one must not appear later.
        ActiveEvent = Winter;
        Update("winter");
        ActiveEvent = null;
        Update("default");
        Assert.Equal(["start", "winter", "default"], _calls);
        for (var frame = 0; frame < 30; frame++)
            RunFrame();
        Assert.Equal("townDefault", Themes.GetCityRenderCfg().Text("atlases"));
    }

    [Fact]
    public void AThemeThatCannotBeHadLeavesTheOldOne()
    {
        OpenCity();
        Content.Remove("atlas/townWinter.pngq", out _);
        ActiveEvent = Winter;
        Update("winter");
        RunUntil(() => _calls.Count == 1, secondsPerFrame: 5);

        Assert.Equal(["Asset bulk storage failed atlasLoader:atlas/townWinter"], _calls);
        Assert.False(Themes.Success);
        Assert.Equal("townDefault", Themes.GetCityRenderCfg().Text("atlases"));
        Assert.NotNull(GTextureManager.GetTexture("townDefault_tile"));
    }

    /// <summary>
    /// Success adds the name and failure adds the message, so one list shows what came and in which
    /// order.
    /// </summary>
    private void Update(string name) => Themes.Update(() => _calls.Add(name), _calls.Add);
}
