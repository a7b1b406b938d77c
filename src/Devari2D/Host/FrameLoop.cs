using System.Diagnostics;

namespace Devari2D;

/// <summary>The order of a frame: posted work, input, update, drawing. An error in one step is reported and the rest goes on.</summary>
public sealed class FrameLoop(Engine engine)
{
    private readonly InputRouter _input = new(engine);
    private readonly Action<Exception> _report = engine.ReportError;
    private long _lastFrame = Stopwatch.GetTimestamp();

    /// <summary>Frames a second; the loop sleeps when it is faster.</summary>
    public double TargetRate { get; set; } = 60;

    /// <summary>Runs until the player closes the window or the time is over.</summary>
    public void Run(double seconds = double.PositiveInfinity)
    {
        var start = Stopwatch.GetTimestamp();
        while (Frame(Stopwatch.GetElapsedTime(_lastFrame).TotalMilliseconds)
            && Stopwatch.GetElapsedTime(start).TotalSeconds < seconds)
        {
            WaitForNextFrame();
        }
    }

    /// <summary>One frame after so many milliseconds; false when the player closed the window.</summary>
    public bool Frame(double delta)
    {
        _lastFrame = Stopwatch.GetTimestamp();
        engine.MainThread.Pump(_report);
        var open = _input.ReadFrame();
        try
        {
            engine.Update(delta);
        }
        catch (Exception error)
        {
            engine.ReportError(error);
        }
        if (!engine.Context.Window.IsMinimized)
            engine.Render();
        return open;
    }

    // The screen is not waited for everywhere, and never while the window is minimised.
    private void WaitForNextFrame()
    {
        var frame = TimeSpan.FromSeconds(1 / TargetRate);
        var left = frame - Stopwatch.GetElapsedTime(_lastFrame);
        if (left > TimeSpan.FromMilliseconds(1))
            Thread.Sleep(left - TimeSpan.FromMilliseconds(0.5));
    }
}
