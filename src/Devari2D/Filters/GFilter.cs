namespace Devari2D;

/// <summary>Draws pictures through a shader.</summary>
public abstract class GFilter(string shaderName)
{
    public GMaterial Material { get; } = new(shaderName);

    /// <summary>Called before every draw with the filter, to fill the material's parameters.</summary>
    public virtual void Bind()
    {
    }
}
