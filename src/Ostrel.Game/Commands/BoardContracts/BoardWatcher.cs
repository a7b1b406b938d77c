namespace Ostrel.Game.Commands;

/// <summary>While the board's feature is on, looks at a model whenever that changes and at the times that the last look has named.</summary>
public abstract class BoardWatcher<TModel> : IBoardWatcher<TModel>
{
    private readonly EventMap _eventMap = new();
    private readonly Action<int?> _wakeAt;
    private readonly Logger _log;
    private bool _enabled;
    private bool _inCheck;

    protected BoardWatcher()
    {
        _wakeAt = new Alarm(Check).Set;
        _log = Logger.Of(GetType());
    }

    protected TModel Model { get; private set; } = default!;

    public void Watch(TModel model)
    {
        Model = model;
        ((FeatureModel)GameContext.Features).AddEventListener(FeatureModelEvent.Changed, _ => SwitchFeature());
        SwitchFeature();
    }

    protected abstract void Listen(EventMap events);

    /// <summary>Does what is due, and answers when to look again; null for no such time.</summary>
    protected abstract int? Check(int now);

    protected void OnChanged(ContextEvent change)
    {
        _log.Info("{0} received.", change.Type);
        Check();
    }

    private void SwitchFeature()
    {
        if (GameContext.Features.IsEnabled(Feature.BoardContracts) == _enabled)
            return;
        _enabled = !_enabled;
        if (_enabled)
        {
            Listen(_eventMap);
            Check();
        }
        else
        {
            _eventMap.Clear();
            _wakeAt(null);
        }
    }

    private void Check()
    {
        // What a check does is a change too.
        if (_inCheck)
            return;
        _log.Info("Check running");
        var now = GameContext.SynchronizedTime.Timestamp;
        int? next;
        _inCheck = true;
        try
        {
            next = Check(now);
        }
        finally
        {
            _inCheck = false;
        }
        _wakeAt(next);
        if (next is not null)
            _log.Info("Next check in {0} seconds", next - now);
    }
}
