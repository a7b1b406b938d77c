namespace Devari2D;

/// <summary>The one engine of the process. The host initialises it and calls <see cref="Update"/> once a frame.</summary>
public sealed class Engine
{
    private static Engine? _instance;

    private Engine()
    {
    }

    public static Engine Instance => _instance ??= new Engine();

    public bool Initialised { get; private set; }

    public MainThreadQueue MainThread { get; } = new();

    public GContext Context { get; private set; } = null!;

    public IAudio? Audio { get; private set; }

    /// <summary>Milliseconds since the previous frame, the same during the whole frame.</summary>
    public double CurrentFrameDelta { get; private set; }

    /// <summary>Seconds since the start, taken once a frame.</summary>
    public double Time { get; private set; }

    /// <summary>Once a frame, after the tweens, with the delta in milliseconds.</summary>
    public UISignal1<double> OnUpdate { get; } = new();

    public void Initialise(IWindow window, IGraphicsDevice graphics, IAudio? audio = null)
    {
        Context = new GContext(window, graphics);
        Audio = audio;
        Initialised = true;
    }

    public void Update(double delta)
    {
        CurrentFrameDelta = delta;
        Time += delta / 1000;
        GTween.Update(delta / 1000);
        OnUpdate.Dispatch(delta);
    }

    /// <summary>For tests: the next request makes a new engine.</summary>
    public static void Reset() => _instance = null;
}
