/*
 * Builds the line for one log entry from its local time, upper-case level, short name and message,
 * with the message passed through Secrets.MaskAddress first.
 */
namespace Ostrel.Game.Foundation;

/// <summary>A log entry as one line.</summary>
public static class LogMessageFormatter
{
    public static string Format(LogEntry entry)
    {
        // TimeStamp counts milliseconds since 1970 in UTC; the cast drops any fraction of one.
        var time = DateTimeOffset.FromUnixTimeMilliseconds((long)entry.TimeStamp).ToLocalTime();
        var line = $"{time:HH:mm:ss} {LevelName(entry.Level)} - {entry.ShortName} - {Secrets.MaskAddress(entry.Message)}";
        return entry.CfRay is null ? line : $"{line} cfRay: {entry.CfRay}";
    }

    public static string LevelName(LogLevel level) => level.ToString().ToUpperInvariant();
}
