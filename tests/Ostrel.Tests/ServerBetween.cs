/*
 * Puts a loopback server between the game and a real server so that a test can answer chosen
 * requests itself. Each request goes to the test's function first; a null from it means that the
 * request is passed on with its method and form body.
 */
using System.Text;
using Ostrel.Game.Tests;

namespace Ostrel.Tests;

/// <summary>Hands requests on to a server and its answers back, but for those that the test answers itself.</summary>
public sealed class ServerBetween : IDisposable
{
    private readonly HttpClient _client = new() { DefaultRequestHeaders = { { "VLM-PLATFORM", "mobile" } } };
    private readonly string _address;
    private readonly Func<string, string?> _answer;
    private readonly LoopbackServer _loopback;

    public ServerBetween(string address, Func<string, string?> answer)
    {
        _address = address;
        _answer = answer;
        _loopback = new LoopbackServer((_, request) => Answer(request));
    }

    public string Url => _loopback.Url;

    public void Dispose()
    {
        // Goes first, since its handler uses the client.
        _loopback.Dispose();
        _client.Dispose();
    }

    private byte[] Answer(string request)
    {
        // From "GET /a/b HTTP/1.1" this takes "a/b". As the leading slash is gone, the server's
        // address has to end with one.
        var asked = request.Split(' ')[1].TrimStart('/');
        if (_answer(asked) is { } own)
            return Encoding.UTF8.GetBytes(LoopbackServer.Answer(own));
        using var message = new HttpRequestMessage(new HttpMethod(request.Split(' ')[0]), _address + asked);
        // The body begins after the blank line that ends the headers, hence the four characters
        // added.
        if (message.Method == HttpMethod.Post)
            message.Content = new StringContent(request[(request.IndexOf("\r\n\r\n", StringComparison.Ordinal) + 4)..], null, "application/x-www-form-urlencoded");
        using var response = _client.Send(message);
        using var body = new MemoryStream();
        response.Content.ReadAsStream().CopyTo(body);
        // Whatever the server says of its own address leads through here too.
        return asked.StartsWith("mobile.", StringComparison.Ordinal)
            ? Encoding.UTF8.GetBytes(LoopbackServer.Answer(Encoding.UTF8.GetString(body.ToArray()).Replace(_address, Url, StringComparison.Ordinal)))
            : LoopbackServer.Answer(body.ToArray());
    }
}
