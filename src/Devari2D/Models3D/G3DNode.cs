namespace Devari2D;

/// <summary>Something a 3D scene holds: a texture or a model.</summary>
public abstract class G3DNode(string name)
{
    public string Name { get; } = name;
}
