namespace Devari2D.Desktop;

/// <summary>Where a window stands on the screen, or stood before it took the whole of it.</summary>
public sealed record WindowPlace(int X, int Y, int Width, int Height)
{
    public bool Maximized { get; init; }

    public bool FullScreen { get; init; }
}
