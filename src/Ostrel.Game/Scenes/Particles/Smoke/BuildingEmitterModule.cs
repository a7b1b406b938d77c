namespace Ostrel.Game.Scenes;

/// <summary>Puffs over a roof rise, drift aside, swell and fade. Drifts are drawn in hundredths of a pixel in a sixtieth of a second.</summary>
public abstract class BuildingEmitterModule : ParticleEmitterModule<BuildingParticleEmitter>
{
    protected sealed override void Update(BuildingParticleEmitter emitter, GParticle particle, ParticleEmitterData data, double deltaTime)
    {
        var life = Age(particle, deltaTime, emitter.Duration);
        emitter.FollowBuilding();
        particle.X += Utils.StepToDeltaTime(deltaTime, data.EnergyX);
        particle.Y -= Utils.StepToDeltaTime(deltaTime, data.EnergyY);
        particle.Alpha = EaseInSine(life, 1, -1);
        particle.ScaleX = particle.ScaleY = Lerp(life, data.InitialScale, data.EndScale);
    }
}
