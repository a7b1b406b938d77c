using Devari2D;

namespace Ostrel.Game.Foundation;

/// <summary>Writes the log to the console, for developers.</summary>
public sealed class CustomTraceTarget : ILogTarget
{
    public void Log(LogEntry entry) => Console.Out.WriteLine(LogMessageFormatter.Format(entry));
}
