/*
 * Fills GameContext with the services and models needed to show the city from packed files.
 * OpenAssets sets up the session, file list, settings and asset storage, and can be used alone;
 * Open calls it first, adds the remaining services and empty models, loads the theme and then
 * starts the city. Loading goes on in the background of engine updates, so both waits go through
 * RunUntil.
 */
using System.Text.Json;
using Devari2D;
using Ostrel.Game;
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Scenes;
using Ostrel.Game.Platform;
using Ostrel.Game.Services;
using Ostrel.UI;

namespace Ostrel.Gallery;

/// <summary>The city with the packed pictures, without the rest of the game around it.</summary>
internal static class PackedHarbour
{
    /// <summary>What the city loads when it is there already.</summary>
    private static readonly string[] LastTextures = ["water", "pattern_1", "pattern_2", "cloud"];

    /// <summary>Returns when every picture is there.</summary>
    public static CityScreen Open(double zoom)
    {
        var engine = Engine.Instance;
        var stage = OpenAssets(zoom);
        // Has to be registered before SetEmptyModels, which passes GameContext.Definitions to
        // LightSettings.
        GameContext.SetValue(new DefinitionsDatabase());
        GameContext.SetValue(new SoundService(GameContext.GameSettings));
        GameContext.SetValue(new DevariFramework(null));
        GameContext.SetValue(new UIInteractionService(stage, dragTolerance: 5));
        GameContext.SetValue(new ThemeLoader(default, static () => null));
        SetEmptyModels(stage);

        GameContext.ThemeLoader.Update();
        RunUntil(engine, static () => GameContext.ThemeLoader.Success);
        var city = GNode.CreateWithComponent<CityScreen>();
        engine.Root.AddChild(city.Node);
        city.Start();
        stage.OnResize.Add((_, _) => city.OnResize());
        // These four textures stand for the whole city: Open returns once each of them is
        // registered, so a name that is never loaded would keep it waiting.
        RunUntil(engine, static () => Array.TrueForAll(LastTextures, static name => GTextureManager.GetTexture(name) is not null));
        return city;
    }

    /// <summary>A session in which the packed files can be loaded.</summary>
    public static GameStage OpenAssets(double zoom = 1)
    {
        var stage = new GameStage(Engine.Instance);
        var session = new SessionData(Json(new { device_id = "gallery", login_token = "none", versions_enabled = 1, content_url1 = "http://127.0.0.1:9/" }));
        var filelist = new Filelist(session);
        filelist.ParseData(new JsonView(PackedContent.FileList));
        StoredFiles.SetPackagedFiles(PackedContent.StoredNames);
        GameContext.SetValue(stage);
        GameContext.SetValue(session);
        GameContext.SetValue(filelist);
        GameContext.SetValue(SynchronizedTime.GetInstance().Init(stage));
        // The setting holds the zoom in thousandths: 1 is stored as 1000, 0.5 as 500.
        GameContext.SetValue(new GameSettingsModel(Json(new { scale = zoom * 1000, clouds = 1 })));
        GameContext.SetValue(new AssetStorage(session, filelist));
        return stage;
    }

    /// <summary>
    /// Keeps the engine going by hand while a scene is still being built: it runs work queued for
    /// the main thread, then updates by 1 ms. There is no time limit, so a condition that never
    /// holds blocks the caller for good.
    /// </summary>
    public static void RunUntil(Engine engine, Func<bool> condition)
    {
        while (!condition())
        {
            engine.MainThread.Pump(engine.ReportError);
            engine.Update(1);
            Thread.Sleep(1);
        }
    }

    private static void SetEmptyModels(GameStage stage)
    {
        GameContext.SetValue(new MobileAppService(stage, static () => { }));
        GameContext.SetValue(new LightSettings(GameContext.Definitions));
        GameContext.SetValue(new EventsModel());
        GameContext.SetValue(new BuildablesModel());
        GameContext.SetValue(new DecorationsModel());
        GameContext.SetValue(new VesselsModel());
        GameContext.SetValue(new OffersModel());
        GameContext.SetValue(new BarrelsModel());
        GameContext.SetValue(new LostTreasuresModel());
    }

    /// <summary>
    /// Property names are written unchanged, so the anonymous objects must spell the keys exactly
    /// as their readers expect them, such as device_id.
    /// </summary>
    private static JsonView Json(object value) => new(JsonSerializer.SerializeToElement(value));
}
