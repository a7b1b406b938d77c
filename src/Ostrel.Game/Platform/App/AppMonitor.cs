namespace Ostrel.Game.Platform;

/// <summary>Measures how long the player was away.</summary>
public sealed class AppMonitor : IDisposable
{
    private static readonly Logger Log = Logger.Of<AppMonitor>();

    /// <summary>Milliseconds. No frame takes so long: the machine was asleep, and no system tells the game.</summary>
    private const double LongestFrame = 60_000;

    private readonly IStage _stage;
    private double _deactivatedAt;
    private double _lastFrame = Now;

    public AppMonitor(IStage stage)
    {
        _stage = stage;
        stage.OnActivate.Add(OnActivate);
        stage.OnDeactivate.Add(OnDeactivate);
        stage.OnUpdate.Add(OnUpdate);
    }

    public UISignal0 Activate { get; } = new();

    public UISignal0 Deactivate { get; } = new();

    public bool IsActive { get; private set; } = true;

    /// <summary>Seconds of the last absence.</summary>
    public double DeactivatedTime { get; private set; }

    /// <summary>Milliseconds on a clock that nobody can set: another time of day is no absence.</summary>
    private static double Now => SynchronizedTime.Device.GetElapsedTime(0).TotalMilliseconds;

    public void Dispose()
    {
        Activate.RemoveAll();
        Deactivate.RemoveAll();
        _stage.OnActivate.Remove(OnActivate);
        _stage.OnDeactivate.Remove(OnDeactivate);
        _stage.OnUpdate.Remove(OnUpdate);
    }

    private void OnUpdate(double frameDelta)
    {
        var sleptSince = _lastFrame;
        _lastFrame = Now;
        if (!IsActive || _lastFrame - sleptSince <= LongestFrame)
            return;
        OnDeactivate();
        _deactivatedAt = sleptSince;
        OnActivate();
    }

    private void OnDeactivate()
    {
        Log.Info("Deactivate.");
        IsActive = false;
        _deactivatedAt = Now;
        Deactivate.Dispatch();
    }

    private void OnActivate()
    {
        Log.Info("Activate.");
        if (!IsActive)
        {
            IsActive = true;
            DeactivatedTime = (Now - _deactivatedAt) / 1000;
        }
        Activate.Dispatch();
    }
}
