/*
 * Measures three costs of content files: reading their list, the texture memory held while
 * pictures scroll by, and the longest frame while atlases load. Run sets up a temporary folder, a
 * headless engine and the game context, which the measurements share through static state, and
 * takes them down again even when one throws. Each measurement writes its files into the cache
 * folder under the MD5 of their path and then parses a list that gives the same names as hashes.
 * Store and List must therefore both go through StoredName, or the list would not match the
 * folder.
 */
using System.Diagnostics;
using System.Text.Json;
using Ostrel.Game.Tests;

namespace Ostrel.Benchmarks;

/// <summary>Content files: how long a start waits for their list, what stays in memory, and what loading costs a frame.</summary>
internal static class AssetsBenchmarks
{
    private const int Files = 2000;
    private const int Pictures = 500;
    private const int VisiblePictures = 12;
    private const int PictureSize = 256;
    private const int Atlases = 12;
    private const int AtlasSize = 2048;
    private const double MiB = 1024 * 1024;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("ostrel-benchmark").FullName;
        GFileSystem.Initialise(Path.Combine(folder, "app"), Path.Combine(folder, "storage"));
        Directory.CreateDirectory(StoredFiles.CacheFolder);
        Engine.Reset();
        var graphics = new RecordingDevice();
        Engine.Instance.Initialise(new HeadlessWindow(1920, 1080), graphics);
        // Awaits that capture the context on this thread now resume through the engine, not on a
        // pool thread.
        SynchronizationContext.SetSynchronizationContext(Engine.Instance.MainThread);
        var stage = new GameStage(Engine.Instance);
        GameContext.SetValue(stage);
        GameContext.SetValue(SynchronizedTime.GetInstance().Init(stage));
        try
        {
            // Goes first: it looks at all files in the cache folder and throws on any that its
            // list lacks, and the pictures and atlases stored by the other two would be such
            // files.
            MeasureFilelist();
            MeasurePictures(graphics);
            MeasureFrames();
        }
        finally
        {
            GameContext.Dispose();
            SynchronizationContext.SetSynchronizationContext(null);
            Engine.Reset();
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void MeasureFilelist()
    {
        var names = Enumerable.Range(0, Files).Select(number => $"texture/{number}.pngq").ToArray();
        foreach (var name in names)
            Store(name, [1]);
        var text = JsonSerializer.SerializeToUtf8Bytes(List(names));
        // Files and text are ready by now, so the time covers parsing the list, walking the folder
        // and one look-up per file found, but no writing or serialising.
        var start = Stopwatch.GetTimestamp();
        var filelist = new Filelist(Session());
        filelist.ParseData(new JsonView(JsonElement.Parse(text)));
        // Count runs the lazy enumeration here, inside the timed span. Each file bears the MD5
        // name that List put into its hash, so the result has to be 0.
        var unknown = Directory.EnumerateFiles(StoredFiles.CacheFolder).Count(file => !filelist.HasHash(Path.GetFileName(file)));
        Figure.Report("assets: ms for a list of 2,000 files and their folder", Stopwatch.GetElapsedTime(start).TotalMilliseconds, 1000);
        if (unknown > 0)
            throw new InvalidOperationException("The list does not know its own files.");
    }

    /// <summary>A player scrolls through a long list with a few pictures in view.</summary>
    private static void MeasurePictures(RecordingDevice graphics)
    {
        var file = ContentFixture.Png(PictureSize, PictureSize);
        var names = Enumerable.Range(0, Pictures).Select(number => $"picture{number}").ToArray();
        foreach (var name in names)
            Store($"texture/{name}.pngq", file);
        using var storage = CreateStorage(names.Select(name => $"texture/{name}.pngq"));
        var loop = new FrameLoop(Engine.Instance);
        var shown = new Queue<AssetHandle>();
        var most = 0;
        foreach (var name in names)
        {
            var handle = storage.GetTexture(name);
            handle.AddObserver(name, static () => { });
            shown.Enqueue(handle);
            // The queue holds the observed handles, oldest first. At index 12 it has 13 entries,
            // so the handle of index 12 - 12 = 0 leaves, and its observer is removed under the
            // name it was added with.
            if (shown.Count > VisiblePictures)
                shown.Dequeue().RemoveObserver(names[Array.IndexOf(names, name) - VisiblePictures]);
            // Waits for the picture to load, so that it is among the live textures counted next.
            while (!handle.Success)
                loop.Frame(16);
            most = Math.Max(most, graphics.LiveTextures);
        }
        // Takes each live texture for a picture of 256 x 256 with 4 bytes a pixel, which is a
        // quarter MiB: a peak of 40 would be reported as 10.
        Figure.Report("assets: MiB of pictures while scrolling through 500", most * PictureSize * PictureSize * 4 / MiB, LoaderType.Texture.Budget / MiB);
    }

    private static void MeasureFrames()
    {
        var page = ContentFixture.Png(AtlasSize, AtlasSize);
        var description = ContentFixture.Atlas("part", 10);
        var names = Enumerable.Range(0, Atlases).Select(number => $"atlas{number}").ToArray();
        foreach (var name in names)
        {
            Store($"atlas/{name}.pngq", page);
            Store($"atlas/{name}.xml", description);
        }
        var paths = names.SelectMany(name => (string[])[$"atlas/{name}.pngq", $"atlas/{name}.xml"]).ToArray();
        // The best of some rounds: other work on the machine only ever adds.
        var longest = Enumerable.Range(0, 5).Min(_ => LongestFrame(names, paths));
        Figure.Report("assets: ms of the longest frame while 12 pages of 2048 x 2048 load", longest.TotalMilliseconds, 4);
    }

    private static TimeSpan LongestFrame(string[] names, string[] paths)
    {
        // Each round has its own storage and disposes it, so that a round does not begin with the
        // atlases that the last one loaded.
        using var storage = CreateStorage(paths);
        var loop = new FrameLoop(Engine.Instance);
        var handles = names.Select(name => storage.GetAtlas(name)).ToArray();
        foreach (var handle in handles)
            handle.AddObserver(storage, static () => { });
        var longest = TimeSpan.Zero;
        while (!Array.TrueForAll(handles, static handle => handle.Success))
        {
            var start = Stopwatch.GetTimestamp();
            loop.Frame(16);
            var frame = Stopwatch.GetElapsedTime(start);
            longest = frame > longest ? frame : longest;
            // Lies outside the timed span: it leaves other threads time to work between frames
            // without making a frame look longer.
            Thread.Sleep(1);
        }
        return longest;
    }

    private static AssetStorage CreateStorage(IEnumerable<string> paths)
    {
        var session = Session();
        var filelist = new Filelist(session);
        filelist.ParseData(new JsonView(JsonSerializer.SerializeToElement(List(paths))));
        return new AssetStorage(session, filelist);
    }

    private static SessionData Session() => new(new JsonView(JsonElement.Parse("""{"login_token":"x","device_id":"device of no player","crc_enabled":1,"versions_enabled":1}""")));

    /// <summary>
    /// The hash ends in the name under which Store writes the same path, which is how an entry of
    /// the list leads to its file in the cache folder.
    /// </summary>
    private static object List(IEnumerable<string> paths) =>
        new { files = paths.Select(path => new { file = path, hash = "hashed_files/" + StoredName(path), crc = 0 }) };

    private static string StoredName(string path) => Digest.Md5(path);

    /// <summary>
    /// The cache folder must exist already. Storing a path again replaces its content.
    /// </summary>
    private static void Store(string path, byte[] content) =>
        File.WriteAllBytes(Path.Combine(StoredFiles.CacheFolder, StoredName(path)), content);
}
