/*
 * Shows an open file as a read-only stream whose byte 0 lies at a given offset, so that the MP3
 * decoder begins at the first sound frame. Position, length and seeks are shifted by that offset;
 * reads go straight to the file and move its one cursor.
 */
namespace Devari2D;

/// <summary>The frames of a sound file without what stands before them.</summary>
internal sealed class AudioPart : Stream
{
    private readonly Stream _file;
    private readonly long _start;

    public AudioPart(Stream file, long start)
    {
        _file = file;
        _start = start;
        file.Position = start;
    }

    public override bool CanRead => true;

    public override bool CanSeek => true;

    public override bool CanWrite => false;

    public override long Length => _file.Length - _start;

    public override long Position
    {
        get => _file.Position - _start;
        set => _file.Position = value + _start;
    }

    public override int Read(byte[] buffer, int offset, int count) => _file.Read(buffer, offset, count);

    public override int Read(Span<byte> buffer) => _file.Read(buffer);

    /// <summary>
    /// Only a seek from the beginning needs the shift. With a start of 100 in a file of 500 bytes,
    /// Seek(-10, End) goes to 490 and returns 390.
    /// </summary>
    public override long Seek(long offset, SeekOrigin origin) =>
        _file.Seek(origin == SeekOrigin.Begin ? offset + _start : offset, origin) - _start;

    public override void Flush()
    {
    }

    public override void SetLength(long value) => throw new NotSupportedException();

    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();
}
