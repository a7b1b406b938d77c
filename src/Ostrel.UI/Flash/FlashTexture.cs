/*
 * Keeps the size given at construction and a debug name for the textures of a display list, while
 * subclasses supply the source object and release it in Dispose.
 */
namespace Ostrel.UI;

/// <summary>What the textures of a display list share.</summary>
public abstract class FlashTexture(double width, double height) : UITexture
{
    private string _name = "";

    public double Width { get; } = width;

    public double Height { get; } = height;

    public abstract object? Source { get; }

    public UITexture SetDebugId(string name)
    {
        _name = "T" + name;
        return this;
    }

    public virtual void Dispose()
    {
    }

    public override string ToString() => _name;
}
