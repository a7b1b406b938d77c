using System.Numerics;

namespace Devari2D;

/// <summary>
/// A transformation of space. "Append" acts after what the matrix already does, "prepend" before it.
/// Turns are right-handed, in degrees.
/// </summary>
public sealed class GMatrix3D
{
    private Matrix4x4 _matrix = Matrix4x4.Identity;

    public ref readonly Matrix4x4 Value => ref _matrix;

    public GMatrix3D Identity()
    {
        _matrix = Matrix4x4.Identity;
        return this;
    }

    public GMatrix3D Clone() => new() { _matrix = _matrix };

    /// <summary>False when there is no way back; the matrix then stays as it is.</summary>
    public bool Invert()
    {
        if (!Matrix4x4.Invert(_matrix, out var inverse))
            return false;
        _matrix = inverse;
        return true;
    }

    public GMatrix3D Append(GMatrix3D other)
    {
        _matrix *= other._matrix;
        return this;
    }

    public GMatrix3D AppendScale(double x, double y, double z)
    {
        _matrix *= Matrix4x4.CreateScale((float)x, (float)y, (float)z);
        return this;
    }

    public GMatrix3D AppendRotation(double degrees, GVector3D axis)
    {
        var direction = new Vector3((float)axis.X, (float)axis.Y, (float)axis.Z);
        _matrix *= Matrix4x4.CreateFromAxisAngle(Vector3.Normalize(direction), (float)(degrees * Math.PI / 180));
        return this;
    }

    public GMatrix3D AppendTranslation(double x, double y, double z)
    {
        _matrix *= Matrix4x4.CreateTranslation((float)x, (float)y, (float)z);
        return this;
    }

    public GMatrix3D PrependScale(double x, double y, double z)
    {
        _matrix = Matrix4x4.CreateScale((float)x, (float)y, (float)z) * _matrix;
        return this;
    }

    public GVector3D TransformVector(GVector3D vector)
    {
        var result = Vector3.Transform(new Vector3((float)vector.X, (float)vector.Y, (float)vector.Z), _matrix);
        return new GVector3D(result.X, result.Y, result.Z);
    }
}
