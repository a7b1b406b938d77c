namespace Devari2D;

/// <summary>A smaller value is more severe.</summary>
public enum LogLevel
{
    Fatal = 2,
    Error = 4,
    Warn = 8,
    Info = 16,
    Debug = 32,
}
