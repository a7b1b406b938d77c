/*
 * Drains the window's event queue once a frame, after FrameLoop has run the posted work and before
 * it updates the engine. ReadFrame ages the fingers, then passes each event to Route, which sends
 * the mouse to the scene, fingers to the context's touch list, and keys to the text being typed
 * into or else to the context. Some state outlives an event: the last mouse event, a press held
 * back, the rest of the wheel and the key that went to a text. An error in one event is reported
 * and the next event still gets its turn.
 */
using System.Runtime.InteropServices;

namespace Devari2D;

/// <summary>Turns the events of the window into those of the engine: first the context's callbacks, then the scene from its top.</summary>
internal sealed class InputRouter(Engine engine)
{
    private readonly Action<Exception> _report = engine.ReportError;
    private readonly ClickGuard _clicks = engine.ClickGuard;
    private readonly List<long> _endingFingers = [];
    private GMouseInput _lastMouse;
    private bool _pointerSeen;
    private double _wheelRest;
    /// <summary>
    /// The last key that went to a text, or 0; its release is swallowed even when the typing has
    /// ended meanwhile.
    /// </summary>
    private int _keyOfText;

    /// <summary>A press that came too soon for a click.</summary>
    private InputEvent? _early;

    /// <summary>Delivers what the window reports; false when the player closed it.</summary>
    public bool ReadFrame()
    {
        var context = engine.Context;
        context.BackKeyReleased = false;
        AgeTouches(context.Touches);
        var open = true;
        var moved = false;
        while (context.Window.Poll(out var input))
        {
            // Quit does not end the loop: events queued behind it are still delivered.
            open &= input.Kind != InputKind.Quit;
            moved |= input.Kind is InputKind.PointerDown or InputKind.PointerMove or InputKind.PointerUp;
            try
            {
                _clicks.IsAnswering = input.Kind is InputKind.PointerDown or InputKind.PointerUp or InputKind.Key or InputKind.Text;
                Route(context, input);
            }
            catch (Exception error)
            {
                engine.ReportError(error);
            }
            finally
            {
                _clicks.IsAnswering = false;
            }
        }
        if (!moved && _pointerSeen)
            SendStill();
        // The back key is answered in the frame that follows.
        _clicks.IsAnswering = context.BackKeyReleased;
        return open;
    }

    // What appears or leaves under a resting pointer gets its over and out.
    private void SendStill()
    {
        try
        {
            Send(_lastMouse with { Type = MouseInputType.MouseStill, Delta = 0 });
        }
        catch (Exception error)
        {
            engine.ReportError(error);
        }
    }

    private void Route(GContext context, in InputEvent input)
    {
        switch (input.Kind)
        {
            case InputKind.PointerDown or InputKind.PointerMove or InputKind.PointerUp when input.Pointer != 0:
                UpdateTouch(context, input);
                break;
            case InputKind.PointerDown:
                _clicks.Press(input.X, input.Y);
                // A press that does not count is kept back. If the release follows, neither is
                // sent; if the pointer first leaves the place, the press is sent after all, so
                // that a drag starts where it began.
                if (_clicks.Counts(input.X, input.Y))
                    Mouse(MouseInputType.MouseDown, input, true);
                else
                    _early = input;
                break;
            case InputKind.PointerMove:
                if (_early is { } press && !_clicks.IsAtPress(input.X, input.Y))
                {
                    // Cleared before sending, so that a handler that throws does not get the same
                    // press again with the next move.
                    _early = null;
                    Mouse(MouseInputType.MouseDown, press, true);
                }
                Mouse(MouseInputType.MouseMove, input, _lastMouse.ButtonDown);
                break;
            case InputKind.PointerUp:
                if (_early is null)
                    Mouse(MouseInputType.MouseUp, input, false);
                _early = null;
                break;
            case InputKind.PressLost:
                _clicks.LosePress();
                // The release goes to the last known position, as this event's own is not used. A
                // press still held back was never sent and needs no release.
                if (_early is null)
                    Send(_lastMouse = _lastMouse with { Type = MouseInputType.MouseUp, ButtonDown = false });
                _early = null;
                break;
            case InputKind.Wheel:
                Wheel(input);
                break;
            case InputKind.Key:
                Key(context, new GKeyInput(input.Key, input.Down, input.Modifiers));
                break;
            case InputKind.Text when input.Text is { Length: > 0 } text:
                GFocusManager.Holder?.OnText(text);
                break;
            case InputKind.Resize:
                // Takes the size from the window, not the event. Fingers later in the queue are
                // already turned with the new height.
                context.Resize(context.Window.StageSize);
                break;
            case InputKind.Focus:
                context.OnFocus.Dispatch(input.Down, _report);
                break;
        }
    }

    private void Mouse(MouseInputType type, in InputEvent input, bool buttonDown)
    {
        _pointerSeen = true;
        // Stored before it is sent, so the button state is right even when a handler throws.
        _lastMouse = new GMouseInput(type, input.X, input.Y, buttonDown, 0, input.FromTouch);
        Send(_lastMouse);
    }

    // The Escape that ends an edit is not the back key, neither pressed nor released. On an empty line there is no edit to end.
    private void Key(GContext context, GKeyInput key)
    {
        if (key.Down && GFocusManager.Holder is { } typedInto)
        {
            // For Escape on an empty text 0 is stored, so its release passes the check below and
            // counts as the back key.
            _keyOfText = key.KeyCode == GKeyCode.Escape && typedInto.IsEmpty ? 0 : key.KeyCode;
            typedInto.OnKeyDown(key);
            return;
        }
        if (key.KeyCode == _keyOfText)
        {
            _keyOfText = 0;
            if (!key.Down)
                return;
        }
        if (key is { KeyCode: GKeyCode.Escape, Down: false })
            context.BackKeyReleased = true;
        context.OnKey.Dispatch(key, _report);
    }

    // Fine wheels report parts of a notch.
    private void Wheel(in InputEvent input)
    {
        // Three deltas of 0.4 make 1.2: one notch is sent and 0.2 stays. The cast cuts towards
        // zero, so -1.5 sends -1 and keeps -0.5.
        _wheelRest += input.Delta;
        var notches = (int)_wheelRest;
        if (notches == 0)
            return;
        _wheelRest -= notches;
        Send(new GMouseInput(MouseInputType.MouseWheel, input.X, input.Y, _lastMouse.ButtonDown, notches));
    }

    private void Send(in GMouseInput input)
    {
        engine.Context.OnMouse.Dispatch(input, _report);
        engine.Root.CaptureMouseInput(input, captured: false);
    }

    /// <summary>
    /// Must run before the frame's events, which then overwrite Stationary. The span writes into
    /// the list itself, so nothing may be added or removed during the loop.
    /// </summary>
    private void AgeTouches(List<GTouch> touches)
    {
        touches.RemoveAll(static touch => touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled);
        foreach (ref var touch in CollectionsMarshal.AsSpan(touches))
            touch = touch with { Phase = _endingFingers.Remove(touch.Id) ? TouchPhase.Ended : TouchPhase.Stationary };
    }

    private void UpdateTouch(GContext context, in InputEvent input)
    {
        var id = input.Pointer;
        var touches = context.Touches;
        // On a stage 1080 high, 100 from the top becomes 980 from the bottom.
        var y = context.NativeStage.Height - input.Y;
        var index = touches.FindIndex(touch => touch.Id == id);
        if (input.Kind == InputKind.PointerDown)
        {
            if (index < 0)
                touches.Add(new GTouch(id, TouchPhase.Began, input.X, y));
            return;
        }
        if (index < 0)
            return;
        var began = touches[index].Phase == TouchPhase.Began;
        // A tap shorter than a frame still begins in one frame and ends in the next.
        if (began && input.Kind == InputKind.PointerUp)
            _endingFingers.Add(id);
        // Began outlasts later events of its frame, which only bring the position up to date;
        // otherwise the game would miss the start.
        var phase = began ? TouchPhase.Began : input.Kind == InputKind.PointerUp ? TouchPhase.Ended : TouchPhase.Moved;
        touches[index] = new GTouch(id, phase, input.X, y);
    }
}
