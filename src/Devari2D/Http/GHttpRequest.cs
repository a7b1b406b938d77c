using System.Net;
using System.Text;

namespace Devari2D;

/// <summary>
/// One request to a web server. Its callbacks come on the main thread in a later frame. It neither times out nor tries again:
/// its callers do both.
/// </summary>
public sealed class GHttpRequest(string url)
{
    public const int MaxAnswerBytes = 256 * 1024 * 1024;

    private static readonly HttpClient Client = new(new SocketsHttpHandler
    {
        AutomaticDecompression = DecompressionMethods.All,
        PooledConnectionIdleTimeout = TimeSpan.FromSeconds(30),
        Proxy = new OutsideProxy(),
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    private readonly CancellationTokenSource _transfer = new();
    private HttpResponseMessage? _response;
    private bool _closed;

    public bool IsPost { get; init; }

    /// <summary>The query of a GET, the form fields of a POST without a body.</summary>
    public IReadOnlyList<KeyValuePair<string, string>> Parameters { get; init; } = [];

    public IReadOnlyList<KeyValuePair<string, string>> Headers { get; init; } = [];

    /// <summary>The body of a POST as it stands.</summary>
    public string? Body { get; init; }

    /// <summary>A longer answer is an error.</summary>
    public int MaxBytes { get; init; } = MaxAnswerBytes;

    /// <summary>A complete answer with a status below 400.</summary>
    public Action<GHttpRequest>? OnLoad { get; init; }

    /// <summary>No answer, half an answer, or a status of 400 and above.</summary>
    public Action<GHttpRequest>? OnError { get; init; }

    /// <summary>0 when there was no answer.</summary>
    public int Status { get; private set; }

    public byte[] Bytes { get; private set; } = [];

    public string Text => Encoding.UTF8.GetString(Bytes);

    public string ErrorText { get; private set; } = "";

    public string? GetResponseHeader(string name) =>
        _response is { } response
        && (response.Headers.TryGetValues(name, out var values) || response.Content.Headers.TryGetValues(name, out values))
            ? string.Join(", ", values) : null;

    public void Send() => Workers.After(Task.Run(Transfer), transfer => Report(transfer.Result));

    /// <summary>Stops the transfer; the error callback follows unless the request is closed first.</summary>
    public void Abort() => _transfer.Cancel();

    /// <summary>No callback comes any more.</summary>
    public void Close()
    {
        if (_closed)
            return;
        _closed = true;
        _transfer.Cancel();
        _response?.Dispose();
    }

    private async Task<bool> Transfer()
    {
        try
        {
            using var message = CreateMessage();
            _response = await Client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, _transfer.Token).ConfigureAwait(false);
            await _response.Content.LoadIntoBufferAsync(MaxBytes, _transfer.Token).ConfigureAwait(false);
            Bytes = await _response.Content.ReadAsByteArrayAsync(_transfer.Token).ConfigureAwait(false);
            Status = (int)_response.StatusCode;
            if (Status < 400)
                return true;
            ErrorText = $"HTTP status {Status}";
        }
        catch (Exception error)
        {
            Status = 0;
            ErrorText = error.Message;
        }
        return false;
    }

    private void Report(bool succeeded)
    {
        if (_closed)
        {
            // The answer may have arrived after the request was closed.
            _response?.Dispose();
            return;
        }
        (succeeded ? OnLoad : OnError)?.Invoke(this);
    }

    private HttpRequestMessage CreateMessage()
    {
        var message = new HttpRequestMessage(IsPost ? HttpMethod.Post : HttpMethod.Get, IsPost ? url : url + Query());
        if (IsPost)
            message.Content = Body is not null ? new StringContent(Body, Encoding.UTF8) : new FormUrlEncodedContent(Parameters);
        foreach (var (name, value) in Headers)
        {
            if (message.Headers.TryAddWithoutValidation(name, value) || message.Content is not { } content)
                continue;
            // The body has a type of its own, which would stand beside this one.
            content.Headers.Remove(name);
            content.Headers.TryAddWithoutValidation(name, value);
        }
        return message;
    }

    private string Query()
    {
        var query = new StringBuilder();
        foreach (var (name, value) in Parameters)
        {
            query.Append(query.Length == 0 && !url.Contains('?', StringComparison.Ordinal) ? '?' : '&')
                .Append(Uri.EscapeDataString(name)).Append('=').Append(Uri.EscapeDataString(value));
        }
        return query.ToString();
    }

    /// <summary>The system's proxy, but never for the game's own server on this machine.</summary>
    private sealed class OutsideProxy : IWebProxy
    {
        public ICredentials? Credentials
        {
            get => HttpClient.DefaultProxy.Credentials;
            set => HttpClient.DefaultProxy.Credentials = value;
        }

        public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }
}
