namespace Devari2D;

public static class GProjectionMatrix
{
    /// <summary>The far distance; read it whenever a camera matrix is built.</summary>
    public static double Far { get; set; } = 4000;
}
