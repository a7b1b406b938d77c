/*
 * Shows a change of one figure in two phases. Show writes the numbers and bars and starts a
 * looping pulse from the old share to the new one; CountUp then runs the current bar and the
 * number up to the target. CountUp reads the bar value that Show left in _after, so Show has to
 * come first. The two tween fields hold what is moving, and Dispose aborts both, which Show also
 * uses to clear an earlier figure.
 */
namespace Ostrel.Game.Windows;

/// <summary>One figure of a ship, its crew or its hold, before and after an upgrade: as numbers and as three bars over each other.</summary>
public sealed class StatPreview : IDisposable
{
    private const string Loop = "pulse";
    private const int FullBar = 100;
    private const double AfterAlpha = 0.8;
    private const double PulseSeconds = 1;
    private const double CountSeconds = 3;

    private readonly IView _view;
    private readonly Label _now, _next, _max;
    private readonly ProgressBar _current, _after, _afterAnimation;
    private readonly Image? _arrow;
    private GTweenStep? _pulse, _count;
    private double _counted;

    /// <param name="name">The figure's part of the ids of its controls.</param>
    public StatPreview(IView view, string name)
    {
        _view = view;
        (_now, _next, _max) = (Get<Label>($"lbl{name}"), Get<Label>($"lbl{name}Upgrade"), Get<Label>($"lbl{name}Max"));
        (_current, _after, _afterAnimation) = (Bar("Current"), Bar("After"), Bar("AfterAnimation"));
        _arrow = view.Find<Image>($"imgArrow{name}");
        _after.Alpha = AfterAlpha;

        T Get<T>(string id)
            where T : class => view.Find<T>(id) ?? throw new UIError($"{nameof(StatPreview)} needs a {typeof(T).Name} named {id}.");

        ProgressBar Bar(string role)
        {
            var bar = Get<ProgressBar>($"pbar{name}{role}");
            (bar.Min, bar.Max) = (0, FullBar);
            return bar;
        }
    }

    /// <summary>What the next level adds pulses on the bar.</summary>
    public void Show(int now, int next, int max)
    {
        // Movement from an earlier figure would go on writing to the bars that are set below.
        Dispose();
        _now.Text = Utils.FormatNumber(now);
        _next.Text = next == now ? "" : Utils.FormatNumber(next);
        _view.Fill(_max, max);
        _arrow?.Visible = _next.Visible && next != now;
        (_current.Value, _afterAnimation.Value, _after.Value) = (Share(now), Share(now), Share(next));
        if (next != now)
        {
            // The bar rises for one second, then after a delay of one second a step of zero length
            // drops it back to the current share and the loop starts over.
            var rise = Move(GTween.Create(_afterAnimation).Id(Loop), _after.Value, PulseSeconds);
            _pulse = Move(rise.Then(), _current.Value, 0).Delay(PulseSeconds).Goto(Loop, int.MaxValue);
        }

        // Whole percent of the maximum: 50 of 200 gives 25. A maximum of zero gives an empty bar
        // instead of a division by zero.
        double Share(int value) => max > 0 ? NumberUtils.Round(FullBar * (double)value / max) : 0;
    }

    /// <summary>The level is bought: number and bar run up to it.</summary>
    public void CountUp(int from, int to)
    {
        GTween.Abort(_count);
        _counted = from;
        // Bar and number share one tween; the number has no control property of its own, so it is
        // read from _counted and written through Write.
        _count = Move(GTween.Create(_current), _after.Value, CountSeconds).Prop<ProgressBar>(_ => _counted, (_, value) => Write(value), to, CountSeconds);
    }

    /// <summary>Ends all movement.</summary>
    public void Dispose()
    {
        GTween.Abort(_pulse);
        GTween.Abort(_count);
    }

    private static GTweenStep Move(GTweenStep step, double to, double seconds) =>
        step.Prop<ProgressBar>(static bar => bar.Value, static (bar, value) => bar.Value = value, to, seconds);

    private void Write(double value)
    {
        // The label changes only when the rounded number does: a step from 120.1 to 120.3 leaves
        // the text alone. _counted must still hold the previous value here, so it is set last.
        if (NumberUtils.Round(value) != NumberUtils.Round(_counted))
            _now.Text = Utils.FormatNumber(NumberUtils.Round(value));
        _counted = value;
    }
}
