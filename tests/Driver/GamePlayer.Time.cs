using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Ostrel.Tests;

/// <content>Frames and the clock. Times without a unit are milliseconds.</content>
public sealed partial class GamePlayer
{
    private const double FrameTime = 16;
    private const double RestStep = 100;

    /// <summary>Long enough for a button to spring back and for a window to swell into its size.</summary>
    private const double RestTime = 300;
    private const double LongestRest = 1500;

    /// <summary>After a minute without a frame the game believes that the machine was asleep. Loading takes many frames, and no minutes.</summary>
    private static double LongestStep => GameContext.IsStarting ? RestStep : 59_000;

    /// <summary>The time of the server and of the device.</summary>
    public DateTimeOffset Now => _clock.GetUtcNow();

    /// <summary>What the game has allocated in its frames so far, without the checks that follow each.</summary>
    public long BytesInFrames { get; private set; }

    /// <summary>Is told how long the game has worked on each frame.</summary>
    public Action<TimeSpan>? AfterFrame { get; set; }

    /// <summary>Lets time pass with the game running: finely at its beginning and its end, in long steps between.</summary>
    public void Wait(double seconds = 0, double minutes = 0, double hours = 0)
    {
        var whole = 1000 * (seconds + 60 * (minutes + 60 * hours));
        Note($"wait {TimeSpan.FromMilliseconds(whole)}");
        for (var passed = 0.0; passed < whole;)
        {
            var left = whole - passed;
            var step = Math.Min(left, Math.Clamp(Math.Min(passed, left) / 2, RestStep, LongestStep));
            Frame(step, draw: step < LongestStep);
            passed += step;
        }
        TakePictures();
    }

    /// <summary>Lets time pass until something is so; the story fails when that takes longer than so many seconds.</summary>
    public void WaitFor(Func<bool> condition, double seconds = 60, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        if (!Comes(condition, seconds))
            throw Failure($"This did not come within {seconds} seconds: {what}. {Describe()}");
    }

    /// <summary>Until the server has answered all that the player did, and what it pushed is shown.</summary>
    public void WaitForServer()
    {
        WaitFor(static () => GameContext.CommunicationStack.StackEmpty);
        Rest();
    }

    /// <summary>The same, unseen and in whole seconds.</summary>
    internal void PassUntilAnswered()
    {
        const int Patience = 60;
        for (var second = 0; second < Patience && !GameContext.CommunicationStack.StackEmpty; second++)
            Pass(seconds: 1);
    }

    /// <summary>One frame, so many milliseconds after the last. What it loads or asks the server has come when it ends.</summary>
    public void Frame(double time = FrameTime) => Frame(time, draw: true);

    /// <summary>Lets time pass as cheaply as the game allows: nothing is drawn, and the server answers once.</summary>
    internal void Pass(double seconds)
    {
        const double Step = 10_000;
        for (double left = seconds * 1000, step; left > 0; left -= step)
            Frame(step = Math.Min(left, Math.Min(Step, LongestStep)), draw: false);
    }

    internal bool Comes(Func<bool> condition, double seconds)
    {
        for (var passed = 0.0; !condition();)
        {
            if (passed >= seconds * 1000)
                return false;
            var step = Math.Clamp(passed / 8, FrameTime * 3, LongestStep);
            Frame(step);
            passed += step;
        }
        return true;
    }

    /// <summary>The moment that a player takes after each action.</summary>
    internal void Rest()
    {
        var newest = NewestView;
        for (double passed = 0, end = RestTime; passed < Math.Min(end, LongestRest);)
        {
            Frame(RestStep);
            passed += RestStep;
            if (NewestView == newest)
                continue;
            newest = NewestView;
            end = passed + RestTime;
        }
        TakePictures();
    }

    private void Frame(double time, bool draw)
    {
        if (_program is null)
            MakeFrame(time, draw);
        else
            _program.Pass(time);
        ThrowFaults();
        CheckStock();
    }

    private void MakeFrame(double time, bool draw)
    {
        FinishWork();
        _clock.Advance(time);
        _work.ReleaseLate(Now);
        if (Now >= _lineComesBack)
            MendTheLine();
        _display.Window.IsUnseen = !draw;
        var (start, allocated) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
        if (!_loop.Frame(time))
            throw Failure("The game has closed its window.");
        BytesInFrames += GC.GetAllocatedBytesForCurrentThread() - allocated;
        AfterFrame?.Invoke(Stopwatch.GetElapsedTime(start));
        FinishWork();
    }

    private void FinishWork()
    {
        if (!_work.Finish())
            throw Failure("Work beside the main thread does not end.");
    }
}
