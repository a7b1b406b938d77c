namespace Ostrel.Server.Tests;

/// <summary>A server on a data folder of its own, that can be restarted, with what it logged.</summary>
public sealed class TestServer : IDisposable
{
    public const string Signature = "8 signs.";

    private readonly string _folder = Directory.CreateTempSubdirectory("ostrel-server-").FullName;
    private readonly List<string> _log = [];

    public TestServer() => Running = Start();

    public StandInServer Running { get; private set; }
    public TestClock Clock { get; } = new();
    public string DataFolder => Path.Combine(_folder, "data");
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

    public GameClient NewClient(string deviceId = "a-device-of-this-test") => new(Running.Address, deviceId);

    public void Dispose()
    {
        Running.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    private StandInServer Start() => StandInServer.Start(new ServerOptions
    {
        DataFolder = DataFolder,
        ContentFolder = ContentFolder,
        Clock = Clock,
        SignatureText = Signature,
        Log = message =>
        {
            lock (_log)
                _log.Add(message);
        },
    });
}
