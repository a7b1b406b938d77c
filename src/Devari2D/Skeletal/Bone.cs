namespace Devari2D;

/// <summary>A bone in its present pose. A point of the bone lies at (x·A + y·B + WorldX, x·C + y·D + WorldY).</summary>
public sealed class Bone(BoneData data, Bone? parent)
{
    public BoneData Data { get; } = data;

    public double X { get; internal set; }

    public double Y { get; internal set; }

    public double Rotation { get; internal set; }

    public double ScaleX { get; internal set; }

    public double ScaleY { get; internal set; }

    public double A { get; private set; }

    public double B { get; private set; }

    public double C { get; private set; }

    public double D { get; private set; }

    public double WorldX { get; private set; }

    public double WorldY { get; private set; }

    internal void SetToRest() =>
        (X, Y, Rotation, ScaleX, ScaleY) = (Data.X, Data.Y, Data.Rotation, Data.ScaleX, Data.ScaleY);

    internal void UpdateWorldTransform()
    {
        var (sin, cos) = Math.SinCos(Rotation * Math.PI / 180);
        var (a, b, c, d) = (cos * ScaleX, -sin * ScaleY, sin * ScaleX, cos * ScaleY);
        if (parent is null)
        {
            // Files count y upwards, the screen downwards: the root turns the picture over for all below it.
            (A, B, C, D, WorldX, WorldY) = (a, b, -c, -d, X, -Y);
            return;
        }
        A = parent.A * a + parent.B * c;
        B = parent.A * b + parent.B * d;
        C = parent.C * a + parent.D * c;
        D = parent.C * b + parent.D * d;
        WorldX = parent.A * X + parent.B * Y + parent.WorldX;
        WorldY = parent.C * X + parent.D * Y + parent.WorldY;
    }
}
