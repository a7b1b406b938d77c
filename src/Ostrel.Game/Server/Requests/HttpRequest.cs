namespace Ostrel.Game.Server;

/// <summary>
/// One request to one of the game's servers. It neither times out nor tries again: its callers do. Everything about it
/// is told on one signal, which the testers' console records.
/// </summary>
public sealed class HttpRequest
{
    private static int _lastId;

    private readonly string _url;
    private readonly Dictionary<string, string> _parameters = [];
    private readonly List<KeyValuePair<string, string>> _headers = [new("VLM-PLATFORM", "mobile")];
    private GHttpRequest? _nativeRequest;
    private string? _postData;
    private int _id = ++_lastId;

    public HttpRequest(string url) => _url = url;

    /// <summary>Number of the request, kind of the message, and its text without secrets.</summary>
    public static UISignal3<int, string, string> HttpSignal { get; } = new();

    public Action<HttpRequest, int>? OnStatus { get; set; }

    public Action<HttpRequest, string>? OnData { get; set; }

    public Action<HttpRequest, string>? OnError { get; set; }

    public void AddHeader(string name, string value) => _headers.Add(new(name, value));

    public void AddParameter(string name, string? value)
    {
        Report("ADD_PARAMETER", name, value);
        _parameters[name] = value ?? "null";
    }

    /// <summary>Replaces the value of a parameter, or adds it.</summary>
    public void SetParameter(string name, string? value)
    {
        Report("SET_PARAMETER", name, value);
        if (_parameters.ContainsKey(name))
            _parameters[name] = value ?? "null";
        else
            AddParameter(name, value);
    }

    /// <summary>Makes this text the body of a POST, in place of the parameters.</summary>
    public void SetPostData(string text) => _postData = text;

    public void Request(bool isPost)
    {
        if (HttpSignal.HasListeners)
            HttpSignal.Dispatch(_id, "REQUEST", (isPost ? " POST " : " GET ") + Secrets.MaskAddress(_url));
        _nativeRequest = new GHttpRequest(_url)
        {
            IsPost = isPost,
            Parameters = [.. _parameters],
            Headers = _headers,
            Body = _postData,
            OnLoad = Load,
            OnError = Fail,
        };
        _nativeRequest.Send();
    }

    /// <summary>Ends the request; nothing is reported any more.</summary>
    public void Cancel() => Close();

    public string? GetResponseHeader(string name) => _nativeRequest?.GetResponseHeader(name);

    private void Load(GHttpRequest answer)
    {
        HttpSignal.Dispatch(_id, "STATUS", Utils.NumberText(answer.Status));
        OnStatus?.Invoke(this, answer.Status);
        var text = answer.Text;
        // An answer stands under a number of its own.
        _id = ++_lastId;
        if (HttpSignal.HasListeners)
            HttpSignal.Dispatch(_id, "RESPONSE", Secrets.Mask(text));
        OnData?.Invoke(this, text);
        Close();
    }

    private void Fail(GHttpRequest answer)
    {
        OnStatus?.Invoke(this, answer.Status);
        // The number tells a missing connection from an error that a server answered.
        var text = answer.Status == 0 ? $"Error #{GameError.NetworkFailure} {answer.ErrorText}" : answer.ErrorText;
        OnError?.Invoke(this, text);
        Close();
    }

    private void Close()
    {
        _nativeRequest?.Close();
        _nativeRequest = null;
    }

    private void Report(string kind, string name, string? value)
    {
        if (HttpSignal.HasListeners)
            HttpSignal.Dispatch(_id, kind, $"{name}:{Secrets.Mask(name, value)}");
    }
}
