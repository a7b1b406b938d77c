using System.Diagnostics;

namespace Devari2D;

/// <summary>The order of a frame: posted work, input, update, drawing. An error in one step is reported and the rest goes on.</summary>
public sealed class FrameLoop(Engine engine)
{
    private const double DefaultRate = 60;

    private readonly InputRouter _input = new(engine);
    private readonly Action<Exception> _report = engine.ReportError;
    private long _lastFrame = Stopwatch.GetTimestamp();
    private bool _isPaced = engine.Context.Window.Pace(DefaultRate);

    /// <summary>Frames a second. Screens with another rate may show up to twice as many.</summary>
    public double TargetRate
    {
        get;
        set
        {
            field = value;
            _isPaced = engine.Context.Window.Pace(value);
        }
    } = DefaultRate;

    /// <summary>Runs until the player closes the window or the time is over.</summary>
    public void Run(double seconds = double.PositiveInfinity)
    {
        var start = Stopwatch.GetTimestamp();
        while (Frame(Stopwatch.GetElapsedTime(_lastFrame).TotalMilliseconds)
            && Stopwatch.GetElapsedTime(start).TotalSeconds < seconds)
        {
            if (engine.IsHurried)
                TakeInWork();
            WaitForNextFrame();
        }
    }

    /// <summary>One frame after so many milliseconds; false when the player closed the window.</summary>
    public bool Frame(double delta)
    {
        _lastFrame = Stopwatch.GetTimestamp();
        engine.MainThread.Pump(_report);
        var open = _input.ReadFrame();
        engine.Update(delta);
        if (engine.Context.Window.IsInSight && engine.Time >= engine.StillUntil)
            Render();
        else
            engine.Context.Graphics.Skip();
        return open;
    }

    private void Render()
    {
        try
        {
            engine.Render();
        }
        catch (Exception error)
        {
            engine.ReportError(error);
        }
    }

    /// <summary>For most of a frame's time, and also after a frame that has waited for the screen.</summary>
    private void TakeInWork()
    {
        var start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start).TotalSeconds < 0.7 / TargetRate)
        {
            Thread.Sleep(1);
            engine.MainThread.Pump(_report);
        }
    }

    private void WaitForNextFrame()
    {
        var frame = TimeSpan.FromSeconds(1 / TargetRate);
        var passed = Stopwatch.GetElapsedTime(_lastFrame);
        // A frame that came back much too early was not held back after all, as when the window is minimised or covered.
        if (_isPaced && passed > frame * 0.45)
            return;
        if (passed < frame)
            Thread.Sleep(frame - passed);
    }
}
