using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>The season's events, as far as the player's level lets him take part.</summary>
internal static class Events
{
    public static bool IsRunning(Turn turn, int eventId) => RunsBefore(turn, eventId, turn.Now + 1);

    /// <summary>It runs at some moment between now and then.</summary>
    public static bool RunsBefore(Turn turn, int eventId, long time) =>
        turn.Definitions.GetDefinition<EventDefinition>(ObjectType.Event, eventId, logMissingDefinition: false) is { } found
        && found.PlayerLevel <= turn.Level && found.StartTime < time && turn.Now < found.EndTime;
}
