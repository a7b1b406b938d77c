namespace Ostrel.Game.Server;

/// <summary>
/// Requests an address until it answers or the attempts are used up, and reports the outcome once. An attempt that timed
/// out is not given up: its answer counts if it comes before that of a later one.
/// </summary>
public class RepeatLoader(string url) : IDisposable
{
    private const int None = -1;
    private const int LongestQuote = 255;

    private static readonly Logger Log = Logger.Of<RepeatLoader>();

    private readonly List<HttpRequest> _attempts = [];
    private int _failsCount;
    private int _statusCode = None;
    private int _timeout = None;
    private int _retryTimeout = None;

    public Action<string>? OnSuccess { get; set; }

    public Action<GameError>? OnFail { get; set; }

    /// <summary>How long one attempt may take.</summary>
    public int TimeoutMS { get; set; } = 30000;

    /// <summary>The attempts allowed; 0 and 1 are both one.</summary>
    public int Fails { get; set; }

    public bool IsPost { get; set; } = true;

    /// <summary>The form fields, or the query, of every attempt.</summary>
    public Dictionary<string, string?> UrlVariables { get; } = [];

    protected string Url { get; set; } = url;

    /// <summary>Succeeded, or failed for good.</summary>
    public bool Finished { get; private set; }

    public bool IsDisposed { get; private set; }

    /// <summary>Begins an attempt, the first as well as every further one.</summary>
    public virtual void Start()
    {
        var attempt = new HttpRequest(Url)
        {
            OnStatus = (_, status) => _statusCode = status,
            OnData = Complete,
            OnError = (request, text) => FailAttempt(
                request, $"IOError, http status: {_statusCode}, data: {text}, url: {Secrets.MaskAddress(Url)}", GetErrorId(text)),
        };
        foreach (var (name, value) in UrlVariables)
            attempt.AddParameter(name, value);
        KillTimeouts();
        _timeout = SynchronizedTime.SetTimeout(TimeOut, TimeoutMS);
        _attempts.Add(attempt);
        attempt.Request(IsPost);
    }

    /// <summary>Ends the loader without an outcome.</summary>
    public void Dispose()
    {
        if (IsDisposed)
            Log.Info("Already disposed! URL: {0}  StatusCode: {1}", Url, _statusCode);
        IsDisposed = true;
        OnSuccess = null;
        OnFail = null;
        End();
    }

    /// <summary>What an error may repeat of an answer: it goes to the screen and to the log.</summary>
    protected virtual string Quote(string answer) =>
        Secrets.Mask(answer) is var masked && masked.Length > LongestQuote ? masked[..LongestQuote] : masked;

    /// <summary>The number behind "Error ... #" in a text, 0 without one.</summary>
    private static int GetErrorId(string text)
    {
        var error = text.IndexOf("Error", StringComparison.Ordinal);
        var number = error < 0 ? -1 : text.IndexOf('#', error);
        var blank = number < 0 ? -1 : text.IndexOf(' ', number);
        return blank > 0 && int.TryParse(text.AsSpan(number + 1, blank - number - 1), out var id) ? id : 0;
    }

    private void Complete(HttpRequest request, string text)
    {
        if (_statusCode is not (200 or 0))
        {
            FailAttempt(request, $"Wrong Http status: {_statusCode}, data: {Quote(text)}, url: {Secrets.MaskAddress(Url)}", 0);
            return;
        }
        Finished = true;
        End();
        OnSuccess?.Invoke(text);
    }

    private void TimeOut()
    {
        KillTimeouts();
        Fail(new GameError($"Timeout, url: {Secrets.MaskAddress(Url)}", GameError.NetworkFailure));
    }

    private void FailAttempt(HttpRequest request, string message, int id)
    {
        KillTimeouts();
        _attempts.Remove(request);
        Fail(new GameError(message, id, request.GetResponseHeader("cf-ray") ?? GameError.NoTrace));
    }

    private void Fail(GameError error)
    {
        if (++_failsCount < Fails)
        {
            _retryTimeout = SynchronizedTime.SetTimeout(Start, _failsCount * 1000);
            return;
        }
        Finished = true;
        End();
        OnFail?.Invoke(error);
    }

    private void End()
    {
        KillTimeouts();
        foreach (var attempt in _attempts)
            attempt.Cancel();
        _attempts.Clear();
    }

    private void KillTimeouts()
    {
        SynchronizedTime.ClearTimeout(_timeout);
        SynchronizedTime.ClearTimeout(_retryTimeout);
        _timeout = _retryTimeout = None;
    }
}
