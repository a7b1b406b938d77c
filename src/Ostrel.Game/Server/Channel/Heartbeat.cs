namespace Ostrel.Game.Server;

/// <summary>Tells the server that the game still runs while the player does nothing that it hears of.</summary>
public sealed class Heartbeat : IDisposable
{
    private const int DefaultInterval = 6000;

    private static readonly Logger Log = Logger.Of<Heartbeat>();

    private readonly int _heartbeatInterval = DefaultInterval;

    /// <param name="settings">The game's tuning values; without them the heart beats at its usual pace.</param>
    public Heartbeat(SettingsDefinition? settings)
    {
        if (settings is null)
            Log.Verbose(LogLevel.Warn, "Settings definitions defId 1 doesn't exist!", tags: ["Heartbeat.constructor"]);
        else if (settings.GetInt(SettingsDefinition.HeartbeatInterval) is > 0 and var interval)
            _heartbeatInterval = interval;

        if (GameContext.IsStarting)
            GameContext.SharedDispatcher.AppInitFinished.Add(SetupHeartbeat);
        else
            SetupHeartbeat();
    }

    public void Dispose()
    {
        GameContext.SharedDispatcher.AppInitFinished.Remove(SetupHeartbeat);
        GameContext.SynchronizedTime.RemoveTrigger(Send);
        GameContext.CommunicationStack.SignalCollectionSent.Remove(StartWaiting);
    }

    private void SetupHeartbeat()
    {
        GameContext.SharedDispatcher.AppInitFinished.Remove(SetupHeartbeat);
        GameContext.CommunicationStack.SignalCollectionSent.Add(StartWaiting);
        StartWaiting();
    }

    /// <summary>Every batch is a sign of life, whatever it is sent for.</summary>
    private void StartWaiting()
    {
        GameContext.SynchronizedTime.RemoveTrigger(Send);
        GameContext.SynchronizedTime.AddTrigger(Send, _heartbeatInterval);
    }

    private void Send()
    {
        GameContext.CommunicationStack.AddTask(new HeartbeatTask());
        StartWaiting();
    }
}
