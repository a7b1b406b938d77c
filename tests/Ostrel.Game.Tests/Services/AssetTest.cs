using System.Collections.Concurrent;
using System.Text;
using System.Text.Json;

namespace Ostrel.Game.Tests;

/// <summary>
/// For tests that load content: folders of their own, a content server on this machine that has the files of
/// <see cref="Content"/>, and the storage over it.
/// </summary>
public abstract class AssetTest : GameTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("ostrel-assets").FullName;
    private readonly SynchronizationContext? _outerContext = SynchronizationContext.Current;
    private readonly LoopbackServer _server;

    protected AssetTest()
    {
        _server = new LoopbackServer(Serve);
        GFileSystem.Initialise(Path.Combine(_folder, "app"), Path.Combine(_folder, "storage"));
        SynchronizationContext.SetSynchronizationContext(Engine.Instance.MainThread);
        StartSession();
    }

    /// <summary>The files of the server by their paths.</summary>
    protected ConcurrentDictionary<string, byte[]> Content { get; } = new();

    /// <summary>Answers in place of the next files, sound or not.</summary>
    protected ConcurrentQueue<Func<byte[], byte[]?>> Faults { get; } = new();

    protected string ServerUrl => _server.Url;

    protected int RequestCount => _server.Requests.Count;

    protected string CacheFolder => StoredFiles.CacheFolder;

    protected AssetStorage Storage => GameContext.AssetStorage;

    public override void Dispose()
    {
        SynchronizationContext.SetSynchronizationContext(_outerContext);
        base.Dispose();
        GTextureManager.DisposeAll();
        _server.Dispose();
        Directory.Delete(_folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Begins anew, as the next start of the game does: nothing is in memory, the stored files are there.</summary>
    protected void StartSession(bool checkSums = true, string? secondServer = null)
    {
        if (GameContext.AssetStorage is { } last)
            last.Dispose();
        var session = new SessionData(Json(new
        {
            device_id = "device of this test",
            login_token = "token",
            content_url1 = _server.Url,
            content_url2 = secondServer,
            versions_enabled = 1,
            crc_enabled = checkSums ? 1 : 0,
        }));
        var filelist = new Filelist(session);
        filelist.ParseData(Json(new
        {
            files = Content.Select(file => new { file = file.Key, hash = "hashed_files/" + StoredName(file.Key), crc = Digest.Crc32(file.Value) }),
        }));
        GameContext.SetValue(session);
        GameContext.SetValue(filelist);
        GameContext.SetValue(new AssetStorage(session, filelist));
    }

    protected static string StoredName(string path) => Digest.Md5(path) + Path.GetExtension(path);

    /// <summary>Lets frames go by until the condition holds. No time passes while the server is answering.</summary>
    protected void RunUntil(Func<bool> condition, double secondsPerFrame = 0.016)
    {
        for (var frame = 0; !condition(); frame++)
        {
            Assert.True(frame < 20_000, "This never came.");
            RunFrame(secondsPerFrame);
        }
    }

    protected void RunFrame(double seconds = 0.016)
    {
        PassSeconds(seconds);
        Settle(_server);
    }

    protected object Load(AssetHandle handle)
    {
        handle.AddObserver(this, static () => { });
        RunUntil(() => handle.Success);
        return handle.Asset!;
    }

    private static JsonView Json(object value) => new(JsonSerializer.SerializeToElement(value));

    private byte[]? Serve(int number, string request)
    {
        var name = request.Split(' ', '?')[1].Split('/')[^1];
        var body = Content.FirstOrDefault(file => StoredName(file.Key) == name).Value;
        var answer = body is null ? Encoding.UTF8.GetBytes(LoopbackServer.Answer("", 404)) : LoopbackServer.Answer(body);
        return Faults.TryDequeue(out var fault) ? fault(answer) : answer;
    }
}
