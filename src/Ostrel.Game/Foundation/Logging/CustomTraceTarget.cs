/*
 * Formats each entry with LogMessageFormatter and hands the line to GDebug at a matching level;
 * any level without an arm of its own, such as Fatal, is written as an error.
 */
namespace Ostrel.Game.Foundation;

/// <summary>Writes the log to the console, for developers.</summary>
public sealed class CustomTraceTarget : ILogTarget
{
    public void Log(LogEntry entry) => GDebug.Write(
        entry.Level switch
        {
            LogLevel.Debug => GDebug.Debug,
            LogLevel.Info => GDebug.Info,
            LogLevel.Warn => GDebug.Warning,
            _ => GDebug.Error,
        },
        LogMessageFormatter.Format(entry));
}
