/*
 * Loads ten assets, one for each loader type, through the game's own storage from a local server,
 * and lays them out as cards in two rows of five. Build calls Start twice over one cache folder,
 * and each call adds a label with the number of new files and the time taken. Each Start replaces
 * _assets, so Show works with those of the second one. Render draws from the fields that Show
 * fills and therefore depends on Build having finished.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using System.Xml.Linq;
using Devari2D;
using Ostrel.Game.Foundation;
using Ostrel.Game.Services;
using Ostrel.Server;
using Ostrel.UI;

namespace Ostrel.Gallery;

/// <summary>One asset of each kind, as a first start of the game gets it from a server and a second one from the disk.</summary>
internal sealed class AssetsScene : EngineScene
{
    private const int Columns = 5;
    private const double CardWidth = Width / Columns;
    private const double PictureHeight = 500;
    private const double FactHeight = 120;
    private const string Person = "texture/captain/mobile/agatha.pngq";

    private static readonly GVector3D AxisX = new(1, 0, 0);
    private static readonly GVector3D AxisZ = new(0, 0, 1);

    private readonly GMatrix3D _camera = new GMatrix3D().AppendRotation(120, AxisX).AppendTranslation(0, 0, GProjectionMatrix.Far);
    private readonly GAudioSource _music = new("gallery");
    /// <summary>
    /// Keyed by loader type, so there is room for one asset of each; a second of the same type
    /// would replace the first.
    /// </summary>
    private Dictionary<LoaderType, AssetHandle> _assets = [];
    private GTexture _picture = null!;
    private GTexture _house = null!;
    private GTexture _person = null!;
    private G3DScene _ship = null!;
    private G3DPose _shipPose = null!;
    private GSpine _guide = null!;

    protected override void Build()
    {
        // A fresh folder means an empty cache, without which the first start could not show what a
        // download costs.
        var folder = Directory.CreateTempSubdirectory("ostrel-gallery").FullName;
        // This has to come before the starts, which count and fill the cache under this storage
        // folder.
        GFileSystem.Initialise(GFileSystem.InstalledContent, Path.Combine(folder, "storage"));
        SynchronizedTime.GetInstance().Init(new GameStage(Engine));
        using (var server = StandInServer.Start(new ServerOptions
        {
            DataFolder = Path.Combine(folder, "server"),
            ContentFolder = Path.Combine(GFileSystem.InstalledContent, "content-server"),
        }))
        {
            // Disposing the first storage leaves its files in the cache folder, and those are what
            // the second start can draw on.
            Start(server, "First start", 650).Dispose();
            // This storage is not disposed here, because the scene goes on using its assets.
            Start(server, "Second start", 680);
            Show();
        }
        // The server's data folder lies in here too, so the deletion waits until the using block
        // has shut the server down.
        Directory.Delete(folder, recursive: true);
    }

    protected override void Render()
    {
        // Each column gets a tall panel for a picture and a low one for a fact. The margin of 8 on
        // every side leaves 16 between neighbours; the lower panel runs from 508 to 612, above the
        // labels of the starts at 650 and 680.
        for (var column = 0; column < Columns; column++)
        {
            Fill(column * CardWidth + 8, 8, CardWidth - 16, PictureHeight - 16, 0x3C86AB);
            Fill(column * CardWidth + 8, PictureHeight + 8, CardWidth - 16, FactHeight - 16, 0x3C86AB);
        }
        // The second argument is the column, counted from 0. Columns 2 and 3 are left to the ship
        // and the guide, which are placed by their own coordinates.
        DrawFitting(_picture, 0);
        DrawFitting(_house, 1);
        DrawFitting(_person, 4);
        _ship.Render(_camera, ModelPass.Normal, _shipPose);
        _guide.Render(Context, 3.5 * CardWidth, 430, 0.7, 0.7, 1);
    }

    private static Dictionary<LoaderType, AssetHandle> Request(AssetStorage storage, string personAddress) => new()
    {
        [LoaderType.Texture] = storage.GetShipTexture("galleon_SHOP"),
        [LoaderType.Atlas] = storage.GetBuildingAtlas("lighthouse_2"),
        [LoaderType.G3dScene] = storage.GetCityShipG3dScene("galleon"),
        [LoaderType.Spine] = storage.GetSpineAnim("Uncle_Ostrel_2_anim"),
        [LoaderType.Avatar] = storage.GetAvatar(personAddress),
        [LoaderType.Sound] = storage.GetMusicSound("city1"),
        [LoaderType.Json] = storage.GetJSON("cityRenderDefault"),
        [LoaderType.Xml] = storage.GetAsset(new AssetRequest(LoaderType.Xml, "atlas/", "cityGround1", new LoaderData())),
        [LoaderType.Zip] = storage.GetZipArchive("definitions_json.zip"),
        [LoaderType.Binary] = storage.GetBinary("localization2.csv", "CSV/EN/"),
    };

    /// <summary>
    /// Plays one start of the game: a new session, file list and storage, then all requests at
    /// once, and a label with the outcome at height y. The caller owns the storage that it returns.
    /// </summary>
    private AssetStorage Start(StandInServer server, string title, double y)
    {
        // Stands in for the answer to a login; the content address leads the storage to the local
        // server.
        var session = new SessionData(new JsonView(JsonSerializer.SerializeToElement(new
        {
            device_id = "device of the gallery",
            login_token = "none",
            content_url1 = server.Address + "content/",
            versions_enabled = 1,
            crc_enabled = 1,
        })));
        var filelist = new Filelist(session);
        // The list must be parsed before GetHash can look up the person's picture below.
        filelist.ParseData(new JsonView(PackedContent.FileList));
        var storage = new AssetStorage(session, filelist);
        // Counted before the first request, so that the difference afterwards covers this start
        // alone. Files in subfolders are not counted.
        var stored = Directory.GetFiles(StoredFiles.CacheFolder).Length;
        var start = Stopwatch.GetTimestamp();
        // The avatar is asked for by its full address, unlike the others, which go by name.
        _assets = Request(storage, session.ContentURL + filelist.GetHash(Person));
        foreach (var asset in _assets.Values)
            asset.AddObserver(this, static () => { });
        // The engine has to keep running for the loads to finish. Only success ends the wait, so a
        // single asset that does not arrive holds up all the others.
        PackedHarbour.RunUntil(Engine, () => _assets.Values.All(static asset => asset.Success));
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        var downloaded = Directory.GetFiles(StoredFiles.CacheFolder).Length - stored;
        Elements.AddChild(GalleryAssets.Label($"{title}: {downloaded} files downloaded, {time:0} ms", 20, y));
        return storage;
    }

    /// <summary>
    /// Valid only once Start has returned; a T that does not fit the asset's type throws.
    /// </summary>
    private T Get<T>(LoaderType type) => (T)_assets[type].Asset!;

    private void Show()
    {
        _picture = Get<GTexture>(LoaderType.Texture);
        // The atlas is not a texture itself: its pictures are found by id in the texture manager,
        // and the first lighthouse there is taken. First throws if there is none.
        _house = GTextureManager.GetTexture(GTextureManager.Ids.First(static id => id.StartsWith("lighthouse_", StringComparison.Ordinal)))!;
        _person = Get<GTexture>(LoaderType.Avatar);
        _ship = Get<G3DScene>(LoaderType.G3dScene);
        _shipPose = new G3DPose(_ship);
        // 2.5 card widths is the middle of column 2, the third card.
        _shipPose.SceneMatrix.AppendScale(1.2, 1.2, 1.2).AppendRotation(-45, AxisZ).AppendTranslation(2.5 * CardWidth, -2 * 320, 0);
        // The model contains the ship both folded and unfolded, so one of the two has to be
        // hidden.
        _shipPose.FindPart("Model::folded")!.Visible = false;
        _shipPose.FindPart("Model::unfolded")!.Visible = true;
        var spine = Get<SpineData>(LoaderType.Spine);
        _guide = new GSpine(spine.Atlas, spine.Texture);
        _guide.AddSkeleton("guide", spine.Anim);
        _guide.SetActiveSkeleton("guide");
        _guide.SetAnimation(0, "point", true);
        // Render only draws the guide; this is what moves its animation on.
        Engine.OnUpdate.Add(_guide.Update);
        _music.Clip = Get<GAudioClip>(LoaderType.Sound);
        _music.Play();

        // The order matters: the first five title the pictures in the columns that Render uses,
        // and the last five fill the lower panels.
        string[] texts =
        [
            "Picture", "Atlas", "3D scene", "Skeleton", "Player's picture",
            $"Sound\n{TimeSpan.FromSeconds(_music.Clip.Length):m\\:ss}",
            $"JSON\n{Get<JsonElement>(LoaderType.Json).GetProperty("xml").EnumerateObject().Count()} settings",
            $"XML\n{Get<XDocument>(LoaderType.Xml).Root!.Elements().Count()} parts",
            $"Archive\n{ZipReader.GetEntries(Get<ZipReader>(LoaderType.Zip).Bytes).Count} files",
            $"Bytes\n{Get<byte[]>(LoaderType.Binary).Length.ToString("N0", CultureInfo.InvariantCulture)}",
        ];
        // The division is between integers and gives the row: card 7 goes to column 2 and row 1,
        // at a height of 516.
        for (var card = 0; card < texts.Length; card++)
            Elements.AddChild(GalleryAssets.Label(texts[card], card % Columns * CardWidth + 20, card / Columns * PictureHeight + 16));
    }

    private void DrawFitting(GTexture texture, int card)
    {
        // The smaller ratio makes the picture fit both ways and keeps its proportions. A texture
        // 800 high gets at most 400 / 800 = 0.5; a small one is enlarged.
        var scale = Math.Min((CardWidth - 40) / texture.Width, (PictureHeight - 100) / texture.Height);
        Context.Draw(texture, (card + 0.5) * CardWidth, PictureHeight / 2 + 20, scale, scale);
    }
}
