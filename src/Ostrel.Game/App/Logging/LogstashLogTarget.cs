/*
 * Keeps each log entry as context and turns warnings and errors into JSON records for the remote
 * log. Log decides whether an entry is only kept, is reported, or also ends the game through
 * EndGame. Report fills the one shared Record and queues its text; SendQueue posts one record at a
 * time, and Sent, called on success and failure alike, goes on to the next.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Ostrel.Game.App;

/// <summary>
/// Reports every warning and error once to the remote log. An error also ends the game with a screen that tells the
/// player; whether it was reported before makes no difference to that.
/// </summary>
/// <param name="showError">The error screen, with the key under which the error stands in the remote log.</param>
public sealed class LogstashLogTarget(LogEndpoint endpoint, string clientVersion, Action<GameError, string?> showError) : ILogTarget
{
    private const int MostWaiting = 10;
    private const int MostDriverCharacters = 69;
    private const int HashCharacters = 7;

    private static readonly JsonSerializerOptions Json = new() { DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull };
    /// <summary>
    /// Counts the targets made in this process: the first gets 1, the one after a restart 2. The
    /// number goes into each report as InitCount.
    /// </summary>
    private static int _lastInit;

    private readonly int _initCount = ++_lastInit;
    private readonly HashSet<string> _reported = [];
    private readonly BoundedQueue<string> _queue = new(MostWaiting);
    private bool _errorShown;
    private bool _sending;

    public LogEndpoint Endpoint { get; set; } = endpoint;

    /// <summary>What every report says about this player and this machine.</summary>
    public LogRecord Record { get; } = new() { ClientVersion = clientVersion };

    public void ShowError(GameError error, string? hashKey = null) => showError(error, hashKey);

    public void Log(LogEntry entry)
    {
        // Entries from other threads are posted and handled later, so _reported, _errorShown and
        // the queue of LogContext need no lock here.
        if (!Engine.Instance.MainThread.IsMainThread)
        {
            Engine.Instance.MainThread.Post(() => Log(entry));
            return;
        }
        LogContext.Add(entry);
        // Graver levels have lower numbers. The entry was added to LogContext first, so lighter
        // messages still show up as context in a later report.
        if (entry.Level > LogLevel.Warn || _errorShown)
            return;
        // This comes before the level is looked at again, so such a refusal ends the game even
        // when it was logged as a warning, and without a key.
        if (entry.Cause is ServerError refusal && !WantToLog(refusal))
        {
            // The server knows about its own errors.
            EndGame(refusal, null);
            return;
        }
        var hashKey = HashKey(entry);
        // Add returns false for a key already seen, which skips the report but not the error
        // screen below.
        if (_reported.Add(hashKey))
            Report(entry, hashKey);
        if (entry.Level > LogLevel.Error)
            return;
        // Set before EndGame, so that whatever is logged while the game stops is kept as context
        // only.
        _errorShown = true;
        EndGame(entry.Cause as GameError ?? new GameError(entry.Message), hashKey);
    }

    private static bool WantToLog(ServerError error) =>
        error.Id is 2000 or 2001 or 2002 || error.Message.Contains("Social contract is already done", StringComparison.Ordinal);

    /// <summary>
    /// The stack trace is part of the text, so the same message thrown from two places gets two
    /// keys. GameError must be matched before the general case, or its id would be lost.
    /// </summary>
    private static string HashKey(LogEntry entry) => entry.Cause switch
    {
        GameError error => Hash($"{error.GetType().Name} {error.Id} {error.Message} {error.StackTrace}"),
        { } error => Hash($"{error.GetType().Name} {error.Message} {error.StackTrace}"),
        null => "Msg: " + Hash(entry.Message),
    };

    private static string Hash(string text) => Digest.Md5(text)[..HashCharacters];

    private static string DriverInfo()
    {
        if (!GameContext.Exists)
            return "Game Context unavailable.";
        try
        {
            return Engine.Instance.Context.DriverInfo is { Length: > 0 } info ? info : " empty";
        }
        catch (Exception)
        {
            return "NOT AVAILABLE";
        }
    }

    /// <summary>They tell what the server did not like.</summary>
    private static string? LatestBatches() => GameContext.Exists ? GameContext.CommunicationStack?.CommLog : null;

    private void EndGame(GameError error, string? hashKey)
    {
        ShowError(error, hashKey);
        GameContext.Stop();
    }

    private void Report(LogEntry entry, string hashKey)
    {
        try
        {
            var driver = DriverInfo();
            // Min keeps the range valid for short texts: 100 characters are cut to 69, while 20
            // stay 20.
            Record.FlashVersion = "null DRIVER " + driver[..Math.Min(driver.Length, MostDriverCharacters)];
            Record.CfRay = entry.CfRay ?? GameError.NoTrace;
            Record.Code = (entry.Cause as GameError)?.Id ?? 0;
            Record.LogLevel = LogMessageFormatter.LevelName(entry.Level);
            var message = Secrets.MaskAddress(entry.Message);
            Record.Description = entry.Cause is ServerError ? $"{message}\n{LatestBatches()}" : message;
            Record.Context = LogContext.GetText(_initCount);
            Record.Stack = entry.Cause?.StackTrace ?? "";
            Record.Tags = string.Join(',', entry.Tags ?? []);
            Record.HashKey = hashKey;
            // Turned into text at once, because the next report overwrites the same Record while
            // this one may still be waiting.
            _queue.Enqueue(JsonSerializer.Serialize(Record, Json));
            SendQueue();
        }
        catch (Exception error)
        {
            // Written to the console and not to the logger, whose entries would come back to this
            // class.
            Console.Error.WriteLine(error);
        }
    }

    private void SendQueue()
    {
        // Dequeue comes last on purpose: while a request is under way or no address is known, the
        // record stays in the queue.
        if (_sending || string.IsNullOrEmpty(Endpoint.Url) || _queue.Dequeue() is not { } record)
            return;
        _sending = true;
        var request = new HttpRequest(Endpoint.Url) { OnData = Sent, OnError = Sent };
        if (Endpoint.SendAsRawPost)
        {
            request.SetPostData(record);
        }
        else
        {
            request.AddParameter("PROJECT", "VX");
            request.AddParameter("TYPE", "client_error");
            request.AddParameter("LOG", record);
        }
        request.Request(isPost: true);
    }

    /// <summary>A record that could not be sent is not worth a second try.</summary>
    private void Sent(HttpRequest request, string text)
    {
        // Must be cleared first, or SendQueue would return at once and the queue would stand
        // still.
        _sending = false;
        SendQueue();
    }
}
