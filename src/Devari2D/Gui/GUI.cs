namespace Devari2D;

/// <summary>Shows a tree of elements and brings the pointer to them.</summary>
public sealed class GUI : GComponent
{
    private readonly List<GUIElement> _hovered = [];
    private readonly List<GUIElement> _chain = [];

    private GUIElement? _pressed;
    private GMouseInput _press;

    /// <summary>Where the pressed element was taken, from its corner in units.</summary>
    private double _gripX;
    private double _gripY;
    private View _view = View.Pixels;

    public GUIElement Root { get; } = new();

    private static ClickGuard Guard => Engine.Instance.ClickGuard;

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

    public override void Render(GCameraController camera)
    {
        var context = Engine.Instance.Context;
        _view = context.View;
        Root.Render(context, 0, 0, 1);
    }

    /// <summary>The element that takes the pointer at that pixel of the stage.</summary>
    public GUIElement? ElementAt(double x, double y) =>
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
            : input.Type == MouseInputType.MouseUp && Guard.IsAtPress(input.X, input.Y) ? ElementAtPress()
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

    private void Press(GUIElement? target, in GMouseInput input)
    {
        (_pressed, _press) = (target, input);
        if (target is not null)
            (_gripX, _gripY) = ((input.X - _view.OffsetX) / _view.ScaleX - target.WorldLeft, (input.Y - _view.OffsetY) / _view.ScaleY - target.WorldTop);
        foreach (var element in _chain)
            element.DispatchDown(input);
    }

    private void Release(GUIElement? target, in GMouseInput input)
    {
        var clicked = Guard.IsPressLost ? null : _pressed;
        _pressed = null;
        foreach (var element in _chain)
            element.DispatchUp(input);
        if (target is not null && target == clicked)
        {
            foreach (var element in _chain)
            {
                if (!element.IsDisposed)
                    element.DispatchClick(input);
            }
        }
        // The click has brought something else to its place, such as what an arrow hid that has done its work.
        if (Guard.IsAtPress(input.X, input.Y) && ElementAt(input.X, input.Y) != clicked)
            Guard.Spend();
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
