using Devari2D;

namespace Ostrel.UI;

/// <summary>
/// The pointer input of one control: its signals, made when first asked for, and whether the pointer is over it or
/// presses it. The back-end feeds it; code can press and click on the player's behalf.
/// </summary>
public abstract class UIHitZone(UIControl target, UIFramework framework) : IHaveUIProperties, IDisposable
{
    public static readonly UIClass Class = new(
        "UIHitZone",
        null,
        UIProperty.Bool<UIHitZone>("mouseDown", z => z.MouseDown, (z, v) => z.MouseDown = v),
        UIProperty.Bool<UIHitZone>("mouseOver", z => z.MouseOver, (z, v) => z.MouseOver = v),
        UIProperty.Bool<UIHitZone>("paused", z => z.Paused, (z, v) => z.Paused = v));

    private UISignal0? _onMouseOver;
    private UISignal0? _onMouseOut;
    private UISignal0? _onMouseDown;
    private UISignal0? _onMouseUp;
    private UISignal0? _onTriggered;
    private UISignal0? _onRefused;
    private UISignal1<int>? _onMouseWheel;
    private bool _paused;

    protected enum SignalKind
    {
        Over,
        Out,
        Down,
        Up,
        Triggered,
        Wheel,
    }

    public UIClass UIClass => Class;

    public UIControl Target { get; } = target;

    public bool MouseOver { get; set; }

    public bool MouseDown { get; set; }

    /// <summary>Each click is a step of its own, however quickly they follow, as on an arrow. On all else a double click is one.</summary>
    public bool TakesQuickClicks { get; set; }

    /// <summary>A paused zone ignores the pointer. Pausing ends a hover and a press.</summary>
    public bool Paused
    {
        get => _paused;
        set
        {
            if (_paused == value)
                return;
            _paused = value;
            EndOver();
            if (!MouseDown)
                return;
            MouseDown = false;
            _onMouseUp?.Dispatch();
        }
    }

    public UISignal0 OnMouseOver => _onMouseOver ??= NewSignal(SignalKind.Over);

    public UISignal0 OnMouseOut
    {
        get
        {
            if (_onMouseOut is null)
            {
                _onMouseOut = NewSignal(SignalKind.Out);
                // A finger never leaves, it is lifted.
                if (Framework.UpEqualsOut)
                    Framework.OnMouseUp.Add(OnPointerReleased);
            }
            return _onMouseOut;
        }
    }

    public UISignal0 OnMouseDown => _onMouseDown ??= NewSignal(SignalKind.Down);

    public UISignal0 OnMouseUp => _onMouseUp ??= NewSignal(SignalKind.Up);

    /// <summary>A click: pressed and released on the control.</summary>
    public UISignal0 OnTriggered => _onTriggered ??= NewSignal(SignalKind.Triggered);

    /// <summary>A click while the zone is paused: the player wants something that is not to be had now.</summary>
    public UISignal0 OnRefused => _onRefused ??= NewSignal(SignalKind.Triggered);

    /// <summary>Carries the notches turned; positive is away from the player.</summary>
    public UISignal1<int> OnMouseWheel
    {
        get
        {
            if (_onMouseWheel is null)
            {
                Connect(SignalKind.Wheel);
                _onMouseWheel = new UISignal1<int>();
            }
            return _onMouseWheel;
        }
    }

    protected UIFramework Framework { get; } = framework;

    public void FakeDown()
    {
        if (Paused || MouseOver)
            return;
        MouseOver = true;
        _onMouseOver?.Dispatch();
        MouseDown = true;
        _onMouseDown?.Dispatch();
    }

    public void FakeUp()
    {
        if (Paused)
            return;
        MouseDown = false;
        _onMouseUp?.Dispatch();
        MouseOver = false;
        _onMouseOut?.Dispatch();
    }

    public void FakeTriggered()
    {
        if (!Paused)
            DispatchTriggered();
    }

    public void FakeOut() => EndOver();

    public virtual void Dispose()
    {
        Paused = true;
        Framework.OnMouseUp.Remove(OnPointerReleased);
        _onMouseOver?.RemoveAll();
        _onMouseOut?.RemoveAll();
        _onMouseDown?.RemoveAll();
        _onMouseUp?.RemoveAll();
        _onTriggered?.RemoveAll();
        _onRefused?.RemoveAll();
        _onMouseWheel?.RemoveAll();
        _onMouseOver = _onMouseOut = _onMouseDown = _onMouseUp = _onTriggered = _onRefused = null;
        _onMouseWheel = null;
    }

    /// <summary>Has the back-end report events of this kind from now on.</summary>
    protected abstract void Connect(SignalKind kind);

    protected void DispatchOver()
    {
        MouseOver = true;
        _onMouseOver?.Dispatch();
    }

    protected void DispatchDown()
    {
        MouseDown = true;
        _onMouseDown?.Dispatch();
    }

    protected void DispatchUp()
    {
        MouseDown = false;
        _onMouseUp?.Dispatch();
    }

    /// <summary>The pointer has clicked, whether the zone takes clicks or not.</summary>
    protected void Click()
    {
        if (!TakesQuickClicks && (Paused ? _onRefused : _onTriggered) is { HasListeners: true })
            Framework.Engine.ClickGuard.Spend();
        if (Paused)
            _onRefused?.Dispatch();
        else
            DispatchTriggered();
    }

    protected void DispatchTriggered()
    {
        if (_onTriggered is { } triggered && Framework.AnswerClick is { } answer)
            answer(triggered.Dispatch);
        else
            _onTriggered?.Dispatch();
    }

    protected void DispatchWheel(int delta) => _onMouseWheel?.Dispatch(delta);

    private void EndOver()
    {
        if (!MouseOver)
            return;
        MouseOver = false;
        _onMouseOut?.Dispatch();
    }

    private UISignal0 NewSignal(SignalKind kind)
    {
        Connect(kind);
        return new UISignal0();
    }

    private void OnPointerReleased(double x, double y, bool down) => FakeOut();
}
