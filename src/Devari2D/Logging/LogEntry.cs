namespace Devari2D;

/// <summary>One logged message, its placeholders already replaced.</summary>
public sealed record LogEntry(
    string Name,
    string ShortName,
    LogLevel Level,
    double TimeStamp,
    string Message,
    IReadOnlyList<string>? Tags = null,
    Exception? Cause = null,
    string? CfRay = null);
