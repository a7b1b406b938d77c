/*
 * Runs requests against a bare TCP listener on the local machine, so that answers can also be
 * broken or cut short. Send starts a request, Answer accepts it and replies on the test's own
 * thread, and the callbacks write to _events once the main thread queue is pumped. Send must
 * therefore come before Answer, which waits for a connection, and PumpUntil before the assertions
 * on _events.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Devari2D.Tests;

public sealed class GHttpRequestTests : IDisposable
{
    /// <summary>
    /// Port 0 lets the system choose a free port, which Address reads after the start.
    /// </summary>
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly List<string> _events = [];

    public GHttpRequestTests() => _listener.Start();

    public void Dispose() => _listener.Stop();

    [Theory]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 2\r\nCF-Ray: 7\r\n\r\nhi", "load 200 hi 7")]
    [InlineData("HTTP/1.1 500 Bad\r\nContent-Length: 4\r\n\r\noops", "error 500 oops")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 20\r\n\r\nhalf", "error 0")]
    [InlineData("no HTTP at all\r\n\r\n", "error 0")]
    public void AnswerReachesTheRightCallbackOnTheMainThread(string answer, string expected)
    {
        var request = Request();
        request.Send();
        // The & within the value must be escaped, or it would begin another parameter.
        Assert.Contains("a%20b=1%262", Answer(answer).Split('\r')[0]);

        PumpUntil(() => _events.Count > 0);

        Assert.Equal(expected, string.Join("; ", _events).Trim());
    }

    [Fact]
    public void ABodyHasOneType()
    {
        var request = new GHttpRequest(Address) { IsPost = true, Body = "{}", Headers = [new("Content-Type", "application/json")] };
        request.Send();

        var type = Answer("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n").Split("\r\n").Single(line => line.StartsWith("Content-Type"));

        Assert.Equal("Content-Type: application/json", type);
    }

    [Fact]
    public void AbortReportsAndCloseSilences()
    {
        var aborted = Request();
        var closed = Request();
        aborted.Send();
        closed.Send();

        // Neither request is answered, so the only possible reports come from ending them. The
        // extra wait and pump give the closed one time to report wrongly.
        closed.Close();
        aborted.Abort();
        PumpUntil(() => _events.Count > 0);
        Thread.Sleep(50);
        Engine.Instance.MainThread.Pump(error => throw error);

        Assert.Equal(["error 0 "], _events);
    }

    private string Address => $"http://127.0.0.1:{((IPEndPoint)_listener.LocalEndpoint).Port}/x";

    private GHttpRequest Request() => new(Address)
    {
        Parameters = [new("a b", "1&2")],
        OnLoad = r => _events.Add($"load {r.Status} {r.Text} {r.GetResponseHeader("cf-ray")}"),
        OnError = r => _events.Add($"error {r.Status} {r.Text}"),
    };

    private string Answer(string answer)
    {
        // The connection closes on return, so an answer that promised 20 bytes and sent 4 is seen
        // as broken off.
        using var client = _listener.AcceptTcpClient();
        var buffer = new byte[4096];
        var length = client.GetStream().Read(buffer);
        client.GetStream().Write(Encoding.UTF8.GetBytes(answer));
        return Encoding.UTF8.GetString(buffer, 0, length);
    }

    private static void PumpUntil(Func<bool> done)
    {
        // After a minute the loop just ends, and the assertion that follows reports what is
        // missing.
        var end = Environment.TickCount64 + 60_000;
        while (!done() && Environment.TickCount64 < end)
        {
            Engine.Instance.MainThread.Pump(error => throw error);
            Thread.Sleep(1);
        }
    }
}
