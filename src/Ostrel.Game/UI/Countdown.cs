namespace Ostrel.Game.UI;

/// <summary>How the last two days read. Before them only days are counted: "&lt; 3 days".</summary>
public enum CountdownStyle
{
    /// <summary>The two largest units: "1d 5h".</summary>
    Units,

    /// <summary>"29:07:09".</summary>
    Clock,
}

/// <summary>Counts down to a server time. It writes only when the text changes, and says when the time is over.</summary>
public sealed class Countdown : IDisposable
{
    private const int Hour = 3600;
    private const int Day = SynchronizedTime.OneDayInSeconds;

    private readonly Action<ReadOnlySpan<char>> _write;
    private readonly Action<double> _tick;
    private Action? _onOver;
    private CountdownStyle _style;
    private int _shown;

    public Countdown(Action<ReadOnlySpan<char>> write)
    {
        _write = write;
        _tick = Tick;
    }

    public int EndTime { get; private set; }

    public int SecondsLeft => Math.Max(0, EndTime - Clock.Timestamp);

    public bool IsOver => SecondsLeft == 0;

    private static SynchronizedTime Clock => SynchronizedTime.GetInstance();

    /// <summary>The time left without the units that the text leaves out.</summary>
    private int ShownSeconds
    {
        get
        {
            var left = SecondsLeft;
            var step = (_style, left) switch
            {
                (_, >= 2 * Day) => Day,
                (CountdownStyle.Units, >= Day) => Hour,
                (CountdownStyle.Units, >= Hour) => 60,
                _ => 1,
            };
            return left - (left % step);
        }
    }

    /// <summary>A countdown in a label of the view; the time fills the "%s" of the label's text in the layout, if it has one.</summary>
    public static Countdown In(IView view, IHaveText label) => new(time => label.Write(view.GetLocalizedProperty(label, "text"), time));

    /// <summary>Writes the time left at once and from then on, in the place of whatever it counted to before.</summary>
    /// <param name="onOver">Called when the time runs out; never for a time that is over already, so it may start anew.</param>
    public void Start(int endTime, Action? onOver = null, CountdownStyle style = CountdownStyle.Units)
    {
        (EndTime, _onOver, _style) = (endTime, onOver, style);
        Write();
        if (IsOver)
            Stop();
        else
            Clock.AddTicker(_tick);
    }

    /// <summary>The last text stays.</summary>
    public void Stop()
    {
        _onOver = null;
        Clock.RemoveTicker(_tick);
    }

    public void Dispose() => Stop();

    private void Tick(double elapsed)
    {
        if (ShownSeconds == _shown)
            return;
        Write();
        if (!IsOver)
            return;
        var onOver = _onOver;
        Stop();
        onOver?.Invoke();
    }

    private void Write()
    {
        _shown = ShownSeconds;
        Span<char> room = stackalloc char[Utils.LongestTime];
        _write(_style == CountdownStyle.Clock || _shown >= 2 * Day
            ? Utils.WriteEventTime(room, SecondsLeft)
            : Utils.WriteTime(room, SecondsLeft, dotSeparator: false));
    }
}
