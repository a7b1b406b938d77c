namespace Ostrel.Game.Windows;

/// <content>
/// What the player does beside that which he is asked for. Escape and the way out of a window end a lesson for good. Only those of the
/// first hour go on, where the way to the window begins that he has closed.
/// </content>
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
    private Func<IEnumerable<object?>>? _others;
    private object? _other;

    /// <summary>The player has ended it, and wants to go on by himself.</summary>
    public bool IsAbandoned { get; private set; }

    /// <summary>A button that leads where the next steps lead. A click on it takes them all.</summary>
    protected Func<Button?>? Shortcut
    {
        get;
        set => (field, _takesShortcut) = (value, false);
    }

    /// <summary>That button was clicked. The script does what it would have done.</summary>
    protected bool IsShortcutTaken => _takesShortcut;

    /// <summary>The words of the last speech, for a player who no longer knows what he is asked for.</summary>
    private bool SayAgain()
    {
        // Whoever has them before his eyes needs something shorter.
        if (_isRepeating && Guide.IsSpeaking)
            EndSpeech();
        // The words ask for a single click. Once that is done, they would mislead.
        if (_isSpeaking || Seconds - _heardAt < Memory || _isSpeechFollowed)
            return false;
        // What it asks for may have been done since.
        if (!Guide.HasSpoken && !HasResult && task.Reminder is { } reminder)
            Guide.SetSpeech(reminder, Replace);
        if (!Guide.RecallSpeech())
            return false;
        _isSpeaking = _isRepeating = true;
        Guide.SetGuide(1, GuideFade);
        Guide.TakePlace();
        return true;
    }

    /// <param name="click">In units of the interface.</param>
    private bool AnswerStray(GPoint click)
    {
        if (Covers(Shortcut?.Invoke(), click))
        {
            _takesShortcut = true;
            Poll();
            return true;
        }
        _other = _others?.Invoke().FirstOrDefault(other => Covers(other, click));
        if (_other is not null || GuideGeometry.IsOn(Guide.PointedAt, click))
        {
            _actionTriggered = true;
            Poll();
            return true;
        }
        return SayAgain();
    }

    /// <param name="click">In units of the interface; null for Escape.</param>
    private bool AnswerWayOut(GPoint? click)
    {
        var front = UI.FindFrontToClose(Guide);
        if (click is { } place && front?.CloseButtons.Append(MainHUDControl.Current?.BtnCancel).Any(button => Covers(button, place)) != true)
            return false;
        if (UseGuideHUD)
        {
            if (!_canGoBack || front is null)
                return false;
            _goesBack = true;
        }
        else
        {
            IsAbandoned = true;
            Finish();
            // Escape has taken away what lay on top.
            if (click is null)
                return true;
        }
        front?.OnKey(GKeyCode.Escape, down: false);
        Poll();
        return true;
    }

    private static bool Covers(object? thing, GPoint place) => thing switch
    {
        null => false,
        Button button when Usable(button) is null => false,
        IBaseControl => GuideGeometry.BoundsOf(new GuideTarget(thing)).Contains(place.X, place.Y),
        _ => GuideGeometry.IsOn(thing, place),
    };
}
