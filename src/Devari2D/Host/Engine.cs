namespace Devari2D;

/// <summary>The one engine of the process. The host initialises it and calls <see cref="Update"/> once a frame.</summary>
public sealed class Engine
{
    private static readonly Logger Log = Logger.Of<Engine>();
    private static Engine? _instance;

    private readonly List<GCameraController> _cameras = [];
    private readonly Action<Exception> _report;

    private Engine() => _report = ReportError;

    public static Engine Instance => _instance ??= new Engine();

    public bool Initialised { get; private set; }

    public MainThreadQueue MainThread { get; } = new();

    public GContext Context { get; private set; } = null!;

    /// <summary>Everything that is drawn hangs below it.</summary>
    public GNode Root { get; } = new() { MouseEnabled = true };

    public ClickGuard ClickGuard { get; } = new();

    public IAudio Audio { get; private set; } = new RecordingAudio();

    /// <summary>Milliseconds since the previous frame, the same during the whole frame.</summary>
    public double CurrentFrameDelta { get; private set; }

    /// <summary>Seconds since the start, taken once a frame.</summary>
    public double Time { get; private set; }

    /// <summary>The player waits for what other threads load. It is taken in as it comes, and not once a frame.</summary>
    public bool IsHurried { get; set; }

    /// <summary>Before this <see cref="Time"/> nothing is drawn, and the window keeps its last picture.</summary>
    public double StillUntil { get; set; }

    /// <summary>Once a frame, after the tweens, with the delta in milliseconds.</summary>
    public UISignal1<double> OnUpdate { get; } = new();

    /// <summary>An error left a callback of the game.</summary>
    public UISignal1<Exception> OnError { get; } = new();

    public void Initialise(IWindow window, IGraphicsDevice graphics, IAudio? audio = null)
    {
        Context = new GContext(window, graphics);
        Audio = audio ?? Audio;
        Initialised = true;
    }

    public void Update(double delta)
    {
        CurrentFrameDelta = delta;
        Time += delta / 1000;
        ClickGuard.Update(delta);
        GTween.Update(delta / 1000, _report);
        OnUpdate.Dispatch(delta, _report);
    }

    /// <summary>Draws the scene once for each camera, in the order in which their nodes stand in it.</summary>
    public void Render()
    {
        Context.BeginFrame();
        _cameras.Clear();
        Root.CollectCameras(_cameras);
        foreach (var camera in _cameras)
        {
            Context.SetView(camera.GetView(Context.NativeStage));
            Root.Render(camera, this);
        }
        Context.Graphics.Present();
    }

    /// <summary>An error that left a callback of the game. Whoever listens reports it, or else the log; the frames go on.</summary>
    public void ReportError(Exception error)
    {
        if (OnError.HasListeners)
            OnError.Dispatch(error, LogError);
        else
            LogError(error);
    }

    /// <summary>For tests: the next request makes a new engine.</summary>
    public static void Reset() => _instance = null;

    private static void LogError(Exception error) => Log.Verbose(LogLevel.Error, error.Message, error);
}
