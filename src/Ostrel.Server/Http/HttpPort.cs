using System.Net;
using System.Net.Sockets;

namespace Ostrel.Server;

/// <summary>
/// A free port on this machine's loopback address, closed to the network. Plain sockets: a web framework would cost the
/// player half a second at every start.
/// </summary>
internal sealed class HttpPort : IDisposable
{
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly CancellationTokenSource _closed = new();
    private readonly Func<ServerRequest, ServerAnswer> _answer;
    private readonly Action<string> _log;

    public HttpPort(Func<ServerRequest, ServerAnswer> answer, Action<string> log)
    {
        _answer = answer;
        _log = log;
        _listener.Start();
        Number = ((IPEndPoint)_listener.LocalEndpoint).Port;
    }

    public int Number { get; }

    public void Open() => _ = Task.Run(AcceptAsync);

    public void Dispose()
    {
        _closed.Cancel();
        _listener.Dispose();
    }

    private async Task AcceptAsync()
    {
        while (true)
        {
            try
            {
                var client = await _listener.AcceptTcpClientAsync(_closed.Token).ConfigureAwait(false);
                _ = Task.Run(() => ServeAsync(client));
            }
            catch (SocketException)
            {
                // A caller that hung up before it was accepted; or no more files may be opened, which takes a moment to pass.
                await Task.Delay(50).ConfigureAwait(false);
            }
            catch (Exception error) when (error is OperationCanceledException or InvalidOperationException)
            {
                return;
            }
        }
    }

    private async Task ServeAsync(TcpClient client)
    {
        using (client)
        {
            client.NoDelay = true;
            var connection = new HttpConnection(client.GetStream());
            try
            {
                while (connection.KeepAlive && await connection.ReadAsync(_closed.Token).ConfigureAwait(false) is { } request)
                    await connection.WriteAsync(Answer(request), _closed.Token).ConfigureAwait(false);
            }
            catch (HttpRefusedException refused)
            {
                await RefuseAsync(client, connection, refused.Status).ConfigureAwait(false);
            }
            catch (Exception error) when (error is IOException or OperationCanceledException)
            {
                // The game has closed the connection, or the server stops.
            }
        }
    }

    private ServerAnswer Answer(ServerRequest request)
    {
        try
        {
            return _answer(request);
        }
        catch (Exception error)
        {
            _log($"{request.Method} failed: {error}");
            return ServerAnswer.Refused(500);
        }
    }

    /// <summary>Says no, then swallows what is still coming: closing at once would reset the connection and lose the answer.</summary>
    private static async Task RefuseAsync(TcpClient client, HttpConnection connection, int status)
    {
        try
        {
            using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(2));
            connection.KeepAlive = false;
            await connection.WriteAsync(ServerAnswer.Refused(status), patience.Token).ConfigureAwait(false);
            // The client hands out no stream once one direction is shut.
            var stream = client.GetStream();
            client.Client.Shutdown(SocketShutdown.Send);
            var rest = new byte[16 * 1024];
            while (await stream.ReadAsync(rest, patience.Token).ConfigureAwait(false) > 0)
            {
            }
        }
        catch (Exception error) when (error is IOException or SocketException or OperationCanceledException)
        {
            // It did not want to hear it.
        }
    }
}
