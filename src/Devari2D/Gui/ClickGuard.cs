using System.Text;

namespace Devari2D;

/// <summary>
/// Keeps the second half of a double click from what the first has brought to its spot: another element or thing of the scene, or
/// the same element with other words on it or in another state of its view. Fast clicks on one that stays what it is all count.
/// </summary>
internal sealed class ClickGuard
{
    /// <summary>Seconds between the presses of a double click.</summary>
    private const double Interval = 0.3;

    /// <summary>The same for what an element has covered: nobody clicks there so soon after it has gone, and some hands are slow.</summary>
    private const double IntervalBehind = 0.5;

    /// <summary>Whoever clicks on and on means it.</summary>
    private const double LongestRow = 0.6;

    private readonly StringBuilder _words = new();
    private Press _press;
    private Press? _click;
    private string _meaning = "";
    private double _lastPress;
    private bool _isSpent;
    private bool _hasClosedWindow;

    /// <summary>Pixels that a hand may slip during a click.</summary>
    public double Tolerance { get; set; }

    /// <summary>From a press to its release, also when it was refused.</summary>
    public bool IsPressed { get; private set; }

    public bool Takes(object? target, double x, double y)
    {
        var time = Engine.Instance.SeenTime;
        IsPressed = true;
        _press = new Press(target, x, y, time);
        if (_click is not { } first || time - first.Time >= LongestRow || time - _lastPress >= IntervalFor(first, target) || !IsNear(first, x, y))
            return true;
        if (!_isSpent && target == first.Target && Read(target) == _meaning)
            return true;
        _press = first;
        _lastPress = time;
        return false;
    }

    /// <summary>Whether a release there still belongs to the place of its press.</summary>
    public bool IsAtPress(double x, double y) => IsNear(_press, x, y);

    /// <summary>Before anybody hears of it. A drag may well be followed by another one.</summary>
    public void Release(double x, double y)
    {
        IsPressed = false;
        // What was refused changes nothing.
        if (_press == _click)
            return;
        _click = IsAtPress(x, y) ? _press : null;
        (_meaning, _lastPress, _isSpent, _hasClosedWindow) = (Read(_press.Target), _press.Time, false, false);
    }

    /// <summary>What the click has done must not be done again by its second half.</summary>
    public void Spend() => _isSpent = true;

    /// <summary>Of a click that does something too, the second half was not meant for what lay behind.</summary>
    public void CloseWindow() => _hasClosedWindow = true;

    private double IntervalFor(Press first, object? target) =>
        first.Target is GUIElement && target is not null && ((_hasClosedWindow && _isSpent) || target is not GUIElement) ? IntervalBehind : Interval;

    private bool IsNear(Press press, double x, double y) => Math.Max(Math.Abs(x - press.X), Math.Abs(y - press.Y)) < Tolerance;

    private string Read(object? target)
    {
        _words.Clear();
        (target as GUIElement)?.AppendWords(_words);
        for (var element = target as GUIElement; element is not null; element = element.Parent)
            _words.AppendJoin(' ', element.States ?? []).Append('\n');
        return _words.ToString();
    }

    private readonly record struct Press(object? Target, double X, double Y, double Time);
}
