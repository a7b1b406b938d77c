namespace Ostrel.Game.Windows;

/// <summary>
/// A window about one thing, which its opener hands it just after it has started. A window without data derives from
/// <see cref="BaseViewController"/>.
/// </summary>
public abstract class Window<TData> : BaseViewController
{
    /// <summary>There is none before <see cref="Begin"/>.</summary>
    public new TData Data { get; private set; } = default!;

    public bool HasData { get; private set; }

    public sealed override void SetData(object? data)
    {
        // A trait may have closed the window before its opener got here.
        if (!CanListen)
            return;
        if ((data ?? DefaultData) is not TData typed)
        {
            Logger.Of(GetType()).Error("{0} shows a {1}, not {2}.", GetType().Name, typeof(TData).Name, data ?? "nothing");
            return;
        }
        (Data, HasData) = (typed, true);
        base.SetData(typed);
        if (CanListen)
            Begin(typed);
        Redraw();
    }

    /// <summary>What the window shows when its opener gives it null; without one that is an error.</summary>
    protected virtual object? DefaultData => null;

    /// <summary>Once for each data: what listens to it, and what never changes.</summary>
    protected virtual void Begin(TData data)
    {
    }

    /// <summary>Everything that can change while the window is open: after <see cref="Begin"/> and at every <see cref="Redraw()"/>.</summary>
    protected virtual void Draw(TData data)
    {
    }

    /// <summary>Does nothing before the data has come and after the window has closed.</summary>
    protected void Redraw()
    {
        if (HasData && CanListen)
            Draw(Data);
    }

    /// <summary>The same as the listener of any event: <c>MapListener(model, SomeEvent.Updated, Redraw)</c>.</summary>
    protected void Redraw(object? cause) => Redraw();
}
