/*
 * Plays one tween sequence at a time for a control and decides what follows when it ends.
 * SetTarget subscribes to the hit zone for the animations present at that moment, so they have to
 * be assigned before it. The pointer handlers call Play or set _upWaits or _outWaits;
 * OnSequenceCompleted takes up what waited and resets the animation values if nothing should last.
 * GetDownFinished and its two siblings hand out signals that are dispatched from here in place of
 * the caller's own.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>
/// Short animations of a control in answer to the pointer, and one when it appears. They play on top of the layout. For
/// a button it also holds back the press and release until their animations have ended.
/// </summary>
public sealed class TweenData(UIFramework framework) : IHaveUIProperties, IDisposable
{
    public static readonly UIClass Class = new(
        "TweenData",
        null,
        UIProperty.Of<TweenData, GTweenPrototype>("animationStart", "Xml", t => t.AnimationStart, (t, v) => t.AnimationStart = v),
        UIProperty.Of<TweenData, GTweenPrototype>("animationDown", "Xml", t => t.AnimationDown, (t, v) => t.AnimationDown = v),
        UIProperty.Of<TweenData, GTweenPrototype>("animationUp", "Xml", t => t.AnimationUp, (t, v) => t.AnimationUp = v),
        UIProperty.Of<TweenData, GTweenPrototype>("animationOver", "Xml", t => t.AnimationOver, (t, v) => t.AnimationOver = v),
        UIProperty.Of<TweenData, GTweenPrototype>("animationOut", "Xml", t => t.AnimationOut, (t, v) => t.AnimationOut = v),
        UIProperty.Int<TweenData>("animateParent", t => t.AnimateParent, (t, v) => t.AnimateParent = v));

    private UIControl? _control;
    private UISignal0? _downFinished;
    private UISignal0? _upFinished;
    private UISignal0? _triggeredFinished;
    private GTweenSequence? _sequence;
    /// <summary>
    /// The animation now running, null at rest; the handlers tell the phase by comparing it with
    /// the properties.
    /// </summary>
    private GTweenPrototype? _playing;
    /// <summary>
    /// The release came while the press animation was running; AnimationUp starts when that ends.
    /// </summary>
    private bool _upWaits;
    private bool _outWaits;

    public UIClass UIClass => Class;

    public GTweenPrototype? AnimationStart { get; set; }

    public GTweenPrototype? AnimationDown { get; set; }

    public GTweenPrototype? AnimationUp { get; set; }

    public GTweenPrototype? AnimationOver { get; set; }

    public GTweenPrototype? AnimationOut { get; set; }

    /// <summary>0 animates the control, 1 and 2 its parent, 3 the one above, and so on.</summary>
    public int AnimateParent { get; set; }

    public bool Enabled => framework.TweenDataEnabled;

    /// <summary>
    /// Without the null test, rest would count as playing whenever AnimationDown is not set, since
    /// null equals null.
    /// </summary>
    private bool IsDownPlaying => _playing is not null && _playing == AnimationDown;

    private bool IsUpPlaying => _playing is not null && _playing == AnimationUp;

    public void SetTarget(UIControl control)
    {
        _control = control;
        Bind(control.Interaction);
        Play(AnimationStart);
    }

    /// <summary>
    /// With no press animation the caller's own signal comes back; otherwise it gets one dispatched
    /// when that animation completes.
    /// </summary>
    public UISignal0 GetDownFinished(UISignal0 original) =>
        AnimationDown is null ? original : _downFinished ??= new UISignal0();

    public UISignal0 GetUpFinished(UISignal0 original) =>
        AnimationUp is null ? original : _upFinished ??= new UISignal0();

    /// <summary>
    /// This signal is dispatched by OnTriggered itself, without waiting for an animation to end.
    /// </summary>
    public UISignal0 GetTriggeredFinished(UISignal0 original) =>
        AnimationUp is null && AnimationDown is null ? original : _triggeredFinished ??= new UISignal0();

    public TweenData Clone() => new(framework)
    {
        AnimationStart = AnimationStart,
        AnimationDown = AnimationDown,
        AnimationUp = AnimationUp,
        AnimationOver = AnimationOver,
        AnimationOut = AnimationOut,
    };

    public void Dispose()
    {
        if (_control is { HasInteraction: true })
            Unbind(_control.Interaction);
        _sequence?.Abort();
        _sequence = null;
        _playing = null;
        _control = null;
        _downFinished?.RemoveAll();
        _upFinished?.RemoveAll();
        _triggeredFinished?.RemoveAll();
        _downFinished = _upFinished = _triggeredFinished = null;
    }

    private void Bind(UIHitZone zone)
    {
        if (AnimationDown is not null)
            zone.OnMouseDown.Add(OnDown);
        if (AnimationUp is not null)
            zone.OnMouseUp.Add(OnUp);
        if (AnimationUp is not null || AnimationDown is not null)
            zone.OnTriggered.Add(OnTriggered);
        if (AnimationOver is not null)
            zone.OnMouseOver.Add(OnOver);
        if (AnimationOut is not null)
            zone.OnMouseOut.Add(OnOut);
    }

    private void Unbind(UIHitZone zone)
    {
        // The handlers are removed whatever was bound, since the animation properties may have
        // changed since Bind.
        zone.OnMouseDown.Remove(OnDown);
        zone.OnMouseUp.Remove(OnUp);
        zone.OnTriggered.Remove(OnTriggered);
        zone.OnMouseOver.Remove(OnOver);
        zone.OnMouseOut.Remove(OnOut);
    }

    private void OnDown()
    {
        if (!IsDownPlaying)
            Play(AnimationDown);
    }

    private void OnUp()
    {
        // A quick click lets the press animation finish before the release animation starts.
        if (IsDownPlaying)
            _upWaits = true;
        else
            Play(AnimationUp);
    }

    private void OnTriggered()
    {
        if (!IsUpPlaying)
        {
            // A trigger with neither animation running plays the pair: the press starts here and
            // _upWaits makes the release follow. If only AnimationUp exists, Play does nothing and
            // _upWaits becomes false.
            if (!IsDownPlaying)
                Play(AnimationDown);
            _upWaits = AnimationUp is not null && IsDownPlaying;
        }
        _triggeredFinished?.Dispatch();
    }

    private void OnOver()
    {
        _outWaits = false;
        Play(AnimationOver);
    }

    private void OnOut()
    {
        if (_playing is null)
            Play(AnimationOut);
        else
            _outWaits = true;
    }

    /// <summary>Only a press or a release interrupts what is playing.</summary>
    private void Play(GTweenPrototype? animation)
    {
        if (animation is null || _control is null)
            return;
        // The start, over and out animations are dropped here while another plays; only OnOut
        // remembers its request, in _outWaits.
        if (_playing is not null && animation != AnimationDown && animation != AnimationUp)
            return;
        _sequence?.Abort();
        _playing = animation;
        var target = FindTarget(_control).AnimationData;
        _sequence = animation.CreateSequence(target, target.UIClass.Find);
        _sequence.GetLastStep().OnComplete(OnSequenceCompleted);
        _sequence.Run();
    }

    private UIControl FindTarget(UIControl control)
    {
        var target = control;
        // AnimateParent 1 and 2 both climb one level, 3 climbs two, and 0 or less stays at the
        // control. The climb ends early where the parent is no UIControl.
        for (var levels = AnimateParent < 1 ? 0 : Math.Max(1, AnimateParent - 1); levels > 0; levels--)
        {
            if (target.Parent is not UIControl parent)
                break;
            target = parent;
        }
        return target;
    }

    private void OnSequenceCompleted()
    {
        var ended = _playing;
        // Cleared before the dispatches and Play calls below, which would otherwise take the ended
        // animation for one still running.
        _playing = null;
        _sequence = null;
        if (ended == AnimationDown)
        {
            _downFinished?.Dispatch();
            if (_upWaits)
                Play(AnimationUp);
        }
        else if (ended == AnimationUp)
        {
            _upFinished?.Dispatch();
        }
        _upWaits = false;
        if (_outWaits)
        {
            _outWaits = false;
            Play(AnimationOut);
        }
        else if (ended == AnimationUp && _control?.Interaction.MouseOver == true)
        {
            // The pointer never left.
            Play(AnimationOver);
        }
        // At rest nothing of an interrupted animation stays. The look of a press or a hover lasts until its counterpart.
        var lasts = (ended == AnimationDown && AnimationUp is not null) || (ended == AnimationOver && AnimationOut is not null);
        // Nothing is reset if a follow-up has just started, or if a listener disposed this object
        // and so cleared _control. With AnimationDown alone the look goes back as soon as it ends;
        // with AnimationUp too it stays for the release to play from.
        if (_playing is null && _control is not null && !lasts)
            FindTarget(_control).AnimationData.Reset();
    }
}
