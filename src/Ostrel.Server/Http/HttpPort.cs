using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Ostrel.Server;

/// <summary>
/// A free port on this machine's loopback address, closed to the network. It is bound at once and keeps callers waiting until
/// the web server behind it is up, so that the start of the game need not wait for that.
/// </summary>
internal sealed class HttpPort : IDisposable
{
    // Any program on this machine may connect: together these bound what strangers can make the server hold.
    private const int MaxConnections = 256;
    private const int MaxHeadBytes = 16 * 1024;
    private const int MaxBufferedBytes = 64 * 1024;

    private readonly Socket _socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
    private readonly HttpExchange _exchange;
    private readonly Action<string> _log;
    private Task<KestrelServer?>? _server;

    /// <param name="refusal">Sees only the head of a request; null lets its body be read.</param>
    public HttpPort(Func<ServerRequest, ServerAnswer?> refusal, Func<ServerRequest, ServerAnswer> answer, Action<string> log)
    {
        _exchange = new HttpExchange(refusal, answer, log);
        _log = log;
        _socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        _socket.Listen();
        Number = ((IPEndPoint)_socket.LocalEndPoint!).Port;
    }

    public int Number { get; }

    public void Open() => _server = Task.Run(StartAsync);

    public void Dispose()
    {
        // On a worker: the caller's thread may run nothing else while it waits here.
        Task.Run(async () => (_server is null ? null : await _server.ConfigureAwait(false))?.Dispose()).Wait();
        _socket.Dispose();
    }

    private async Task<KestrelServer?> StartAsync()
    {
        var options = new KestrelServerOptions { AddServerHeader = false };
        options.Listen(IPAddress.Loopback, Number, static listen => listen.Protocols = HttpProtocols.Http1);
        options.Limits.MaxConcurrentConnections = MaxConnections;
        options.Limits.MaxRequestHeadersTotalSize = MaxHeadBytes;
        options.Limits.RequestHeadersTimeout = HttpExchange.Patience;
        var transport = new SocketTransportOptions { CreateBoundListenSocket = _ => _socket, MaxReadBufferSize = MaxBufferedBytes };
        // Its own log would name the addresses asked for, and they hold the secret.
        var silent = NullLoggerFactory.Instance;
        var server = new KestrelServer(Options.Create(options), new SocketTransportFactory(Options.Create(transport), silent), silent);
        try
        {
            await server.StartAsync(_exchange, CancellationToken.None).ConfigureAwait(false);
            return server;
        }
        catch (Exception error)
        {
            // Without the port the game's requests fail at once, and it says so.
            _log($"The port could not be served: {error}");
            server.Dispose();
            _socket.Dispose();
            return null;
        }
    }
}
