using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>A bar that fills while some work runs, with the time that is left. It must be disposed, because it counts.</summary>
public sealed class WorkProgress : ViewPart, IDisposable
{
    private readonly Countdown _countdown;

    [Component] private ProgressBar pbTime = null!;
    [Component] private IHaveText lblTime = null!;

    public WorkProgress(IView view)
        : base(view) => _countdown = new Countdown(Write);

    /// <param name="onOver">Also for work that is over already.</param>
    public void Start(int start, int duration, Action? onOver = null)
    {
        (pbTime.Min, pbTime.Max) = (0, duration);
        _countdown.Start(start + duration, onOver);
        if (_countdown.IsOver)
            onOver?.Invoke();
    }

    public void Dispose() => _countdown.Dispose();

    private void Write(ReadOnlySpan<char> timeLeft)
    {
        lblTime.Write(timeLeft);
        pbTime.Value = pbTime.Max - _countdown.SecondsLeft;
    }
}
