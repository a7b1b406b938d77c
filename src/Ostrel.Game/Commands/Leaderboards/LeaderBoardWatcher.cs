namespace Ostrel.Game.Commands;

/// <summary>Wakes up when the competition ends, when its result is taken down, and when the next one is put up.</summary>
public sealed class LeaderBoardWatcher : ILeaderBoardWatcher
{
    private readonly Alarm _end = new(LeaderBoardExpiredCommand.Trigger);
    private readonly Alarm _expiration = new(LeaderBoardExpiredCommand.Expired);
    private readonly Alarm _next = new(LeaderBoardUpdateCommand.FetchNew);
    private LeaderBoardModel? _model;

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    public void Watch(LeaderBoardModel model)
    {
        _model = model;
        model.AddEventListener(LeaderBoardModelEvent.Changed, OnChanged);
        OnChanged(null);
    }

    public void Unwatch()
    {
        _model?.RemoveEventListener(LeaderBoardModelEvent.Changed, OnChanged);
        _model = null;
        _end.Dispose();
        _expiration.Dispose();
        _next.Dispose();
    }

    /// <summary>An alarm that is due rings first: one competition may go in the very second in which the next comes.</summary>
    private static void Plan(Alarm alarm, int? time)
    {
        if (time > Now && !(alarm.Time <= Now))
            alarm.Set(time);
    }

    private void OnChanged(LeaderBoardModelEvent? change)
    {
        var model = _model!;
        Plan(_end, model.EndTime);
        Plan(_expiration, model.EndShowTime != 0 ? model.EndShowTime : model.EndTime);
        Plan(_next, LeaderBoardUpdateCommand.FindNearestFutureLeaderBoardDefinition(Now)?.ShownFrom);
    }
}
