namespace Devari2D;

public sealed class G3DTexture(string name, string relativePath) : G3DNode(name)
{
    /// <summary>At first a path with backslashes, afterwards the id of a registered texture.</summary>
    public string RelativePath { get; set; } = relativePath;
}
