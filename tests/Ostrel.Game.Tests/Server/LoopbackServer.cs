using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Ostrel.Game.Tests;

/// <summary>
/// A server on this machine that sends back exactly what the test says, sound or not. An answer of null is held back
/// until <see cref="AnswerLate"/>.
/// </summary>
public sealed class LoopbackServer : IDisposable
{
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly Func<int, string, byte[]?> _answer;
    private readonly List<string> _requests = [];
    private readonly List<TcpClient> _held = [];

    /// <param name="answer">The raw answer to the request of that number, counted from 1.</param>
    public LoopbackServer(Func<int, string?> answer)
        : this((number, _) => answer(number) is { } text ? Encoding.UTF8.GetBytes(text) : null)
    {
    }

    /// <param name="answer">The raw answer to the request of that number and text.</param>
    public LoopbackServer(Func<int, string, byte[]?> answer)
    {
        _answer = answer;
        _listener.Start();
        _ = Task.Run(Accept);
    }

    public string Url => $"http://{_listener.LocalEndpoint}/";

    /// <summary>Head and body of each request as they came.</summary>
    public IReadOnlyList<string> Requests
    {
        get
        {
            lock (_requests)
                return [.. _requests];
        }
    }

    /// <summary>How many still wait for an answer that is held back. Who has hung up can be read from: the end of his stream.</summary>
    public int Unanswered
    {
        get
        {
            lock (_requests)
                return _held.Count(static client => !client.Client.Poll(0, SelectMode.SelectRead));
        }
    }

    public static string Answer(string body, int status = 200, string headers = "") =>
        Head(Encoding.UTF8.GetByteCount(body), status, headers) + body;

    public static byte[] Answer(byte[] body) => [.. Encoding.UTF8.GetBytes(Head(body.Length, 200, "")), .. body];

    public void AnswerLate(string answer)
    {
        lock (_requests)
        {
            foreach (var client in _held)
                Send(client, Encoding.UTF8.GetBytes(answer));
            _held.Clear();
        }
    }

    public void Dispose() => _listener.Dispose();

    private static string Head(int length, int status, string headers) =>
        $"HTTP/1.1 {status} x\r\nConnection: close\r\n{headers}Content-Length: {length}\r\n\r\n";

    private static void Send(TcpClient client, byte[] answer)
    {
        client.GetStream().Write(answer);
        client.Dispose();
    }

    private static string Read(NetworkStream stream)
    {
        var text = new StringBuilder();
        var buffer = new byte[4096];
        while (!IsWhole(text.ToString()))
        {
            var length = stream.Read(buffer);
            if (length == 0)
                break;
            text.Append(Encoding.UTF8.GetString(buffer, 0, length));
        }
        return text.ToString();
    }

    private static bool IsWhole(string request)
    {
        var end = request.IndexOf("\r\n\r\n", StringComparison.Ordinal);
        var length = request.IndexOf("Content-Length: ", StringComparison.Ordinal);
        if (end < 0 || length < 0)
            return end >= 0;
        var digits = request[(length + 16)..request.IndexOf("\r\n", length, StringComparison.Ordinal)];
        return request.Length >= end + 4 + int.Parse(digits);
    }

    private async Task Accept()
    {
        while (true)
        {
            TcpClient client;
            try
            {
                client = await _listener.AcceptTcpClientAsync();
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
                return;
            }
            try
            {
                Serve(client);
            }
            catch (IOException)
            {
                // He has hung up, as a game does that ends its start; the next one is still served.
                client.Dispose();
            }
        }
    }

    private void Serve(TcpClient client)
    {
        var request = Read(client.GetStream());
        if (request.Length == 0)
            throw new IOException("Nothing was asked.");
        lock (_requests)
        {
            _requests.Add(request);
            if (_answer(_requests.Count, request) is { } answer)
                Send(client, answer);
            else
                _held.Add(client);
        }
    }
}
