namespace Ostrel.Game.Scenes;

/// <summary>
/// What tells one particle from the others of its emitter. All kinds have this one record, so that a particle of the pool never
/// needs a new one; each sets what it reads.
/// </summary>
public sealed class ParticleEmitterData
{
    /// <summary>Its life in seconds.</summary>
    public double Duration { get; set; }

    /// <summary>The drift of a step.</summary>
    public double EnergyX { get; set; }

    public double EnergyY { get; set; }

    public double InitialAlpha { get; set; }

    /// <summary>The alpha that a step takes.</summary>
    public double Fade { get; set; }

    public double InitialScale { get; set; }

    public double EndScale { get; set; }

    /// <summary>Radians.</summary>
    public double EndRotation { get; set; }

    /// <summary>The direction of its flight, in radians.</summary>
    public double Angle { get; set; }

    public double Velocity { get; set; }
}
