/*
 * Reads HTTP/1.x requests from one stream and writes the answers to it. ReadAsync gathers bytes in
 * _buffer until the blank line that ends the head, parses and drops the head, then gathers the
 * body by its Content-Length. Bytes beyond that request stay at the front of _buffer for the next
 * call, so reads must not overlap. A parsed head also sets KeepAlive, which WriteAsync states in
 * the answer.
 */
using System.Globalization;
using System.Text;

namespace Ostrel.Server;

/// <summary>Reads the requests of one connection, one after the other, and writes the answers. Only what the game sends is understood.</summary>
internal sealed class HttpConnection(Stream stream)
{
    public const int MaxBodyBytes = 1024 * 1024;
    private const int MaxHeadBytes = 16 * 1024;

    private byte[] _buffer = new byte[8 * 1024];
    private int _filled;

    public bool KeepAlive { get; set; } = true;

    /// <summary>The next request; null when the other side has closed the connection.</summary>
    public async Task<ServerRequest?> ReadAsync(CancellationToken cancel)
    {
        int headLength;
        // The search covers all held bytes again after each read, so an end split between two
        // reads is found, and a request that is already buffered needs no read.
        while ((headLength = _buffer.AsSpan(0, _filled).IndexOf("\r\n\r\n"u8)) < 0)
        {
            if (_filled >= MaxHeadBytes)
                throw new HttpRefusedException(431);
            // The stream may also end inside a head; the partial request is then dropped and
            // counts as a closed connection.
            if (!await FillAsync(cancel).ConfigureAwait(false))
                return null;
        }
        var lines = Encoding.Latin1.GetString(_buffer, 0, headLength).Split("\r\n");
        var headers = ReadHeaders(lines);
        var requestLine = lines[0].Split(' ');
        if (requestLine is not [var method, ['/', ..] target, "HTTP/1.1" or "HTTP/1.0"])
            throw new HttpRefusedException(400);
        KeepAlive = requestLine[2] == "HTTP/1.1"
            && !string.Equals(headers.GetValueOrDefault("Connection"), "close", StringComparison.OrdinalIgnoreCase);

        // The 4 bytes are the blank line's "\r\n\r\n"; after this the body starts at index 0,
        // where ReadBodyAsync expects it.
        Drop(headLength + 4);
        var body = await ReadBodyAsync(BodyLength(headers), cancel).ConfigureAwait(false);
        return body is null ? null : new ServerRequest(method, target.Split('?')[0], headers, body);
    }

    public async Task WriteAsync(ServerAnswer answer, CancellationToken cancel)
    {
        var head = $"HTTP/1.1 {answer.Status} {(answer.Status == 200 ? "OK" : "Refused")}\r\n"
            + $"Content-Type: {answer.ContentType}\r\n"
            + $"Content-Length: {answer.Body.Length}\r\n"
            + $"Connection: {(KeepAlive ? "keep-alive" : "close")}\r\n\r\n";
        // Head and body in one piece: two small packets would wait for each other.
        var bytes = new byte[head.Length + answer.Body.Length];
        Encoding.ASCII.GetBytes(head, bytes);
        answer.Body.CopyTo(bytes.AsMemory(head.Length));
        await stream.WriteAsync(bytes, cancel).ConfigureAwait(false);
    }

    private static Dictionary<string, string> ReadHeaders(string[] lines)
    {
        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var line in lines.AsSpan(1))
        {
            var colon = line.IndexOf(':', StringComparison.Ordinal);
            // A header given twice could mean one thing to the check and another to the reader.
            if (colon <= 0 || !headers.TryAdd(line[..colon], line[(colon + 1)..].Trim()))
                throw new HttpRefusedException(400);
        }
        return headers;
    }

    private static int BodyLength(Dictionary<string, string> headers)
    {
        if (headers.ContainsKey("Transfer-Encoding"))
            throw new HttpRefusedException(411);
        if (!headers.TryGetValue("Content-Length", out var text))
            return 0;
        // NumberStyles.None takes digits only: "12" passes, while "+12", "-1" and an empty value
        // give 400.
        if (!long.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var length))
            throw new HttpRefusedException(400);
        return length <= MaxBodyBytes ? (int)length : throw new HttpRefusedException(413);
    }

    private async Task<byte[]?> ReadBodyAsync(int length, CancellationToken cancel)
    {
        while (_filled < length)
        {
            if (!await FillAsync(cancel).ConfigureAwait(false))
                return null;
        }
        // A range of an array is a copy, so the shift in Drop cannot change the body handed out.
        var body = _buffer[..length];
        Drop(length);
        return body;
    }

    private async Task<bool> FillAsync(CancellationToken cancel)
    {
        // A full buffer would leave an empty target, and a read of 0 bytes would look like the end
        // of the stream.
        if (_filled == _buffer.Length)
            Array.Resize(ref _buffer, _buffer.Length * 2);
        var read = await stream.ReadAsync(_buffer.AsMemory(_filled), cancel).ConfigureAwait(false);
        _filled += read;
        return read > 0;
    }

    private void Drop(int count)
    {
        // The two ranges may overlap; CopyTo on spans handles that. With 100 bytes filled and 60
        // dropped, bytes 60 to 99 move to 0 to 39.
        _buffer.AsSpan(count, _filled - count).CopyTo(_buffer);
        _filled -= count;
    }
}
