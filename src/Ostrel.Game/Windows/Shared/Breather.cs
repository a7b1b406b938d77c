using Devari2D;
using Ostrel.Game.Foundation;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>
/// The moment after something has moved under the player's mouse. A quick hand still means what was there before, so buttons that
/// cost gems or undo something wait until it is over. Each click meanwhile shows that he has not noticed yet, and a hand that has not
/// moved since may be clicking on without a look.
/// </summary>
public sealed class Breather
{
    private const int Ms = 2000, MsForRestingHand = 15000, MsToAim = 600;

    /// <summary>Nobody keeps a mouse stiller than this while he aims, in units of the interface.</summary>
    private const double Tremble = 4;

    /// <summary>From one button to the next; a hand that clicks on and on drifts less.</summary>
    private const double WayToAim = 20;

    /// <summary>Farther than to the next row: he has looked where he goes.</summary>
    private const double WayFromElsewhere = 150;

    private const double Pale = 0.55;

    private int _begin = -MsForRestingHand, _lastPress = -MsForRestingHand;
    private GPoint _hand;

    /// <summary>The farthest that it has been away: he may have come back on purpose.</summary>
    private double _way;

    /// <summary>The last press came after a pause: it may have been meant. If it did not count he has read that he should move.</summary>
    private bool _isPatient;

    public bool IsOver => IsAimed(WayFromElsewhere) || Now - Math.Max(_begin, _lastPress) >= (_way <= Tremble ? MsForRestingHand : _isPatient ? MsToAim : Ms);

    /// <summary>Enough for a button that asks before it does anything.</summary>
    public bool IsOverOrAimed => IsOver || IsAimed(WayToAim);

    private static UIFramework UI => GameContext.UIFramework;

    private static int Now => UI.UITime.ElapsedTimeInMs;

    /// <summary>
    /// For each frame. A button that waits takes no click, and is pale as long as the player is on it. Anywhere else it looks as ever:
    /// by the time he gets there it may be his.
    /// </summary>
    public static void Hold(Button button, bool isHeld)
    {
        button.Interaction.Paused = isHeld || !button.Enabled;
        button.Alpha = isHeld && UI.Pointer is var hand && button.Covers(hand.X, hand.Y) ? Pale : 1;
    }

    /// <inheritdoc cref="Hold(Button, bool)"/>
    public void Hold(Button button) => Hold(button, !IsOver);

    /// <summary>A click that did not count. Whoever clicks without a pause is told nothing: he means what was there before.</summary>
    public void Explain(IBaseControl place)
    {
        if (_isPatient && !IsOver)
            TextHint.Explain(place, "HAND_RESTS".Localized());
    }

    public void Begin()
    {
        (_begin, _hand, _way, _isPatient) = (Now, UI.Pointer, 0, false);
        UI.OnMouseMove.Add(OnMove);
        UI.OnMouseDown.Add(OnPress);
    }

    private bool IsAimed(double way) => _way > way && Now - _begin >= MsToAim;

    private void OnMove(double x, double y, bool isDown)
    {
        if (!EndIfOver())
            _way = Math.Max(_way, double.Hypot(x - _hand.X, y - _hand.Y));
    }

    private void OnPress(double x, double y, bool isDown)
    {
        if (EndIfOver())
            return;
        _isPatient = Now - Math.Max(_begin, _lastPress) >= Ms;
        _lastPress = Now;
    }

    /// <summary>Then the mouse is none of its business any more.</summary>
    private bool EndIfOver()
    {
        if (!IsOver)
            return false;
        UI.OnMouseMove.Remove(OnMove);
        UI.OnMouseDown.Remove(OnPress);
        return true;
    }
}
