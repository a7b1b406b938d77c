namespace Devari2D;

/// <summary>
/// Changes colours by a matrix: rows for red, green, blue and alpha, each with factors for red, green, blue and alpha and an offset,
/// on colours from 0 to 1.
/// </summary>
public class GColorMatrixFilter : GFilter
{
    public GColorMatrixFilter()
        : base("Devari2D/ColorMatrixShader")
    {
        SetMatrix([1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0]);
    }

    public void SetMatrix(ReadOnlySpan<float> matrix)
    {
        if (matrix.Length != 20)
            throw new ArgumentException($"A colour matrix has 20 numbers, not {matrix.Length}.");
        Material.SetFloatArray("_ColorMatrix", matrix);
    }
}
