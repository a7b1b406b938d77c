/*
 * Turns the mouse events of one engine element into the dispatch calls of the base zone. Connect
 * adds the listeners for one signal kind, the handlers pass the input on, and Dispose takes the
 * whole set of listeners off again. Over, out, down, up and wheel input is dropped while Paused is
 * set. The field _element doubles as the sign that the zone is alive: once it is null, Connect and
 * Dispose leave the element alone.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>Pointer input from the element of a control.</summary>
public sealed class DevariHitZone : UIHitZone
{
    private GUIElement? _element;

    public DevariHitZone(UIControl target, UIFramework framework)
        : base(target, framework)
    {
        _element = (GUIElement)target.NativePart;
        // Every zone knows from the start whether the pointer is over it.
        Connect(SignalKind.Over);
    }

    public override void Dispose()
    {
        if (_element is not null)
        {
            _element.OnMouseOver.Remove(OnDevariOver);
            _element.OnMouseOut.Remove(OnDevariOut);
            _element.OnMouseDown.Remove(OnDevariDown);
            _element.OnMouseUp.Remove(OnDevariUp);
            _element.OnMouseClick.Remove(OnDevariClick);
            _element.OnMouseWheel.Remove(OnDevariWheel);
            _element = null;
        }
        base.Dispose();
    }

    protected override void Connect(SignalKind kind)
    {
        // Also null while the base constructor runs, because _element is assigned only after it.
        if (_element is null)
            return;
        // The Over connection made in the constructor already passes here, so the element takes
        // mouse input from the start.
        if (kind != SignalKind.Wheel)
            _element.MouseEnabled = true;
        switch (kind)
        {
            // The two kinds are wired as a pair, so asking for either brings both listeners.
            case SignalKind.Over:
            case SignalKind.Out:
                _element.OnMouseOver.Add(OnDevariOver);
                _element.OnMouseOut.Add(OnDevariOut);
                break;
            case SignalKind.Down:
                _element.OnMouseDown.Add(OnDevariDown);
                break;
            case SignalKind.Up:
                _element.OnMouseUp.Add(OnDevariUp);
                break;
            case SignalKind.Triggered:
                _element.OnMouseClick.Add(OnDevariClick);
                break;
            case SignalKind.Wheel:
                _element.OnMouseWheel.Add(OnDevariWheel);
                break;
        }
    }

    private void OnDevariOver(GMouseInput input)
    {
        // An over while the pointer already counts as inside is not dispatched again.
        if (!Paused && !MouseOver)
            DispatchOver();
    }

    private void OnDevariOut(GMouseInput input)
    {
        if (!Paused)
            FakeOut();
    }

    private void OnDevariDown(GMouseInput input)
    {
        if (!Paused)
            DispatchDown();
    }

    private void OnDevariUp(GMouseInput input)
    {
        if (!Paused)
            DispatchUp();
    }

    private void OnDevariClick(GMouseInput input) => Click();

    private void OnDevariWheel(GMouseInput input)
    {
        if (!Paused)
            DispatchWheel(input.Delta);
    }
}
