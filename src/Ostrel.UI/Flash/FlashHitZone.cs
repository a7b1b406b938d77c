/*
 * Passes pointer calls from outside on to the dispatch methods of the base class, and drops all
 * but clicks while paused.
 */
namespace Ostrel.UI;

/// <summary>The pointer input of a control in a display list. Whoever shows the list calls the handlers.</summary>
public sealed class FlashHitZone(UIControl target, UIFramework framework) : UIHitZone(target, framework)
{
    /// <summary>
    /// The cast makes a container a precondition: a target with another native part throws here.
    /// </summary>
    private readonly DisplayContainer _sprite = (DisplayContainer)target.NativePart;

    public void OnFlashMouseOver()
    {
        // Repeated calls while the pointer is already over are dropped.
        if (!Paused && !MouseOver)
            DispatchOver();
    }

    public void OnFlashMouseOut()
    {
        if (!Paused)
            FakeOut();
    }

    public void OnFlashMouseDown()
    {
        if (!Paused)
            DispatchDown();
    }

    public void OnFlashMouseUp()
    {
        if (!Paused)
            DispatchUp();
    }

    public void OnFlashMouseClick() => Click();

    public void OnFlashMouseWheel(int delta)
    {
        if (!Paused)
            DispatchWheel(delta);
    }

    /// <summary>
    /// Only ever switches the mouse on; connecting the wheel alone leaves it as it was.
    /// </summary>
    protected override void Connect(SignalKind kind) => _sprite.MouseEnabled |= kind != SignalKind.Wheel;
}
