namespace Devari2D;

/// <summary>One particle. The object returns to the pool when it dies; what a module keeps in <see cref="Data"/> stays with it.</summary>
public sealed class GParticle
{
    public double X { get; set; }

    public double Y { get; set; }

    public double ScaleX { get; set; }

    public double ScaleY { get; set; }

    /// <summary>Radians, clockwise.</summary>
    public double Rotation { get; set; }

    public double Red { get; set; }

    public double Green { get; set; }

    public double Blue { get; set; }

    public double Alpha { get; set; }

    public GTexture? Texture { get; set; }

    /// <summary>The particle's age, counted by its modules.</summary>
    public double AccumulatedTime { get; set; }

    /// <summary>Set to end the particle with this update.</summary>
    public bool Die { get; set; }

    public object? Data { get; set; }

    internal void Begin(double x, double y, GTexture? texture)
    {
        (X, Y, Texture) = (x, y, texture);
        (ScaleX, ScaleY, Rotation) = (1, 1, 0);
        (Red, Green, Blue, Alpha) = (1, 1, 1, 1);
        (AccumulatedTime, Die) = (0, false);
    }
}
