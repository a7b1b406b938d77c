namespace Devari2D;

/// <summary>
/// A transformation of the plane: x' = A·x + C·y + Tx, y' = B·x + D·y + Ty.
/// Every change is applied after the earlier ones.
/// </summary>
public sealed class GMatrix
{
    public double A { get; set; } = 1;

    public double B { get; set; }

    public double C { get; set; }

    public double D { get; set; } = 1;

    public double Tx { get; set; }

    public double Ty { get; set; }

    public void Identity()
    {
        A = D = 1;
        B = C = Tx = Ty = 0;
    }

    public void Scale(double x, double y)
    {
        A *= x;
        C *= x;
        Tx *= x;
        B *= y;
        D *= y;
        Ty *= y;
    }

    /// <summary>Turns by an angle in radians, clockwise on the screen.</summary>
    public void Rotate(double angle)
    {
        var (sin, cos) = Math.SinCos(angle);
        (A, B) = (A * cos - B * sin, A * sin + B * cos);
        (C, D) = (C * cos - D * sin, C * sin + D * cos);
        (Tx, Ty) = (Tx * cos - Ty * sin, Tx * sin + Ty * cos);
    }

    public void Translate(double x, double y)
    {
        Tx += x;
        Ty += y;
    }
}
