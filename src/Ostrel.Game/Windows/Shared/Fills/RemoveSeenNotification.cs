namespace Ostrel.Game.Windows;

/// <summary>The mark on a new thing. It goes for good once the thing has been in view long enough and leaves it again.</summary>
public sealed class RemoveSeenNotification : IDisposable
{
    private readonly INotification _target;
    private IReadOnlyList<IBaseControl?> _controls;
    private double _minSeenMS = 50;
    private bool _seen;

    private RemoveSeenNotification(INotification target, IReadOnlyList<IBaseControl?> controls) => (_target, _controls) = (target, controls);

    /// <summary>Shows the marks of a new thing. For another it hides them and gives null.</summary>
    public static RemoveSeenNotification? ForTarget(INotification target, params IReadOnlyList<IBaseControl?> controls)
    {
        var isNew = GameContext.NotificationModel.HasNotification(target);
        Show(controls, isNew);
        return isNew ? new RemoveSeenNotification(target, controls) : null;
    }

    public RemoveSeenNotification MinimumSeen(double valueMS)
    {
        _minSeenMS = Math.Floor(valueMS);
        return this;
    }

    public RemoveSeenNotification VisibleControls(params IReadOnlyList<IBaseControl?> controls)
    {
        _controls = controls;
        UpdateControls();
        return this;
    }

    public void UpdateControls() => Show(_controls, visible: true);

    /// <summary>The thing has come into view.</summary>
    public RemoveSeenNotification MarkSeen()
    {
        if (!_seen)
            GameContext.SynchronizedTime.AddTrigger(Timeout, _minSeenMS / 1000);
        return this;
    }

    /// <summary>The thing has left the view.</summary>
    public void Dispose()
    {
        GameContext.SynchronizedTime.RemoveTrigger(Timeout);
        if (_seen)
            GameContext.NotificationModel.RemoveNotification(_target);
    }

    private static void Show(IReadOnlyList<IBaseControl?> controls, bool visible)
    {
        foreach (var control in controls)
            control?.Visible = visible;
    }

    private void Timeout() => _seen = true;
}
