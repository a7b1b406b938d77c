/*
 * Copies the device's pixels into an array, four bytes each, and has SDL write them as a PNG; a
 * failed write throws.
 */
using System.Drawing;
using SDL;
using static SDL.SDL3;

namespace Devari2D.Desktop;

public static class Screenshot
{
    /// <summary>Writes the frame last drawn as a PNG file.</summary>
    public static unsafe void Save(IGraphicsDevice graphics, Size size, string path)
    {
        var pixels = new byte[size.Width * size.Height * 4];
        graphics.ReadPixels(pixels);
        fixed (byte* first = pixels)
        {
            // The surface borrows the array's memory, so the array must stay pinned until the
            // surface is destroyed.
            var surface = SDL_CreateSurfaceFrom(
                size.Width, size.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, (nint)first, size.Width * 4);
            var saved = SDL_SavePNG(surface, path);
            SDL_DestroySurface(surface);
            if (!saved)
                throw new IOException($"{path}: {SDL_GetError()}");
        }
    }
}
