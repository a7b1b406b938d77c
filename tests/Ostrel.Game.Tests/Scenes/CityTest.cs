/*
 * Prepares a made-up harbour for tests of the city: descriptions, atlases and textures go into
 * Content, then the session starts and the models and services are put into GameContext. OpenCity
 * loads the theme, builds the screen on a node of its own and starts it; Frame then advances time
 * and renders. A derived test can choose another theme through ActiveEvent before it opens the
 * city.
 */
using System.Text;
using System.Text.Json;
using Ostrel.Game.Scenes;

namespace Ostrel.Game.Tests;

/// <summary>For tests of the harbour: a small town of two tiles, a sea, a cloud and themes that differ in their atlas.</summary>
public abstract class CityTest : AssetTest
{
    /// <summary>
    /// Written into the description below and used by tests to work out edges and zooms.
    /// </summary>
    protected const int WorldWidth = 4000;
    protected const int WorldHeight = 2000;

    private readonly GNode _city = new();

    protected CityTest()
    {
        foreach (var theme in (string[])["Default", "Winter"])
        {
            // Pieces come in groups of five: picture, x, y, width and height. The picture "gone"
            // is missing from the atlas on purpose, and a batch appears both as a single object
            // and as a list, so both forms have to be read. Positions and sizes decide which
            // pieces a test's camera sees, so changing them alters the expected counts.
            Content[$"json/cityRender{theme}.json"] = Encoding.UTF8.GetBytes($$"""
                {"xml":{"width":{{WorldWidth}},"height":{{WorldHeight}},"atlases":"town{{theme}}","layer":[
                {"type":"water","batch":{"atlas":"town{{theme}}","pieces":"tile,0,1000,500,1000"},"seaWaves":"100,1200,3000"},
                {"type":"fireflies"},
                {"type":"ground","batch":[{"atlas":"town{{theme}}","pieces":"tile,0,0,500,1000,gone,0,0,1,1,tile,2000,0,500,1000"}]},
                {"type":"cloud"}]}
                }
                """);
            Content[$"json/mapRender{theme}.json"] = """{"xml":{}}"""u8.ToArray();
            AddAtlas("town" + theme, "tile");
            AddAtlas("mapGround1" + theme, "sea");
        }
        AddAtlas("mapFog1", "fog");
        AddAtlas("mapFog2", "fog");
        foreach (var texture in (string[])["water", "pattern_1", "pattern_2", "cloud"])
            Content[$"texture/{texture}.pngq"] = ContentFixture.Png(64, 32);
        StartSession();
        GameContext.SetValue(new GameSettingsModel(new JsonView(JsonSerializer.SerializeToElement(new { scale = 1000, clouds = 1, fx = 1, fxVolume = 50 }))));
        GameContext.SetValue(new DefinitionsDatabase());
        GameContext.SetValue(new BuildablesModel());
        // Takes the settings from GameContext, so they have to be set before this line.
        GameContext.SetValue(new SoundService(GameContext.GameSettings));
        GameContext.SetValue(new DevariFramework(null));
        GameContext.SetValue(new UIInteractionService(Stage, dragTolerance: 5));
        // ActiveEvent is read when the loader asks, not here, so a test can still set it after
        // construction.
        GameContext.SetValue(new ThemeLoader(default, () => ActiveEvent));
    }

    protected ThemeSuffixes? ActiveEvent { get; set; }

    protected static ThemeLoader Themes => GameContext.ThemeLoader;

    public override void Dispose()
    {
        _city.Dispose();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// The theme has to be loaded before the screen starts. The node is shared by the whole test,
    /// so this is meant to be called once.
    /// </summary>
    protected CityScreen OpenCity()
    {
        Themes.Update();
        RunUntil(() => Themes.Success);
        var screen = _city.AddComponent<CityScreen>();
        Engine.Instance.Root.AddChild(_city);
        screen.Start();
        return screen;
    }

    /// <summary>A frame of the game at the given rate.</summary>
    protected void Frame(double rate = 60)
    {
        // Time passes first, then the frame is drawn, so a count of quads read afterwards belongs
        // to the new state.
        PassSeconds(1 / rate);
        Engine.Instance.Render();
    }

    private void AddAtlas(string name, string picture)
    {
        Content[$"atlas/{name}.xml"] = ContentFixture.Atlas(picture, 4);
        Content[$"atlas/{name}.pngq"] = ContentFixture.Png(4, 4);
    }
}
