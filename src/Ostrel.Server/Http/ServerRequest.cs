using System.Net;
using System.Text;
using Microsoft.AspNetCore.Http;

namespace Ostrel.Server;

/// <summary>One HTTP request. Header names ignore case; the query is dropped, nothing here depends on it.</summary>
internal sealed class ServerRequest(string method, string path, IHeaderDictionary headers)
{
    private Dictionary<string, string>? _form;

    public string Method { get; } = method;
    public string Path { get; } = path;

    /// <summary>Empty until the head has been accepted.</summary>
    public byte[] Body { private get; set; } = [];

    /// <summary>A header that is given twice comes as both values with a comma between.</summary>
    public string? Header(string name) => headers[name];

    /// <summary>A form field of the body, or the empty text.</summary>
    public string Field(string name) => (_form ??= ReadForm()).GetValueOrDefault(name, "");

    private Dictionary<string, string> ReadForm()
    {
        var form = new Dictionary<string, string>();
        foreach (var pair in Encoding.UTF8.GetString(Body).Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            var equals = pair.IndexOf('=', StringComparison.Ordinal);
            if (equals > 0)
                form[WebUtility.UrlDecode(pair[..equals])] = WebUtility.UrlDecode(pair[(equals + 1)..]);
        }
        return form;
    }
}
