namespace Ostrel.Game.Scenes;

/// <summary>One ring a second around a thing that floats, where it lay when the effect began.</summary>
/// <param name="seconds">The life of a ring.</param>
public abstract class RingParticleEmitter(ParticleDefinition definition, double seconds, double maxAlpha, double initialScale, double endScale)
    : ParticleEmitter(definition)
{
    public double MaxAlpha => maxAlpha;

    public double InitialScale => initialScale;

    public double EndScale => endScale;

    protected sealed override void SetUp(object owner)
    {
        var view = (IParticlesOwner)owner;
        (X, Y) = (view.IsoX, view.IsoY);
        Loop = true;
        Duration = seconds;
        Rate = new GCurve(1);
    }
}

public sealed class BarrelParticleEmitter(ParticleDefinition definition)
    : RingParticleEmitter(definition, seconds: 3, maxAlpha: 0.5, initialScale: 0.6, endScale: 1.3);

public sealed class ChestWaveParticleEmitter(ParticleDefinition definition)
    : RingParticleEmitter(definition, seconds: 2, maxAlpha: 0.4, initialScale: 0.4, endScale: 0.8);
