namespace Ostrel.Game.Windows;

/// <summary>
/// One row of a list. It shows one item after another, so <see cref="Draw"/> sets every control, state and colour for each.
/// What it maps, starts or owns for an item ends when it gets the next one or leaves the view.
/// </summary>
public abstract class Row<TItem> : BaseListController
{
    private readonly Belongings _belongings = new();

    public new IView View => base.View!;

    /// <summary>Always there from <see cref="Begin"/> on, so also in what that maps.</summary>
    public TItem Item { get; private set; } = default!;

    public bool HasItem { get; private set; }

    public sealed override void SetData(object? data)
    {
        var started = IsStarted;
        Run(false);
        base.SetData(data);
        (Item, HasItem) = data is TItem item ? (item, true) : (default!, false);
        if (data is not null && !HasItem)
            Logger.Of(GetType()).Error("{0} shows a {1}, not {2}.", GetType().Name, typeof(TItem).Name, data);
        Run(started);
    }

    public sealed override void Start()
    {
        if (!HasItem)
        {
            DrawEmpty();
            return;
        }
        Begin(Item);
        Redraw();
    }

    public sealed override void Stop()
    {
        if (HasItem)
            End(Item);
        _belongings.Clear();
    }

    /// <summary>Drives a view outside any list, such as a nested one, until the result is disposed.</summary>
    public IDisposable Host(IView view, UISignal1<object?>? signal = null)
    {
        SetView(view);
        SetSignal(signal);
        SetCreated();
        Create();
        Run(true);
        return new Hosted(this);
    }

    protected static void PlayFx(string sound) => GameContext.SoundService?.PlayFx(sound);

    /// <summary>The item comes into view: map buttons and listeners here.</summary>
    protected virtual void Begin(TItem item)
    {
    }

    /// <summary>After <see cref="Begin"/> and at every <see cref="Redraw()"/>.</summary>
    protected abstract void Draw(TItem item);

    /// <summary>For lists that have null for a free place.</summary>
    protected virtual void DrawEmpty()
    {
    }

    /// <summary>The item leaves the view.</summary>
    protected virtual void End(TItem item)
    {
    }

    protected void Redraw()
    {
        if (HasItem && IsStarted)
            Draw(Item);
    }

    /// <summary>The same as the listener of any event: <c>MapListener(model, SomeEvent.Updated, Redraw)</c>.</summary>
    protected void Redraw(object? cause) => Redraw();

    /// <summary>Tells the window, which listens to the signal that it gave its list.</summary>
    protected void Tell(object? message) => ControlSignal?.Dispatch(message);

    protected void MapListener<TEvent>(IContextEventDispatcher model, EventType<TEvent> type, Action<TEvent> listener)
        where TEvent : ContextEvent => ControllerEvents.MapListener(this, model, type, listener);

    /// <inheritdoc cref="Belongings.AddTrigger"/>
    protected void MapTrigger(Action callback, double seconds, bool repeat = false) => _belongings.AddTrigger(callback, seconds, repeat);

    protected void UnmapTrigger(Action callback) => _belongings.RemoveTrigger(callback);

    /// <inheritdoc cref="Belongings.AddTicker"/>
    protected void MapTicker(Action<double> callback) => _belongings.AddTicker(callback);

    protected void UnmapTicker(Action<double> callback) => _belongings.RemoveTicker(callback);

    protected GTweenStep MapTween(GTweenStep tween)
    {
        _belongings.AddTween(tween);
        return tween;
    }

    protected T Own<T>(T thing)
        where T : IDisposable
    {
        _belongings.Own(thing);
        return thing;
    }

    /// <inheritdoc cref="Belongings.CountdownOf"/>
    protected Countdown CountdownOf(IHaveText label) => _belongings.CountdownOf(View, label);

    private sealed class Hosted(Row<TItem> row) : IDisposable
    {
        public void Dispose()
        {
            row.Run(false);
            row.Destroy();
            row.SetDisposed();
        }
    }
}
