namespace Ostrel.Game.Scenes;

/// <summary>The place of a splash. The manager of its particles lets go of it when the last drop is gone.</summary>
public sealed class WaterClickView(double x, double y) : IParticlesOwner
{
    private const int Splash = 7;

    public double InitialScale { get; set; } = 0.4;

    public double EndScale { get; set; } = 4.8;

    public IReadOnlyList<ParticleData> Particles { get; } = [new(Splash)];

    public double IsoX => x;

    public double IsoY => y;

    public double IsoZ => 0;

    public double RotationX => 0;

    public double RotationY => 0;

    public double RotationZ => 0;
}
