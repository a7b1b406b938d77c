namespace Devari2D;

public enum DrawKind : byte
{
    Quads,
    Model,
    ClearDepth,
}

/// <summary>One draw of a frame. First and Count are quads, or First is the number of the model.</summary>
public struct DrawCommand
{
    public DrawKind Kind;
    public DrawState State;
    public int First;
    public int Count;
}
