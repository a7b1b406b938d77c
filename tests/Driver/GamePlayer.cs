using Ostrel.Game.App;
using Ostrel.Game.PreGame;
using Ostrel.Game.Scenes;
using Ostrel.Game.Windows;
using Ostrel.Server;

namespace Ostrel.Tests;

/// <summary>
/// Plays the whole game as a player does: the real root, the content of the build and the local server, in one process and
/// under one clock that only the story moves. While anything is loaded or the server thinks, that clock stands still, so a
/// story goes the same way on any machine.
/// </summary>
public sealed partial class GamePlayer : ScreenPart, IDisposable
{
    private const int KeptActions = 25;

    private static readonly string ServerContent = Path.Combine(GFileSystem.InstalledContent, "content-server");

    private readonly Queue<string> _actions = new();
    private readonly LogWatch _log = new();
    private readonly HeldWork _work = new();
    private readonly Ears _ears = new();
    private readonly StoryClock _clock;
    private readonly Display _display;
    private readonly string _folder;

    /// <summary>Null when the test brings a server and a folder of its own.</summary>
    private City? _city;
    private StandInServer? _server;
    private FrameLoop _loop = null!;
    private bool _running;
    private string? _lastAction;
    private int _repeats;

    /// <summary>Stands before the first page, with a server of the test's own. Only uncaught errors are faults here.</summary>
    public GamePlayer(string dataFolder, string server, string signature = "", IPlayerDocumentSink? documents = null, Display? display = null)
    {
        _clock = new StoryClock(DateTimeOffset.UtcNow);
        _display = display ?? Display.Headless(Display.UsualSize);
        _folder = dataFolder;
        _log.Tolerate("");
        AppConfig.Server = new Uri(server);
        AppConfig.Signature = signature;
        StartProgram(documents);
    }

    private GamePlayer(City city, Display display)
    {
        _city = city;
        _clock = new StoryClock(city.Start);
        _display = display;
        _folder = NewFolder();
        File.WriteAllText(Path.Combine(_folder, "velmora_air.txt"), $"language*#*{city.Language}\n");
        _log.OnlyShows = city.ShowsFaults;
        foreach (var words in city.Tolerated)
            _log.Tolerate(words);
    }

    public Game.Game Game { get; private set; } = null!;

    public IGraphicsDevice Graphics => _display.Graphics;

    /// <summary>From now on the system says that it has no browser.</summary>
    public void LoseBrowser() => _display.Window.LacksBrowser = true;

    /// <summary>What the game has handed to the browser, oldest first.</summary>
    public IReadOnlyList<Uri> OpenedAddresses => _display.Window.OpenedAddresses;

    /// <summary>The effects that were played, by their names.</summary>
    public IReadOnlySet<string> Heard => _ears.Effects;

    /// <summary>The music and the ambient sounds that can be heard now.</summary>
    public IEnumerable<string> Sounding => _ears.Sounding;

    /// <summary>Null when the test brings its own.</summary>
    internal StandInServer? Server => _server;

    /// <summary>Starts the game and enters the city.</summary>
    public static GamePlayer Play(City city, Display? display = null)
    {
        if (city.KeepsPictures)
            GNativeImage.KeepDecoded();
        var player = new GamePlayer(city, display ?? Display.ForStories(city.ScreenSize));
        try
        {
            player.Enter();
            return player;
        }
        catch
        {
            player.End();
            throw;
        }
    }

    /// <summary>Closes the game in good order, lets the time pass, and comes back.</summary>
    public void QuitAndStartAgain(TimeSpan after = default)
    {
        Note($"quit, and start again after {after}");
        Quit();
        _clock.Advance(after.TotalMilliseconds);
        Enter();
    }

    /// <summary>In between, a feature is switched in the settings.</summary>
    public void QuitAndStartAgainWith(string feature, bool isOn)
    {
        Note($"switch {feature} {(isOn ? "on" : "off")}");
        _city = _city!.WithFeature(feature, isOn);
        QuitAndStartAgain();
    }

    /// <summary>The program dies without a last save.</summary>
    public void KillAndStartAgain(TimeSpan after = default)
    {
        Note($"kill, and start again after {after}");
        EndProgram();
        _clock.Advance(after.TotalMilliseconds);
        Enter();
    }

    /// <summary>Closes the window as a player does.</summary>
    public void Quit()
    {
        // The game makes frames of its own until it has said goodbye.
        Engine.Instance.OnUpdate.Add(_ =>
        {
            _clock.Advance(FrameTime);
            _work.Finish();
        });
        Game.Finish();
        EndProgram();
        ThrowFaults();
    }

    /// <summary>From the first page into the city.</summary>
    public void PressPlay()
    {
        WaitFor(() => Sees("btnPlay"));
        Press("btnPlay");
        // A click that arrives takes the button away at once. What fails after this line is the game's doing.
        if (CanPress("btnPlay"))
            throw Failure($"The click on Play was lost, as when another window takes the focus. {Describe()}");
        WaitFor(static () => BaseScreen.CurrentScreen is not null);
        Rest();
        TakeIn();
    }

    /// <summary>The action lets the game begin anew, and it comes back to the city by itself.</summary>
    public void ComeBackAfter(Action action)
    {
        var before = GameContext.UI;
        action();
        WaitFor(() => GameContext.UI != before && BaseScreen.CurrentScreen is not null);
        Rest();
    }

    /// <summary>Lines of the log that hold these words are no faults from now on.</summary>
    public void Tolerate(string words) => _log.Tolerate(words);

    public void StopTolerating(string words) => _log.StopTolerating(words);

    /// <summary>The story cannot go on.</summary>
    public StoryFailure Failure(string fault, Exception? cause = null) => new(fault, _actions, cause);

    /// <summary>Leaves mouse and keys to a person and the clock to itself, until the window is closed or the seconds are over.</summary>
    public void HandOver(double seconds = double.PositiveInfinity)
    {
        _work.Finish();
        Workers.HoldBack = null;
        _log.OnlyShows = true;
        _display.Window.OpensBrowser = true;
        _clock.Run();
        _loop.Run(seconds);
    }

    public void Dispose()
    {
        End();
        ThrowFaults();
    }

    /// <summary>In memory where the system offers that: the server waits for the disk at every save.</summary>
    private static string NewFolder() => Directory.Exists("/dev/shm")
        ? Directory.CreateDirectory($"/dev/shm/ostrel-story-{Guid.NewGuid():N}").FullName
        : Directory.CreateTempSubdirectory("ostrel-story-").FullName;

    private void Enter()
    {
        _season = City.SeasonAt(Now);
        _server = StandInServer.Start(new ServerOptions
        {
            DataFolder = Path.Combine(_folder, "server"),
            ContentFolder = ServerContent,
            Clock = _clock,
            Log = _log.OfServer,
            Seed = _city!.Seed,
            Tester = _city.IsTester,
            Features = _city.Features,
            NewCity = _city.Write,
        });
        AppConfig.Server = new Uri(_server.Address);
        AppConfig.Signature = _server.SignatureText;
        (AppConfig.EulaURL, AppConfig.PrivacyURL) = (_server.TermsAddress, _server.PrivacyAddress);
        StartProgram(_saves = new WatchedSaves(_server));
        PressPlay();
    }

    private void StartProgram(IPlayerDocumentSink? documents)
    {
        GFileSystem.Initialise(GFileSystem.InstalledContent, _folder);
        VelmoraAIR.Forget();
        CredentialStore.Forget();
        ProgramMemory.Forget();
        Engine.Reset();
        _ears.Effects.Clear();
        Engine.Instance.Initialise(_display.Window, _display.Graphics, _display.OpenAudio() ?? _ears);
        Engine.Instance.OnError.Add(_log.OfEngine);
        SynchronizationContext.SetSynchronizationContext(Engine.Instance.MainThread);
        SynchronizedTime.Device = _clock;
        Workers.HoldBack = _work.Add;
        LogstashInit.Trace = _log;
        Logger.Install(_log);
        AppConfig.Practice = _city?.IsTester ?? false;
        AppConfig.PassIsFree = _city is { IsTester: false };
        SharedRandom.Seed(_city?.Seed ?? 0);
        _loop = new FrameLoop(Engine.Instance);
        _running = true;
        Game = new Game.Game(documents);
        Game.Init();
    }

    private void EndProgram()
    {
        if (_running)
        {
            _running = false;
            Game.Dispose();
            _work.Drop();
            _ears.Dispose();
        }
        _server?.Dispose();
        _stranger?.Dispose();
        _server = _stranger = null;
    }

    private void End()
    {
        try
        {
            EndProgram();
        }
        finally
        {
            Workers.HoldBack = null;
            LogstashInit.Trace = null;
            SynchronizedTime.Device = TimeProvider.System;
            SynchronizationContext.SetSynchronizationContext(null);
            Logger.Install();
            Engine.Reset();
            _display.Dispose();
            if (_city is not null)
                Directory.Delete(_folder, recursive: true);
        }
    }

    internal void Note(string action)
    {
        // A loop that waits for a window to go would otherwise keep the whole run of the tests from ending.
        const int MostRepeats = 1000;
        (_lastAction, _repeats) = (action, action == _lastAction ? _repeats + 1 : 0);
        if (_repeats == MostRepeats)
            throw Failure($"The story goes round in circles. {Describe()}");
        if (_actions.Count == KeptActions)
            _actions.Dequeue();
        _actions.Enqueue($"{_clock.GetUtcNow():dd HH:mm:ss} {action}");
    }

    private void ThrowFaults()
    {
        if (_log.TakeFaults() is var (text, cause))
            throw Failure(text, cause);
    }
}
