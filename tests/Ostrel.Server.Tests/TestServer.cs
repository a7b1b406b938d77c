/*
 * Gives a test a running server with a temporary folder, a settable clock and a collected log.
 * Start builds the options from the current properties, and the restart methods dispose the
 * running server before they call it again, so data and content folders carry over. Clients are
 * bound to the server that was running when they were made; after a restart a test needs a new
 * one.
 */
using System.IO.Compression;
using System.Text.Json.Nodes;
using Devari2D;

namespace Ostrel.Server.Tests;

/// <summary>A server on a data folder of its own, that can be restarted, with what it logged.</summary>
public sealed class TestServer : IDisposable
{
    public const string Signature = "8 signs.";

    private readonly string _folder = Directory.CreateTempSubdirectory("ostrel-server-").FullName;
    private readonly List<string> _log = [];

    /// <summary>
    /// Field and property initialisers run before this, so folder, log, clock and features exist
    /// when Start reads them.
    /// </summary>
    public TestServer() => Running = Start();

    public StandInServer Running { get; private set; }
    public TestClock Clock { get; } = new();
    /// <summary>
    /// Read when a server starts, so a change takes effect with the next restart.
    /// </summary>
    public bool Tester { get; set; }
    public Dictionary<string, bool> Features { get; } = [];
    public string DataFolder => Path.Combine(_folder, "data");
    /// <summary>
    /// Reading this creates the folder if it is missing.
    /// </summary>
    public string ContentFolder => Directory.CreateDirectory(Path.Combine(_folder, "content")).FullName;

    public string LogText
    {
        get
        {
            lock (_log)
                return string.Join('\n', _log);
        }
    }

    public void Restart()
    {
        Running.Dispose();
        Running = Start();
    }

    /// <summary>Restarts with these definitions as the game's content.</summary>
    public void RestartWith(params (string Name, string Records)[] definitions)
    {
        // Create mode refuses an existing file, so definitions can be laid down once per
        // TestServer. The block must close before the restart, because the zip's directory is
        // written on disposal.
        using (var archive = ZipFile.Open(Path.Combine(ContentFolder, "0123.zip"), ZipArchiveMode.Create))
        {
            foreach (var (name, records) in definitions)
            {
                // Disposed in each round, since a zip being created allows one open entry at a
                // time.
                using var writer = new StreamWriter(archive.CreateEntry(name + ".json").Open());
                writer.Write("{\"items\":{\"item\":[" + records + "]}}");
            }
        }
        RestartWithArchive();
    }

    /// <summary>Restarts with the game's real definitions.</summary>
    public void RestartWithContent()
    {
        var files = JsonNode.Parse(File.ReadAllText(Path.Combine(GFileSystem.InstalledContent, "content-server", "filelist.json")))!["files"]!.AsArray();
        // The file list maps a name to the hash under which the file is stored.
        var stored = files.Single(static file => (string?)file!["file"] == ContentFiles.Definitions)!["hash"]!.ToString();
        File.Copy(Path.Combine(GFileSystem.InstalledContent, "hashed_files", stored), Path.Combine(ContentFolder, "0123.zip"));
        RestartWithArchive();
    }

    public GameClient NewClient(string deviceId = "a-device-of-this-test") => new(Running.Address, deviceId, Running);

    public void Dispose()
    {
        Running.Dispose();
        // The server must have let go of its files before the folder can be deleted.
        Directory.Delete(_folder, recursive: true);
    }

    private void RestartWithArchive()
    {
        File.WriteAllText(Path.Combine(ContentFolder, "filelist.json"), """{"files":[{"file":"definitions_json.zip","hash":"0123.zip","crc":1}]}""");
        Restart();
    }

    private StandInServer Start() => StandInServer.Start(new ServerOptions
    {
        DataFolder = DataFolder,
        ContentFolder = ContentFolder,
        Clock = Clock,
        Tester = Tester,
        Features = Features,
        SignatureText = Signature,
        Log = message =>
        {
            // The server may log from several threads, and a List doesn't allow that unguarded.
            lock (_log)
                _log.Add(message);
        },
    });
}
