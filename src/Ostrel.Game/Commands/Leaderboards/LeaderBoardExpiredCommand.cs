namespace Ostrel.Game.Commands;

/// <summary>The two ends of a competition.</summary>
public static class LeaderBoardExpiredCommand
{
    /// <summary>Nothing counts any more: the server is asked for the result.</summary>
    public static void Trigger() => GameContext.CommunicationStack.AddTask(new LeaderBoardFinishTask(), triggerUpdate: true);

    /// <summary>The result is shown no longer.</summary>
    public static void Expired()
    {
        var model = GameContext.LeaderBoard;
        if (model.IsInShowTimePeriod(GameContext.SynchronizedTime.Timestamp))
            return;
        new LeaderBoardUpdateCommand(null).Execute();
        model.DispatchEvent(new LeaderBoardModelEvent(LeaderBoardModelEvent.Expired));
    }
}
