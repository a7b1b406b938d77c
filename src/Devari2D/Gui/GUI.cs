namespace Devari2D;

/// <summary>Shows a tree of elements and brings the pointer to them.</summary>
public sealed class GUI : GComponent
{
    /// <summary>Seconds after a click that came too early, in which its second half may follow.</summary>
    private const double DoubleClick = 0.3;

    private readonly List<GUIElement> _hovered = [];
    private readonly List<GUIElement> _chain = [];

    /// <summary>One for all interfaces: a click in one may bring another to its spot.</summary>
    private readonly ClickGuard _guard = Engine.Instance.ClickGuard;

    private GUIElement? _pressed;
    private GMouseInput _press;

    /// <summary>Where the pressed element was taken, from its corner in units.</summary>
    private double _gripX;
    private double _gripY;
    private double _surpriseEnd;
    private bool _isClicking;
    private View _view = View.Pixels;

    public GUIElement Root { get; } = new();

    /// <summary>Pixels that a hand may slip during a click.</summary>
    public double ClickTolerance { get => _guard.Tolerance; set => _guard.Tolerance = value; }

    /// <summary>The click that is being answered has done something for good. A second one right after it does nothing.</summary>
    public void SpendClick()
    {
        if (_isClicking)
            _guard.Spend();
    }

    /// <summary>A window has closed. If the click that is being answered does something too, its second half does not reach what lay behind.</summary>
    public void CloseWindow()
    {
        if (_isClicking)
            _guard.CloseWindow();
    }

    /// <summary>
    /// Something has come up that the player has not asked for, and covers what he was about to click. For a moment no click counts.
    /// </summary>
    /// <param name="reaction">Seconds until he can have taken it in, and kept his hand still.</param>
    public void Surprise(double reaction) => _surpriseEnd = Engine.Instance.SeenTime + reaction;

    /// <summary>The moment is not over.</summary>
    public bool IsSurprised => Engine.Instance.SeenTime < _surpriseEnd;

    /// <summary>The press has become a drag of the scene behind. What was pressed moves with it, and the release must not count as a click there.</summary>
    public void DropPress()
    {
        for (var element = _pressed; element is not null; element = element.Parent)
        {
            if (element.MouseEnabled)
                element.DispatchUp(_press);
        }
        _pressed = null;
    }

    /// <summary>
    /// Asked by the scene behind, before the interface gets the press: false for the second half of a double click whose first hit
    /// something else.
    /// </summary>
    public bool TakesBehind(object? target, double x, double y) => !IsTooEarly() && _guard.Takes(target, x, y);

    public override void Render(GCameraController camera)
    {
        var context = Engine.Instance.Context;
        _view = context.View;
        Root.Render(context, 0, 0, 1);
    }

    /// <summary>The element that takes the pointer at that pixel of the stage.</summary>
    internal GUIElement? ElementAt(double x, double y) =>
        Root.FindTarget((x - _view.OffsetX) / _view.ScaleX, (y - _view.OffsetY) / _view.ScaleY, out _);

    /// <summary>
    /// The topmost enabled element under the pointer takes the event, and its enabled ancestors get it after it: a scroller needs
    /// the press that a button inside it takes.
    /// </summary>
    public override bool CaptureMouseInput(in GMouseInput input, bool captured)
    {
        // No finger rests on the screen between two touches.
        captured |= input is { Type: MouseInputType.MouseStill, FromTouch: true, ButtonDown: false };
        var target = captured ? null
            : input.Type == MouseInputType.MouseUp && _guard.IsAtPress(input.X, input.Y) ? ElementAtPress()
            : ElementAt(input.X, input.Y);
        _chain.Clear();
        for (var element = target; element is not null; element = element.Parent)
        {
            if (element.MouseEnabled)
                _chain.Add(element);
        }
        UpdateHover(input);
        switch (input.Type)
        {
            case MouseInputType.MouseDown:
                Press(target, input);
                break;
            case MouseInputType.MouseUp:
                Release(target, input);
                break;
            case MouseInputType.MouseWheel:
                foreach (var element in _chain)
                    element.DispatchWheel(input);
                break;
        }
        return target is not null;
    }

    protected override void OnDispose() => Root.Dispose();

    /// <summary>A sign moves with its scene, which may be gliding: the hand has followed neither.</summary>
    private GUIElement? ElementAtPress() =>
        _pressed is { IsDisposed: false } pressed && Root.FindTarget(pressed.WorldLeft + _gripX, pressed.WorldTop + _gripY, out _) == pressed
            ? pressed
            : ElementAt(_press.X, _press.Y);

    private bool IsTooEarly()
    {
        if (!IsSurprised)
            return false;
        _surpriseEnd = Math.Max(_surpriseEnd, Engine.Instance.SeenTime + DoubleClick);
        return true;
    }

    private void Press(GUIElement? target, in GMouseInput input)
    {
        // A press beside all elements is known already if the scene has asked.
        var isTaken = !IsTooEarly() && ((target is null && _guard.IsPressed) || _guard.Takes(target, input.X, input.Y));
        (_pressed, _press) = (isTaken ? target : null, input);
        if (target is not null)
            (_gripX, _gripY) = ((input.X - _view.OffsetX) / _view.ScaleX - target.WorldLeft, (input.Y - _view.OffsetY) / _view.ScaleY - target.WorldTop);
        if (!isTaken)
            return;
        foreach (var element in _chain)
            element.DispatchDown(input);
    }

    private void Release(GUIElement? target, in GMouseInput input)
    {
        var clicked = target is not null && target == _pressed;
        _pressed = null;
        _guard.Release(input.X, input.Y);
        foreach (var element in _chain)
            element.DispatchUp(input);
        if (!clicked)
            return;
        _isClicking = true;
        try
        {
            foreach (var element in _chain)
            {
                if (!element.IsDisposed)
                    element.DispatchClick(input);
            }
        }
        finally
        {
            _isClicking = false;
        }
    }

    // Every over gets exactly one out, also when the element was hidden or removed meanwhile.
    private void UpdateHover(in GMouseInput input)
    {
        for (var i = _hovered.Count - 1; i >= 0; i--)
        {
            var element = _hovered[i];
            if (_chain.Contains(element))
                continue;
            _hovered.RemoveAt(i);
            element.DispatchOut(input);
        }
        foreach (var element in _chain)
        {
            if (_hovered.Contains(element))
                continue;
            _hovered.Add(element);
            element.DispatchOver(input);
        }
    }
}
