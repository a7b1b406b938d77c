namespace Ostrel.Game.Windows;

/// <summary>A bar that fills while some work runs, with the time that is left. It must be disposed, because it counts.</summary>
public sealed class WorkProgress : ViewPart, IDisposable
{
    private readonly Countdown _countdown;
    private (int Start, int Duration) _work;

    [Component] private ProgressBar pbTime = null!;
    [Component] private IHaveText lblTime = null!;

    public WorkProgress(IView view)
        : base(view) => _countdown = new Countdown(Write);

    /// <summary>When the work is over, the bar stays full until somebody takes it away.</summary>
    public void Start(int start, int duration)
    {
        if (_work == (start, duration))
            return;
        _work = (start, duration);
        (pbTime.Min, pbTime.Max) = (0, duration);
        pbTime.Value = duration - Math.Max(0, start + duration - SynchronizedTime.GetInstance().Timestamp);
        _countdown.Start(start + duration);
    }

    public void Dispose() => _countdown.Dispose();

    private void Write(ReadOnlySpan<char> timeLeft)
    {
        lblTime.Write(timeLeft);
        // It runs on until the next second is written.
        pbTime.AnimateValue(Math.Min(pbTime.Max, pbTime.Max - _countdown.SecondsLeft + 1), 1000);
    }
}
