/*
 * Gives each ring of a splash its own random drift at birth, then ages it by the emitter's
 * numbers.
 */
namespace Ostrel.Game.Scenes;

/// <summary>The rings of a splash grow, fade and drift apart ever faster.</summary>
public sealed class WaterClickParticleEmitterModule : ParticleEmitterModule<WaterClickParticleEmitter>
{
    /// <summary>
    /// Centred on zero, so that rings part to all sides.
    /// </summary>
    protected override void Spawn(WaterClickParticleEmitter emitter, GParticle particle, ParticleEmitterData data) =>
        (data.EnergyX, data.EnergyY) = (Chance - 0.5, Chance - 0.5);

    protected override void Update(WaterClickParticleEmitter emitter, GParticle particle, ParticleEmitterData data, double deltaTime)
    {
        var life = Age(particle, deltaTime, emitter.Duration);
        particle.Alpha = 1 - life;
        particle.ScaleX = particle.ScaleY = Lerp(life, emitter.InitialScale, emitter.EndScale);
        // Scaled by life, so a ring starts still: a drift of 0.4 moves it 0.2 a step at half of
        // life.
        particle.X += Utils.StepToDeltaTime(deltaTime, life * data.EnergyX);
        particle.Y += Utils.StepToDeltaTime(deltaTime, life * data.EnergyY);
    }
}
