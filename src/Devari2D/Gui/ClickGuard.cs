using System.Text;

namespace Devari2D;

/// <summary>
/// Keeps the second half of a double click from what the first has brought to its spot: another element, or the same one with
/// other words on it. Fast clicks on an element that stays what it is all count.
/// </summary>
internal sealed class ClickGuard
{
    /// <summary>Seconds between the presses of a double click.</summary>
    private const double Interval = 0.3;

    /// <summary>Whoever clicks on and on means it.</summary>
    private const double LongestRow = 0.6;

    private readonly StringBuilder _words = new();
    private GUIElement? _target;
    private string _meaning = "";
    private GMouseInput _press;
    private double _time = double.NegativeInfinity;
    private double _lastPress = double.NegativeInfinity;
    private bool _isSpent;

    /// <summary>Before anybody hears of the release.</summary>
    /// <param name="isClick">False after a drag, which may well be followed by another one.</param>
    /// <param name="target">Null for a click on the scene.</param>
    public void Remember(bool isClick, GUIElement? target, in GMouseInput press, double time)
    {
        (_target, _meaning, _press, _isSpent) = (target, Read(target), press, false);
        _time = _lastPress = isClick ? time : double.NegativeInfinity;
    }

    /// <summary>What the click has done must not be done again by its second half.</summary>
    public void Spend() => _isSpent = true;

    public bool Refuses(GUIElement target, in GMouseInput press, double tolerance, double time)
    {
        var isSecond = time - _time < LongestRow && time - _lastPress < Interval
            && Math.Max(Math.Abs(press.X - _press.X), Math.Abs(press.Y - _press.Y)) < tolerance;
        if (!isSecond || (!_isSpent && target == _target && Read(target) == _meaning))
            return false;
        _lastPress = time;
        return true;
    }

    private string Read(GUIElement? target)
    {
        _words.Clear();
        target?.AppendWords(_words);
        return _words.ToString();
    }
}
