/*
 * Tests how the asset storage fetches content from a server, keeps it on disk, tries again after
 * faults and lets go of textures. Most tests fill Content, call StartSession, ask Storage for a
 * handle and let frames go by in Load or RunUntil until it answers. The order matters:
 * StartSession builds the file list from what Content holds at that moment. The server lives as
 * long as the test, so RequestCount runs on across sessions and tells a download from a read of
 * the disk.
 */
using System.Text;
using System.Text.Json;
using System.Xml.Linq;
using Ostrel.Game.App;

namespace Ostrel.Game.Tests;

public sealed class AssetStorageTests : AssetTest
{
    /// <summary>
    /// The ä takes two bytes in UTF-8, so reading with a wrong encoding would show in the
    /// comparisons.
    /// </summary>
    private const string Config = """{"name":"ä"}""";

    [Fact]
    public void EveryKindComesFromTheServerOnceAndThenFromTheDisk()
    {
        Content["texture/water.pngq"] = ContentFixture.Png(8, 4);
        Content["atlas/city.xml"] = ContentFixture.Atlas("house", 3);
        Content["atlas/city.pngq"] = ContentFixture.Png(4, 4);
        // The scene names its picture by a full Windows path with another extension. Only hull_R
        // counts: the picture lies beside the model as hull_R.pngq and becomes the texture brig0,
        // 2 wide.
        Content["model/mapShip/brig.g3d"] = ContentFixture.Scene("C:\\art\\ships\\hull_R.png");
        Content["model/mapShip/hull_R.pngq"] = ContentFixture.Png(2, 2);
        Content["spine/chest.json"] = Encoding.UTF8.GetBytes(Config);
        Content["spine/chest.atlas"] = "chest.png"u8.ToArray();
        Content["spine/chest.pngq"] = ContentFixture.Png(2, 2);
        Content["json/config.json"] = Encoding.UTF8.GetBytes(Config);
        Content["xml/list.xml"] = "<list/>"u8.ToArray();
        Content["ui/package.zip"] = ContentFixture.Zip("a.txt", "text");
        Content["CSV/EN/texts.csv"] = "A;b"u8.ToArray();

        for (var session = 1; session <= 2; session++)
        {
            StartSession();

            Assert.Equal(8, ((GTexture)Load(Storage.GetTexture("water"))).NativeWidth);
            Load(Storage.GetAtlas("city"));
            Assert.Equal(3, GTextureManager.GetTexture("city_house")!.NativeWidth);
            var scene = (G3DScene)Load(Storage.GetMapShipG3dScene("brig"));
            Assert.Equal(("brig0", 2), (((G3DTexture)scene.GetNodes()[0]).RelativePath, GTextureManager.GetTexture("brig0")!.NativeWidth));
            var spine = (SpineData)Load(Storage.GetSpineAnim("chest"));
            Assert.Equal((Config, "chest.png", "chest"), (spine.Anim, spine.Atlas, spine.Texture.Id));
            Assert.Equal("ä", ((JsonElement)Load(Storage.GetJSON("config"))).GetProperty("name").GetString());
            Assert.Equal("list", ((XDocument)Load(Storage.GetXML("list"))).Root!.Name);
            Assert.Equal("text", Zip.GetString(((ZipReader)Load(Storage.GetZipArchive("package.zip", "ui/"))).GetNextEntry()!));
            Assert.Equal("A;b"u8, (byte[])Load(Storage.GetBinary("CSV/EN/texts.csv")));

            // Twelve files make twelve requests in the first session. The count is still twelve
            // after the second, so that one took everything from the disk.
            Assert.Equal(Content.Count, RequestCount);
        }
        Storage.Dispose();
        Assert.Empty(GTextureManager.Ids);
        Assert.Equal(0, Graphics.LiveTextures);
    }

    public static TheoryData<string> ServerFaults => ["missing", "cut", "damaged", "silent"];

    [Theory]
    [MemberData(nameof(ServerFaults))]
    public void AFaultOfTheServerIsGotOver(string fault)
    {
        Content["json/config.json"] = Encoding.UTF8.GetBytes(Config);
        StartSession();
        // Serve takes one fault per request, so only the first answer is spoilt. "damaged" swaps
        // the closing brace for a space: the length stays right, but the checksum and the JSON do
        // not. "silent" falls to the last arm, which gives null in place of an answer.
        Faults.Enqueue(answer => fault switch
        {
            "missing" => Encoding.UTF8.GetBytes(LoopbackServer.Answer("", 404)),
            "cut" => answer[..^5],
            "damaged" => [.. answer[..^1], (byte)' '],
            _ => null,
        });
        var loaded = false;
        Storage.GetJSON("config").AddObserver(this, () => loaded = true);

        RunUntil(() => loaded, 0.1);

        Assert.Equal(2, RequestCount);
        Assert.Equal(Content["json/config.json"], File.ReadAllBytes(Path.Combine(CacheFolder, StoredName("json/config.json"))));
    }

    [Fact]
    public void TheSecondServerIsAskedAndThenTheUsersAreToldOnce()
    {
        using var second = new LoopbackServer(_ => LoopbackServer.Answer("", 404));
        StartSession(secondServer: second.Url);
        var (successes, failures, lateFailures) = (0, 0, 0);
        var handle = Storage.GetJSON("config");
        handle.AddObserver("first", () => successes++, () => failures++);

        RunUntil(() => failures > 0, 0.2);

        // Content is empty, so the first server answers 404 too. The failure is told after six
        // requests to each server, yet the requests go on until the second server has eight. An
        // observer that joins then still learns of the failure, while the first is not told again.
        Assert.Equal((6, 6), (RequestCount, second.Requests.Count));
        RunUntil(() => second.Requests.Count == 8, 0.2);
        handle.AddObserver("late", () => successes++, () => lateFailures++);
        RunUntil(() => lateFailures > 0);
        Assert.Equal((0, 1), (successes, failures));
    }

    [Fact]
    public void WithoutTheScalesOfItsPicturesTheGameStartsAllTheSame()
    {
        Storage.Dispose();
        var end = "";
        var start = new Sequence();
        start.AddStep(new AssetsCreateStep());
        start.Start(() => end = "success", error => end = error!.Message);
        RunUntil(() => end.Length > 0, 0.2);
        // Nothing is on the server, so the scale has to fall back to 1 and the step must still
        // succeed.
        Assert.Equal(("success", 1), (end, Storage.GetAssetQualityScale(AssetQuality.Ship)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ADamagedFileOnTheDiskIsReplaced(bool checkSums)
    {
        Content["atlas/city.xml"] = ContentFixture.Atlas("house", 3);
        Content["atlas/city.pngq"] = ContentFixture.Png(4, 4);
        // With checksums the stored files can be refused by their sums. Without them the content
        // itself has to give the damage away, such as a piece 5 wide on a page of 4.
        StartSession(checkSums);
        Directory.CreateDirectory(CacheFolder);
        // A description of another page: it can be read, but its picture lies outside.
        File.WriteAllBytes(Path.Combine(CacheFolder, StoredName("atlas/city.xml")), ContentFixture.Atlas("house", 5));
        // Forty bytes hold the signature (8), the whole IHDR chunk (25) and 7 bytes of the next
        // chunk: the size can be read, but the pixels are missing.
        File.WriteAllBytes(Path.Combine(CacheFolder, StoredName("atlas/city.pngq")), Content["atlas/city.pngq"][..40]);
        // What a crash leaves behind.
        File.WriteAllText(Path.Combine(CacheFolder, StoredName("atlas/city.xml") + ".tmp"), "<Text");

        var loaded = false;
        Storage.GetAtlas("city").AddObserver(this, () => loaded = true);
        RunUntil(() => loaded, 0.1);

        // 3 is the width from the server; the stored description would give 5. Both files are
        // fetched again, once each.
        Assert.Equal(3, GTextureManager.GetTexture("city_house")!.NativeWidth);
        Assert.Equal(2, RequestCount);
    }

    [Fact]
    public void AnAtlasThatNamesAPictureTwiceHasAllOfThem()
    {
        // The first piece of a name wins, so the house is 3 wide, not 2. The tree comes after the
        // repeat and shows that reading goes on past it, at the cost of one warning.
        Content["atlas/city.xml"] = """
            <TextureAtlas><SubTexture name="house" x="0" y="0" width="3" height="1"/>
            <SubTexture name="house" x="0" y="0" width="2" height="1"/><SubTexture name="tree" x="0" y="0" width="1" height="1"/></TextureAtlas>
            """u8.ToArray();
        Content["atlas/city.pngq"] = ContentFixture.Png(4, 4);
        StartSession();

        Load(Storage.GetAtlas("city"));

        Assert.Equal((3, 1), (GTextureManager.GetTexture("city_house")!.NativeWidth, GTextureManager.GetTexture("city_tree")!.NativeWidth));
        Assert.Single(Logged, static entry => entry.Level == LogLevel.Warn && entry.Message.Contains("city_house", StringComparison.Ordinal));
    }

    [Fact]
    public void WithoutRoomOnTheDiskTheGameGoesOn()
    {
        Content["json/config.json"] = Encoding.UTF8.GetBytes(Config);
        StartSession();
        // A file at the path of the folder keeps the folder from being created, so the write fails
        // while the downloaded bytes still load. This needs a folder that does not exist yet, so
        // nothing may be loaded before it.
        File.WriteAllText(CacheFolder, "in the way of the folder");

        Load(Storage.GetJSON("config"));

        Assert.Contains(Logged, entry => entry.Message.StartsWith("onRequestSuccess: Write failed", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("file:///etc/hostname")]
    [InlineData("ftp://127.0.0.1/a.png")]
    [InlineData("/etc/hostname")]
    public void APlayersPictureComesFromTheWebOnly(string address)
    {
        var handle = Storage.GetAvatar(address);
        var failed = false;
        handle.AddObserver(this, () => Assert.Fail(address), () => failed = true);

        RunUntil(() => failed, 2);
    }

    [Fact]
    public void APlayersPictureMustBeSmallAndIsNotKept()
    {
        Content["small.png"] = ContentFixture.Png(4, 4);
        // A whole 4 by 4 picture with 2 MiB of zeros behind it. It differs from the small one in
        // length only, so its refusal comes from the size.
        Content["large.png"] = [.. ContentFixture.Png(4, 4), .. new byte[2 * 1024 * 1024]];
        var failed = false;
        Storage.GetAvatar(ServerUrl + StoredName("large.png")).AddObserver(this, () => Assert.Fail("too large"), () => failed = true);

        Assert.Equal(4, ((GTexture)Load(Storage.GetAvatar(ServerUrl + StoredName("small.png")))).Width);
        RunUntil(() => failed, 0.2);
        Assert.False(Directory.Exists(CacheFolder));
    }

    [Fact]
    public void PicturesOfOneNameAreToldApart()
    {
        // The widths 4, 2 and 3 show which of the three files a handle has loaded.
        Content["texture/contractor/olu.pngq"] = ContentFixture.Png(4, 4);
        Content["texture/contractor/head/mobile/olu.pngq"] = ContentFixture.Png(2, 2);
        Content["texture/board_contractor/mobile/olu.pngq"] = ContentFixture.Png(3, 3);
        StartSession();

        Assert.Equal([4.0, 2, 3], ((AssetHandle[])
            [Storage.GetContractorTexture("olu"), Storage.GetContractorHeadTexture("olu"), Storage.GetBoardContractorTexture("olu")])
            .Select(handle => ((GTexture)Load(handle)).Width));
    }

    [Fact]
    public void UnusedPicturesGoWhenTheBudgetIsFull()
    {
        // Five of them fill the 20 MiB of pictures.
        for (var i = 0; i < 8; i++)
            Content[$"texture/{i}.pngq"] = ContentFixture.Png(1024, 1024);
        StartSession();
        Load(Storage.GetTexture("0"));
        var popular = Storage.GetTexture("1");
        Load(popular);
        // A second observer comes and goes, so this picture has had more users than 2 to 7. The
        // loop releases it like them, but it must outlive most of them.
        popular.AddObserver("second user", () => { });
        popular.RemoveObserver("second user");
        for (var i = 1; i < 8; i++)
        {
            Load(Storage.GetTexture($"{i}"));
            Storage.GetTexture($"{i}").RemoveObserver(this);
        }

        // 0 still has its observer, 1 had more users and 7 was released last, so these three stay.
        // All eight would take 32 MiB at 4 MiB each.
        Assert.Equal(["0", "1", "7"], GTextureManager.Ids.Where(id => id is "0" or "1" or "7").Order());
        Assert.InRange(Graphics.LiveTextures, 4, 5);
        Assert.Equal(Graphics.LiveTextures, GTextureManager.Ids.Count);
    }

    [Fact]
    public void ATextureLivesAsLongAsOneOfItsLoaders()
    {
        Content["texture/ship/brig.pngq"] = ContentFixture.Png(2, 2);
        // There is no spine/brig.pngq, so the animation can load only by sharing the texture brig
        // that the ship loader already holds.
        Content["spine/brig.json"] = Content["spine/brig.atlas"] = "{}"u8.ToArray();
        StartSession();
        Load(Storage.GetShipTexture("brig"));
        var spine = Storage.GetSpineAnim("brig");
        var texture = ((SpineData)Load(spine)).Texture;

        spine.RemoveObserver(this);

        Assert.Same(texture, GTextureManager.GetTexture("brig"));
        Storage.Dispose();
        Assert.Null(GTextureManager.GetTexture("brig"));
    }

    [Fact]
    public void BulksShareAssetsAndLearnWhatIsMissing()
    {
        Content["json/config.json"] = Encoding.UTF8.GetBytes(Config);
        StartSession();
        var (first, second, incomplete) = (new AssetBulk(), new AssetBulk(), new AssetBulk());
        var completed = new List<object?>();
        foreach (var bulk in (AssetBulk[])[first, second, incomplete])
        {
            bulk.AddEventListener(ContextEvent.Complete, done => completed.Add(done.Target));
            bulk.AddAsset(LoaderType.Json, "config");
        }
        // The server has no such file, so this bulk completes without success, and its DictKey
        // names the missing asset but not config.
        incomplete.AddAsset(LoaderType.Json, "nowhere");
        first.Start();
        second.Start();
        incomplete.Start();
        // Leaving before the answer silences the first bulk, but must not stop the config request
        // that the second one shares.
        first.Dispose();

        RunUntil(() => completed.Count == 2, 0.2);

        Assert.Equal([second, incomplete], completed);
        Assert.Equal((true, false), (second.Success, incomplete.Success));
        Assert.Equal("jsonLoader:json/nowhere", incomplete.DictKey);
        Assert.NotNull(second.GetAsset("config"));
    }

    [Fact]
    public void ObserversMayLeaveWhileTheyAreTold()
    {
        Content["json/config.json"] = Encoding.UTF8.GetBytes(Config);
        StartSession();
        var handle = Storage.GetJSON("config");
        var told = new List<string>();
        foreach (var name in (string[])["a", "b", "c"])
        {
            // The call for a removes a and c while the handle is still telling its observers. b
            // must not be skipped by this, and c must no longer be told although it was there at
            // the start.
            handle.AddObserver(name, () =>
            {
                told.Add(name);
                handle.RemoveObserver(name);
                if (name == "a")
                    handle.RemoveObserver("c");
            });
        }

        RunUntil(() => handle.TotalObservers == 0);

        Assert.Equal(["a", "b"], told);
    }
}
