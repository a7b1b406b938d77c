namespace Ostrel.Game.UI;

/// <summary>Remembers what it listens to, starts and owns: all of that ends when it stops.</summary>
public abstract class BaseController
{
    private readonly SubscriptionScope _subscriptions = new();
    private Belongings? _belongings;

    /// <summary>False: nothing is mapped any more, because no stop will follow that ends it.</summary>
    protected virtual bool CanListen => true;

    private Belongings Belongings => _belongings ??= new Belongings();

    public virtual void Stop()
    {
        _subscriptions.Clear();
        _belongings?.Clear();
    }

    /// <summary>A button that the layout lacks is skipped.</summary>
    public void MapButton(IHaveInteraction? button, Action listener)
    {
        if (button is not null)
            MapSignal(button.OnTriggered, listener);
    }

    /// <summary>An arrow, plus or minus: however quickly they follow, each click is a step that the player wants.</summary>
    public void MapStep(Button? button, Action step)
    {
        button?.Interaction.TakesQuickClicks = true;
        MapButton(button, step);
    }

    /// <summary>A click on a button that is off, or that waits. It tells the player why.</summary>
    public void MapRefusal(Button? button, Action explain)
    {
        if (button is not null)
            MapSignal(button.Interaction.OnRefused, explain);
    }

    /// <summary>Sets the switch first, so that the listener hears only of the player's changes. One that the layout lacks is skipped.</summary>
    public void MapToggle(ICanBeSelected? toggle, bool selected, Action<bool> listener)
    {
        if (toggle is null)
            return;
        toggle.Selected = selected;
        MapSignal(toggle.OnSelected, listener);
    }

    /// <inheritdoc cref="Belongings.AddTrigger"/>
    public void MapTrigger(Action callback, double seconds, bool repeat = false)
    {
        if (CanListen)
            Belongings.AddTrigger(callback, seconds, repeat);
    }

    public void UnmapTrigger(Action callback) => _belongings?.RemoveTrigger(callback);

    /// <inheritdoc cref="Belongings.AddTicker"/>
    public void MapTicker(Action<double> callback)
    {
        if (CanListen)
            Belongings.AddTicker(callback);
    }

    public void UnmapTicker(Action<double> callback) => _belongings?.RemoveTicker(callback);

    /// <summary>The tween is aborted when the controller stops.</summary>
    public GTweenStep MapTween(GTweenStep tween)
    {
        if (CanListen)
            Belongings.AddTween(tween);
        else
            GTween.Abort(tween);
        return tween;
    }

    /// <summary>The thing is disposed when the controller stops.</summary>
    public T Own<T>(T thing)
        where T : IDisposable
    {
        if (CanListen)
            Belongings.Own(thing);
        else
            thing.Dispose();
        return thing;
    }

    public void MapSignal<T>(UIBaseSignal<T> signal, T listener)
        where T : Delegate
    {
        if (CanListen)
            _subscriptions.Add(signal, null, listener, () => signal.Add(listener), () => signal.Remove(listener));
    }

    public void UnmapSignal<T>(UIBaseSignal<T> signal, T listener)
        where T : Delegate
    {
        _subscriptions.Remove(signal, null, listener);
        signal.Remove(listener);
    }

    /// <summary>One event of one model has one listener here; a second one is ignored.</summary>
    public void MapListener<TEvent>(IContextEventDispatcher model, EventType<TEvent> type, Action<TEvent> listener)
        where TEvent : ContextEvent
    {
        if (CanListen)
        {
            _subscriptions.Add(
                model,
                type.Name,
                listener,
                () => model.AddEventListener(type, listener),
                () => model.RemoveEventListener(type, listener));
        }
    }

    public void UnmapListener<TEvent>(IContextEventDispatcher model, EventType<TEvent> type, Action<TEvent> listener)
        where TEvent : ContextEvent
    {
        _subscriptions.Remove(model, type.Name, listener);
        model.RemoveEventListener(type, listener);
    }

    protected static void PlayFx(string sound) => GameContext.SoundService?.PlayFx(sound);

    private protected Countdown CountdownOf(IView view, IHaveText label) => Belongings.CountdownOf(view, label);
}
