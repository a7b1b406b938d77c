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

    /// <summary>Whoever clicks on and on means it.</summary>
    private const double LongestRow = 0.6;

    private readonly StringBuilder _words = new();
    private object? _target;
    private string _meaning = "";
    private double _x;
    private double _y;
    private double _time = double.NegativeInfinity;
    private double _lastPress = double.NegativeInfinity;
    private bool _isSpent;

    /// <summary>Before anybody hears of the release.</summary>
    /// <param name="isClick">False after a drag, which may well be followed by another one.</param>
    /// <param name="time">That of the press, as the place is.</param>
    public void Remember(bool isClick, object? target, double x, double y, double time)
    {
        (_target, _meaning, _x, _y, _isSpent) = (target, Read(target), x, y, false);
        _time = _lastPress = isClick ? time : double.NegativeInfinity;
    }

    /// <summary>What the click has done must not be done again by its second half.</summary>
    public void Spend() => _isSpent = true;

    public bool Refuses(object? target, double x, double y, double tolerance)
    {
        var time = Engine.Instance.Time;
        var isSecond = time - _time < LongestRow && time - _lastPress < Interval && Math.Max(Math.Abs(x - _x), Math.Abs(y - _y)) < tolerance;
        if (!isSecond || (!_isSpent && target == _target && Read(target) == _meaning))
            return false;
        _lastPress = time;
        return true;
    }

    private string Read(object? target)
    {
        _words.Clear();
        (target as GUIElement)?.AppendWords(_words);
        for (var element = target as GUIElement; element is not null; element = element.Parent)
            _words.AppendJoin(' ', element.States ?? []).Append('\n');
        return _words.ToString();
    }
}
