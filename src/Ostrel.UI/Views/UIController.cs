using Devari2D;

namespace Ostrel.UI;

/// <summary>
/// Drives one view with one object of data: created, started and stopped any number of times, destroyed. What it listens
/// to ends by itself: what it mapped while started when it stops, the rest when it is disposed. Traits follow it.
/// </summary>
public abstract class UIController
{
    private readonly SubscriptionScope _whileStarted = new();
    private readonly SubscriptionScope _whileCreated = new();
    private readonly List<UIController> _traits = [];

    public bool IsCreated { get; private set; }

    public bool IsStarted { get; private set; }

    /// <summary>True before the creation too.</summary>
    public bool IsDisposed => !IsCreated;

    public IView? View { get; private set; }

    public object? Data { get; private set; }

    public UIRectangle? ViewBounds =>
        View?.Root is { } root ? new UIRectangle(root.X, root.Y, root.Width, root.Height) : null;

    private SubscriptionScope? Scope => IsStarted ? _whileStarted : IsCreated ? _whileCreated : null;

    public virtual void Create()
    {
    }

    public virtual void Start()
    {
    }

    /// <summary>May be called twice in a row.</summary>
    public virtual void Stop()
    {
    }

    public virtual void Destroy()
    {
    }

    /// <summary>The fields marked for controls get those of the view.</summary>
    public virtual void SetView(IView? view)
    {
        View = view;
        if (view?.ComponentsMap is { } components)
            ComponentBinder.Bind(this, components);
        foreach (var trait in _traits)
            trait.SetView(view);
    }

    public virtual void SetData(object? data)
    {
        Data = data;
        foreach (var trait in _traits)
            trait.SetData(data);
    }

    public void SetCreated()
    {
        if (IsCreated)
            return;
        IsCreated = true;
        foreach (var trait in _traits)
            trait.SetCreated();
    }

    public void SetStarted(bool value)
    {
        if (IsStarted == value)
            return;
        IsStarted = value;
        if (!value)
            _whileStarted.Clear();
        foreach (var trait in _traits)
            trait.SetStarted(value);
    }

    /// <summary>Starts or stops with the hook that belongs to it, which still listens as a started controller.</summary>
    public void Run(bool started)
    {
        if (IsStarted == started)
            return;
        if (started)
        {
            SetStarted(true);
            Start();
        }
        else
        {
            Stop();
            SetStarted(false);
        }
    }

    public void SetDisposed()
    {
        if (!IsCreated)
            return;
        IsCreated = false;
        _whileCreated.Clear();
        foreach (var trait in _traits)
            trait.SetDisposed();
    }

    /// <summary>The trait catches up with this controller at once.</summary>
    public T AddTrait<T>(T trait)
        where T : UIController
    {
        if (View is not null)
            trait.SetView(View);
        if (IsCreated)
        {
            trait.SetCreated();
            trait.Create();
        }
        if (Data is not null)
            trait.SetData(Data);
        trait.Run(IsStarted);
        _traits.Add(trait);
        return trait;
    }

    public void RemoveTrait(UIController trait)
    {
        if (!_traits.Remove(trait))
            return;
        trait.Stop();
        trait.SetStarted(false);
        trait.Destroy();
        trait.SetDisposed();
    }

    /// <summary>Listens until the controller stops, or is disposed when it was not started. Before its creation nothing is mapped.</summary>
    public void MapSignal<T>(UIBaseSignal<T> signal, T listener)
        where T : Delegate => Scope?.Add(signal, null, listener, () => signal.Add(listener), () => signal.Remove(listener));

    public void UnmapSignal<T>(UIBaseSignal<T> signal, T listener)
        where T : Delegate
    {
        _whileStarted.Remove(signal, null, listener);
        _whileCreated.Remove(signal, null, listener);
        signal.Remove(listener);
    }

    /// <summary>Listens until the controller is disposed, whether it is started now or not.</summary>
    public void MapViewSignal<T>(UIBaseSignal<T> signal, T listener)
        where T : Delegate => _whileCreated.Add(signal, null, listener, () => signal.Add(listener), () => signal.Remove(listener));

    /// <summary>Listens until the controller stops next, whether it is started now or not.</summary>
    public void MapDataSignal<T>(UIBaseSignal<T> signal, T listener)
        where T : Delegate => _whileStarted.Add(signal, null, listener, () => signal.Add(listener), () => signal.Remove(listener));

    public void MapButton(IHaveInteraction? button, Action listener)
    {
        if (button is not null)
            MapSignal(button.OnTriggered, listener);
    }

    /// <summary>A click on a button that is off, or that waits. It tells the player why.</summary>
    public void MapRefusal(Button? button, Action explain)
    {
        if (button is not null)
            MapSignal(button.Interaction.OnRefused, explain);
    }

    /// <summary>As signals, but events of other kinds. One event of one source has one listener here; a second one is ignored.</summary>
    public void MapListener(object source, string eventType, Delegate listener, Action subscribe, Action unsubscribe) =>
        Scope?.Add(source, eventType, listener, subscribe, unsubscribe);

    public void UnmapListener(object source, string eventType, Delegate listener) => Scope?.Remove(source, eventType, listener);
}
