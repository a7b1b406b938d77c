using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using StbImageSharp;

namespace Devari2D;

/// <summary>
/// A decoded picture and, from its first use on, its image on the GPU. The alpha of every pixel stays readable for hit tests.
/// </summary>
public sealed class GNativeImage : IDisposable
{
    /// <summary>Pictures also come from foreign addresses: none may take more memory than this many pixels a side.</summary>
    public const int MaxSize = 8192;

    private static ConcurrentDictionary<(int Length, int Hash), GNativeImage>? _decoded;

    /// <summary>Null when the picture is opaque all over, as the largest are.</summary>
    private readonly AlphaMask? _alpha;
    private readonly bool _mipmaps;
    private PixelBuffer? _pixels;
    private ITexture? _gpuTexture;
    private bool _disposed;

    /// <summary>From colours that are not multiplied by their alpha, 4 bytes a pixel, top row first.</summary>
    public GNativeImage(int width, int height, byte[] rgba, bool mipmaps = false)
        : this(width, height, Copy(rgba), mipmaps)
    {
    }

    private GNativeImage(int width, int height, PixelBuffer rgba, bool mipmaps)
    {
        var pixels = rgba.Bytes;
        if (width < 1 || height < 1 || width > MaxSize || height > MaxSize || pixels.Length != width * height * 4)
            throw new ArgumentException($"A picture of {width} x {height} pixels cannot have {pixels.Length} bytes.");
        Width = width;
        Height = height;
        _mipmaps = mipmaps;
        _pixels = rgba;
        var colors = MemoryMarshal.Cast<byte, uint>(pixels);
        if (!colors.ContainsAnyInRange(0u, 0xFEFFFFFF))
            return;
        _alpha = new AlphaMask(width, colors);
        Premultiply(colors);
    }

    private GNativeImage(GNativeImage unused, bool mipmaps) =>
        (Width, Height, _alpha, _pixels, _mipmaps) = (unused.Width, unused.Height, unused._alpha, unused._pixels, mipmaps);

    public int Width { get; }

    public int Height { get; }

    /// <summary>Goes on with its other side beyond its edges; decided by the first texture made of it.</summary>
    public bool Repeats { get; private set; }

    /// <summary>For tests, which start the game hundreds of times: from now on no file is decoded twice, whatever memory that takes.</summary>
    internal static void KeepDecoded() => _decoded ??= [];

    /// <summary>Decodes PNG or JPEG; safe on any thread. A bad picture raises an error that names it and its fault.</summary>
    public static GNativeImage Decode(byte[] file, string name, bool mipmaps = false)
    {
        if (_decoded is not { } decoded)
            return Read(file, name, mipmaps);
        var hash = default(HashCode);
        hash.AddBytes(file);
        return new GNativeImage(decoded.GetOrAdd((file.Length, hash.ToHashCode()), _ => Read(file, name, mipmaps)), mipmaps);
    }

    public byte GetAlpha(int x, int y) =>
        _alpha?[Math.Clamp(x, 0, Width - 1), Math.Clamp(y, 0, Height - 1)] ?? byte.MaxValue;

    public void Dispose()
    {
        if (_disposed)
            return;
        _disposed = true;
        DropPixels();
        _gpuTexture?.Dispose();
        _gpuTexture = null;
    }

    /// <summary>The image on the GPU, sent there at the first call, which decides about repeating and filtering.</summary>
    internal ITexture Upload(IGraphicsDevice device, bool repeat, GTextureFilteringType filtering)
    {
        ObjectDisposedException.ThrowIf(_disposed, this);
        if (_gpuTexture is null)
        {
            var options = new TextureOptions(repeat, filtering == GTextureFilteringType.Nearest, _mipmaps);
            _gpuTexture = device.CreateTexture(Width, Height, _pixels!.Bytes, options);
            Repeats = repeat;
            DropPixels();
        }
        return _gpuTexture;
    }

    private static PixelBuffer Copy(byte[] rgba)
    {
        var pixels = new PixelBuffer(rgba.Length);
        rgba.CopyTo(pixels.Bytes);
        return pixels;
    }

    private static GNativeImage Read(byte[] file, string name, bool mipmaps)
    {
        var (width, height) = ReadSize(file);
        if (width < 1 || height < 1)
            throw new InvalidDataException($"{name}: neither PNG nor JPEG, or cut off");
        if (width > MaxSize || height > MaxSize)
            throw new InvalidDataException($"{name}: {width} x {height} pixels, at most {MaxSize} x {MaxSize} are allowed");
        try
        {
            var pixels = PngDecoder.Decode(file) ?? Copy(ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha).Data);
            return new GNativeImage(width, height, pixels, mipmaps);
        }
        catch (Exception error)
        {
            throw new InvalidDataException($"{name}: damaged picture, {error.Message}", error);
        }
    }

    private static (int Width, int Height) ReadSize(ReadOnlySpan<byte> file)
    {
        // Elsewhere than here a header could name another size than the one that was checked.
        if (file.Length >= 24 && file.StartsWith(PngDecoder.Signature) && file[12..].StartsWith("IHDR"u8))
            return (BinaryPrimitives.ReadInt32BigEndian(file[16..]), BinaryPrimitives.ReadInt32BigEndian(file[20..]));
        return file.Length > 4 && file[0] == 0xFF && file[1] == 0xD8 ? ReadJpegSize(file) : default;
    }

    private static (int Width, int Height) ReadJpegSize(ReadOnlySpan<byte> file)
    {
        for (var at = 2; at + 9 <= file.Length && file[at] == 0xFF;)
        {
            var marker = file[at + 1];
            if (marker == 0xFF)
            {
                at++;
                continue;
            }
            // Start of frame; the markers between are tables.
            if (marker is >= 0xC0 and <= 0xCF and not (0xC4 or 0xC8 or 0xCC))
                return (BinaryPrimitives.ReadUInt16BigEndian(file[(at + 7)..]), BinaryPrimitives.ReadUInt16BigEndian(file[(at + 5)..]));
            at += 2 + BinaryPrimitives.ReadUInt16BigEndian(file[(at + 2)..]);
        }
        return default;
    }

    /// <summary>Multiplied colours keep clean edges when a picture is scaled.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Premultiply(Span<uint> pixels)
    {
        foreach (ref var pixel in pixels)
        {
            var alpha = pixel >> 24;
            if (alpha == 0)
                pixel = 0;
            else if (alpha < 255)
                pixel = Multiply(pixel & 0xFF00FF, alpha) | Multiply(pixel >> 8 & 0xFF, alpha) << 8 | alpha << 24;
        }
    }

    /// <summary>Pictures that tests keep decoded share theirs.</summary>
    private void DropPixels()
    {
        if (_decoded is null)
            _pixels?.Dispose();
        _pixels = null;
    }

    /// <summary>Of one colour, or of two that lie two bytes apart: divided by 255 and rounded.</summary>
    private static uint Multiply(uint colors, uint alpha)
    {
        var products = colors * alpha + 0x800080;
        return products + (products >> 8 & 0xFF00FF) >> 8 & 0xFF00FF;
    }
}
