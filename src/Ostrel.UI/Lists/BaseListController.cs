using Devari2D;

namespace Ostrel.UI;

/// <summary>
/// Drives one row of a list. Rows are recycled: the same controller gets one item after another, and null while it shows
/// none.
/// </summary>
public abstract class BaseListController : UIController
{
    /// <summary>The position of the item shown, -1 for none. It is set before the item.</summary>
    public int Index { get; private set; } = -1;

    /// <summary>The way to the window: it listens to the signal that it gave its list.</summary>
    protected UISignal1<object?>? ControlSignal { get; private set; }

    /// <summary>Whatever the window gave its list for all rows.</summary>
    protected object? Context { get; private set; }

    public virtual void SetContext(object? context) => Context = context;

    public virtual void SetIndex(int index) => Index = index;

    public void SetSignal(UISignal1<object?>? signal) => ControlSignal = signal;

    public void SetViewVisible(bool visible)
    {
        if (View?.Root is { } root)
            root.Visible = visible;
        Run(visible);
    }
}
