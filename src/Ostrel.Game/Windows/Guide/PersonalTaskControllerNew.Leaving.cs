using Devari2D;
using Ostrel.Game.Foundation;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <content>
/// What the player does beside that which he is asked for. Whatever else he presses, or Escape, puts a lesson off: it may cost what
/// he saves for something else. The pilot comes again soon to whoever was only busy, and later to one who has sent him away.
/// Lessons of the first hour refuse it, and go on where the way to a window that he has closed begins.
/// </summary>
public abstract partial class PersonalTaskControllerNew
{
    /// <summary>Seconds for which a player who clicks his way through the speeches still knows the last one.</summary>
    private const double Memory = 6;

    private double _heardAt;
    private bool _canGoBack;
    private bool _goesBack;
    private bool _isRepeating;
    private bool _isSpeechFollowed;
    private bool _takesShortcut;

    /// <summary>The player has left it, and is not to be asked again so soon.</summary>
    public bool IsPutOff => Now < task.PutOffUntil;

    /// <summary>A button that leads where the next steps lead. A click on it takes them all.</summary>
    protected Func<Button?>? Shortcut
    {
        get;
        set => (field, _takesShortcut) = (value, false);
    }

    /// <summary>That button was clicked. The script does what it would have done.</summary>
    protected bool IsShortcutTaken => _takesShortcut;

    /// <summary>False for a lesson on which the next ones build.</summary>
    protected virtual bool CanBePutOff => true;

    /// <summary>The words of the last speech, for a player who no longer knows what he is asked for.</summary>
    private bool SayAgain()
    {
        // In lessons that build on each other the words ask for a single click. Once that is done, they would mislead.
        if (_isSpeaking || Seconds - _heardAt < Memory || (_isSpeechFollowed && !CanBePutOff))
            return false;
        // What it asks for may have been done since.
        if (!Guide.HasSpoken && (CanBePutOff || !HasResult) && task.Reminder is { } reminder)
            Guide.SetSpeech(reminder, Replace);
        if (!Guide.RecallSpeech())
            return false;
        _isSpeaking = _isRepeating = true;
        Guide.SetGuide(1, GuideFade);
        Guide.TakePlace();
        return true;
    }

    /// <param name="click">In units of the interface; null for Escape.</param>
    /// <returns>False when it means nothing to the lesson.</returns>
    private bool AnswerStray(GPoint? click)
    {
        if (click is { } point && Shortcut?.Invoke() is { } button && Usable(button) is not null && GuideGeometry.BoundsOf(new GuideTarget(button)).Contains(point.X, point.Y))
        {
            _takesShortcut = true;
            Poll();
            return true;
        }
        if (click is { } beside && GuideGeometry.IsPartOf(Guide.PointedAt, beside))
        {
            OnBtnActionTriggered();
            return true;
        }
        var front = UI.FindFrontToClose(Guide);
        if (click is { } place && !IsWayOut(front, place))
            return SayAgain();
        if (CanBePutOff && _isTaught)
        {
            Finish();
        }
        else if (CanBePutOff)
        {
            PutOff(isSentAway: true);
        }
        else if (_canGoBack && front is not null)
        {
            _goesBack = true;
        }
        else
        {
            return click is not null && SayAgain();
        }
        front?.OnKey(GKeyCode.Escape, down: false);
        Poll();
        return true;
    }

    /// <summary>Whoever presses something else gets just that, and the pilot goes.</summary>
    private void GiveWay(GPoint place)
    {
        if (Shortcut?.Invoke() is { } button && Usable(button) is not null && GuideGeometry.BoundsOf(new GuideTarget(button)).Contains(place.X, place.Y))
            return;
        if (_isTaught)
            Finish();
        else
            PutOff(isSentAway: IsWayOut(UI.FindFrontToClose(Guide), place));
    }

    private void PutOff(bool isSentAway)
    {
        task.PutOff(Now, isSentAway);
        Leave();
    }

    private static bool IsWayOut(KeyboardTrait? front, GPoint place) =>
        front?.CloseButtons.Append(MainHUDControl.Current?.BtnCancel).Any(button =>
            Usable(button) is { } usable && GuideGeometry.BoundsOf(new GuideTarget(usable)).Contains(place.X, place.Y)) == true;
}
