using System.Runtime.InteropServices;

namespace Devari2D;

/// <summary>
/// The colours of a picture on their way from its file to the graphics card: tens of megabytes for a moment. They lie outside
/// the collected heap, so that they are gone as soon as they have arrived.
/// </summary>
internal sealed unsafe class PixelBuffer(int length) : IDisposable
{
    private byte* _start = (byte*)NativeMemory.Alloc((nuint)length);

    ~PixelBuffer() => Free();

    public Span<byte> Bytes => _start is null ? throw new ObjectDisposedException(nameof(PixelBuffer)) : new Span<byte>(_start, length);

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    private void Free()
    {
        NativeMemory.Free(_start);
        _start = null;
    }
}
