/*
 * Moves the sparks of a star by a velocity kept in each particle's data. Spawn copies it from the
 * emitter, which sets it anew for each spark; Update adds gravity, moves, fades and ends the
 * spark.
 */
namespace Ostrel.Game.Scenes;

/// <summary>The sparks of a star fly outwards, sink and fade, each at its own pace. A step is a thirtieth of a second.</summary>
public sealed class FireworkEmitterModule2 : ParticleEmitterModule<FireworkParticleEmitter2>
{
    private const double Step = 1000.0 / 30;
    private const double Gravity = 0.15;
    private const double FastestFade = 0.05;
    private const double Faintest = 0.05;

    protected override void Spawn(FireworkParticleEmitter2 emitter, GParticle particle, ParticleEmitterData data)
    {
        (data.Fade, data.EnergyX, data.EnergyY) = (FastestFade * Chance, emitter.VelX, emitter.VelY);
        (particle.ScaleX, particle.ScaleY, particle.Texture) = (0.4, 0.2, emitter.BurstTexture);
    }

    protected override void Update(FireworkParticleEmitter2 emitter, GParticle particle, ParticleEmitterData data, double deltaTime)
    {
        // May be a fraction: 50 milliseconds are 1.5 steps and add 0.225 to EnergyY.
        var steps = deltaTime / Step;
        data.EnergyY += steps * Gravity;
        particle.Alpha -= steps * data.Fade;
        particle.X += steps * data.EnergyX;
        particle.Y += steps * data.EnergyY;
        particle.Rotation = steps > 0 ? Math.Atan2(data.EnergyY, data.EnergyX) : 0;
        // No lifespan is counted here, so a spark that hardly fades lives until it falls past
        // KillY.
        particle.Die |= particle.Alpha < Faintest || particle.Y > emitter.KillY;
    }
}
