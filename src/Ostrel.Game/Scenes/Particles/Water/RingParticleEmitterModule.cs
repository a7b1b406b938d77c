/*
 * Spreads and tilts the rings around barrels and chests. The emitter has already taken the place
 * of the floating thing, so Spawn draws only the tilt.
 */
namespace Ostrel.Game.Scenes;

/// <summary>A ring spreads, comes and goes, and tilts in the second half of its life.</summary>
public abstract class RingParticleEmitterModule : ParticleEmitterModule<RingParticleEmitter>
{
    /// <summary>Radians, to either side.</summary>
    private const double EndRotation = 0.2;

    protected sealed override void Spawn(RingParticleEmitter emitter, GParticle particle, ParticleEmitterData data) =>
        data.EndRotation = (2 * Chance - 1) * EndRotation;

    protected sealed override void Update(RingParticleEmitter emitter, GParticle particle, ParticleEmitterData data, double deltaTime)
    {
        var life = Age(particle, deltaTime, emitter.Duration);
        particle.Alpha = Sine(life, emitter.MaxAlpha);
        particle.ScaleX = particle.ScaleY = Lerp(life, emitter.InitialScale, emitter.EndScale);
        // The easing gets 1 to 2 here: the turn starts from zero at half of life and swings to
        // minus EndRotation, so a drawn 0.2 ends at -0.2.
        if (life > 0.5)
            particle.Rotation = EaseInSine(life * 2, data.EndRotation, -data.EndRotation);
    }
}

public sealed class BarrelParticleEmitterModule : RingParticleEmitterModule;

public sealed class ChestWaveParticleEmitterModule : RingParticleEmitterModule;
