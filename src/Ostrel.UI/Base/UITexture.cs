namespace Ostrel.UI;

/// <summary>A picture as layouts and controls know it; the back-end knows how to draw it.</summary>
public interface UITexture : IDisposable
{
    double Width { get; }

    double Height { get; }

    /// <summary>The back-end's own texture.</summary>
    object? Source { get; }

    UITexture SetDebugId(string name);
}
