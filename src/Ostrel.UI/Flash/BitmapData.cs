namespace Ostrel.UI;

/// <summary>What a display list knows of a picture.</summary>
public sealed class BitmapData(int width, int height) : IDisposable
{
    public int Width { get; private set; } = width;

    public int Height { get; private set; } = height;

    public void Dispose() => Width = Height = 0;
}
