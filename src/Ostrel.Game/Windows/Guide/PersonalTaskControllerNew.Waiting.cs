using System.Runtime.CompilerServices;

namespace Ostrel.Game.Windows;

/// <content>How a script waits.</content>
public abstract partial class PersonalTaskControllerNew
{
    private const double PollSeconds = 0.1;

    /// <summary>Seconds for which something may be missing while nothing is under way that would bring it.</summary>
    private const double Patience = 10;

    private (Func<bool> IsOver, TaskCompletionSource Script)? _waiting;

    protected static int Now => GameContext.SynchronizedTime.Timestamp;

    private static double Seconds => GameContext.SynchronizedTime.TimestampInMs / 1000;

    /// <summary>Without a limit: for the player, and for what is sure to come.</summary>
    protected Task WaitUntil(Func<bool> isOver)
    {
        CloseEntry();
        return WaitFor(isOver);
    }

    private Task WaitFor(Func<bool> isOver)
    {
        if (isOver())
            return Task.CompletedTask;
        var script = new TaskCompletionSource();
        _waiting = (isOver, script);
        return script.Task;
    }

    /// <param name="unless">Cuts the wait short.</param>
    protected Task Delay(double seconds, Func<bool>? unless = null)
    {
        var end = Seconds + seconds;
        return WaitUntil(() => Seconds >= end || unless?.Invoke() == true);
    }

    /// <summary>Null when the thing has not come in time.</summary>
    protected async Task<T?> Await<T>(Func<T?> find, Func<bool>? underWay = null)
        where T : class
    {
        var end = Seconds + Patience;
        await WaitUntil(() =>
        {
            if (_isSpeaking || underWay?.Invoke() == true)
                end = Seconds + Patience;
            return find() is not null || Seconds >= end;
        });
        return find();
    }

    /// <summary>The lesson ends when the thing does not come.</summary>
    protected async Task<T> Need<T>(Func<T?> find, Func<bool>? underWay = null, [CallerArgumentExpression(nameof(find))] string what = "")
        where T : class => await Await(find, underWay) ?? throw new GuideStuckException($"this is missing: {what}");

    private void Poll()
    {
        if (_waiting is not var (isOver, script) || !isOver())
            return;
        _waiting = null;
        script.SetResult();
    }
}
