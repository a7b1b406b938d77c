/*
 * Feeds a block of memory to a reader one byte per call, however large the buffer, so the reader
 * cannot buffer ahead and Consumed tells where the packed data ended.
 */
namespace Ostrel.UI;

/// <summary>Hands out one byte a read: the unpacker then stops exactly at the end of the packed data.</summary>
internal sealed class ByteByByteStream(ReadOnlyMemory<byte> data) : Stream
{
    public int Consumed { get; private set; }

    public override bool CanRead => true;

    public override bool CanSeek => false;

    public override bool CanWrite => false;

    public override long Length => data.Length;

    public override long Position
    {
        get => Consumed;
        set => throw new NotSupportedException();
    }

    public override int Read(Span<byte> buffer)
    {
        // Returning 0 tells the reader that the data is over; an empty buffer also gets 0, without
        // moving Consumed.
        if (Consumed == data.Length || buffer.IsEmpty)
            return 0;
        buffer[0] = data.Span[Consumed++];
        return 1;
    }

    /// <summary>
    /// Delegates to the span version, so both share one count.
    /// </summary>
    public override int Read(byte[] buffer, int offset, int count) => Read(buffer.AsSpan(offset, count));

    public override void Flush()
    {
    }

    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();

    public override void SetLength(long value) => throw new NotSupportedException();

    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();
}
