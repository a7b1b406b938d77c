using System.Collections.Concurrent;
using System.Globalization;
using System.Text;

namespace Devari2D;

/// <summary>The logger of one class. All loggers write to the same targets; before there are any, to the error stream.</summary>
public sealed class Logger
{
    private static readonly ConcurrentDictionary<Type, Logger> Loggers = new();
    private static volatile ILogTarget[] _targets = [];

    [ThreadStatic]
    private static bool _logging;

    private readonly string _name;
    private readonly string _shortName;

    private Logger(Type type)
    {
        _name = type.FullName ?? type.Name;
        _shortName = type.Name;
    }

    public static Logger Of(Type type) => Loggers.GetOrAdd(type, static key => new Logger(key));

    public static Logger Of<T>() => Of(typeof(T));

    /// <summary>Makes these the only targets of every logger; none returns to the error stream.</summary>
    public static void Install(params ILogTarget[] targets) => _targets = targets;

    public void Debug(string message, params ReadOnlySpan<object?> parameters) => Write(LogLevel.Debug, Fill(message, parameters));

    public void Info(string message, params ReadOnlySpan<object?> parameters) => Write(LogLevel.Info, Fill(message, parameters));

    public void Warn(string message, params ReadOnlySpan<object?> parameters) => Write(LogLevel.Warn, Fill(message, parameters));

    public void Error(string message, params ReadOnlySpan<object?> parameters) => Write(LogLevel.Error, Fill(message, parameters));

    public void Fatal(string message, params ReadOnlySpan<object?> parameters) => Write(LogLevel.Fatal, Fill(message, parameters));

    /// <summary>The long form, with the error behind the message, its tags and the "cf-ray" header of a failed request.</summary>
    public void Verbose(
        LogLevel level,
        string message,
        Exception? cause = null,
        IReadOnlyList<string>? tags = null,
        string? cfRay = null,
        params ReadOnlySpan<object?> parameters) => Write(level, Fill(message, parameters), cause, tags, cfRay);

    /// <summary>Replaces "{0}", "{1}" and so on. What has no parameter stays, and a parameter's text is not searched again.</summary>
    public static string Fill(string message, ReadOnlySpan<object?> parameters)
    {
        if (parameters.IsEmpty || !message.Contains('{', StringComparison.Ordinal))
            return message;
        var text = new StringBuilder(message.Length + 32);
        for (var i = 0; i < message.Length; i++)
        {
            var end = message[i] == '{' ? message.IndexOf('}', i) : -1;
            if (end > i + 1
                && int.TryParse(message.AsSpan(i + 1, end - i - 1), NumberStyles.None, CultureInfo.InvariantCulture, out var index)
                && index < parameters.Length)
            {
                text.Append(Convert.ToString(parameters[index] ?? "null", CultureInfo.InvariantCulture));
                i = end;
            }
            else
            {
                text.Append(message[i]);
            }
        }
        return text.ToString();
    }

    private void Write(
        LogLevel level,
        string message,
        Exception? cause = null,
        IReadOnlyList<string>? tags = null,
        string? cfRay = null)
    {
        var entry = new LogEntry(
            _name, _shortName, level, DateTimeOffset.UtcNow.ToUnixTimeMilliseconds(), message, tags, cause, cfRay);
        // A target that logs while it logs would never end.
        var targets = _targets;
        if (_logging || targets.Length == 0)
        {
            WriteToConsole(entry);
            return;
        }
        _logging = true;
        foreach (var target in targets)
        {
            try
            {
                target.Log(entry);
            }
            catch (Exception error)
            {
                WriteToConsole(entry);
                Console.Error.WriteLine(error);
            }
        }
        _logging = false;
    }

    private static void WriteToConsole(LogEntry entry)
    {
        if (entry.Level > LogLevel.Warn)
            return;
        Console.Error.WriteLine($"{entry.Level.ToString().ToUpperInvariant()} - {entry.ShortName} - {entry.Message}");
        if (entry.Cause is { } cause)
            Console.Error.WriteLine(cause);
    }
}
