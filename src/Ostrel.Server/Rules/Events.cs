using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>The season's events, as far as the player's level lets him take part.</summary>
internal static class Events
{
    public static bool IsRunning(Turn turn, int eventId) => IsRunning(turn, eventId, turn.Now);

    public static bool IsRunning(Turn turn, int eventId, int time) => RunsBetween(turn, eventId, time, time + 1L);

    /// <summary>It runs at some moment between now and then.</summary>
    public static bool RunsBefore(Turn turn, int eventId, long time) => RunsBetween(turn, eventId, turn.Now, time);

    public static bool IsOver(Turn turn, int eventId, int time) => Find(turn, eventId)?.EndTime <= time;

    private static EventDefinition? Find(Turn turn, int eventId) =>
        turn.Definitions.GetDefinition<EventDefinition>(ObjectType.Event, eventId, logMissingDefinition: false);

    private static bool RunsBetween(Turn turn, int eventId, int from, long until) =>
        Find(turn, eventId) is { } found && found.PlayerLevel <= turn.Level && found.StartTime < until && from < found.EndTime;
}
