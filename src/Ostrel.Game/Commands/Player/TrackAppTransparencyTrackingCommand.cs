namespace Ostrel.Game.Commands;

/// <summary>Reports what became of the question whether advertisers may track the player.</summary>
public sealed class TrackAppTransparencyTrackingCommand(string status)
{
    public void Execute() => GameContext.CommunicationStack.AddTask(new TrackAppTransparencyTrackingTaskData(status));
}
