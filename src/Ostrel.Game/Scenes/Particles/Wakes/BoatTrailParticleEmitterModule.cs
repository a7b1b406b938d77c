/*
 * Places foam at the boat's stern side when it is born and then only fades and grows it, with
 * numbers from the emitter, so that fishing boats and the treasure hunt share it.
 */
namespace Ostrel.Game.Scenes;

/// <summary>Foam stays a little behind the boat, grows and fades.</summary>
public sealed class BoatTrailParticleEmitterModule : ParticleEmitterModule<BoatTrailParticleEmitter>
{
    private const double Behind = 5;

    protected override void Spawn(BoatTrailParticleEmitter emitter, GParticle particle, ParticleEmitterData data)
    {
        var boat = emitter.View;
        // A boat at 100 with direction 1 on this axis leaves its foam at 95.
        particle.X = boat.IsoX - boat.Direction.X * Behind;
        particle.Y = boat.IsoY - boat.Direction.Y * Behind;
        particle.Rotation = boat.ParticleRotation;
    }

    protected override void Update(BoatTrailParticleEmitter emitter, GParticle particle, ParticleEmitterData data, double deltaTime)
    {
        var life = Age(particle, deltaTime, emitter.Duration);
        particle.Alpha = EaseOutQuad(life, emitter.InitialAlpha, -emitter.InitialAlpha);
        particle.ScaleX = particle.ScaleY = Lerp(life, emitter.InitialScale, emitter.EndScale);
    }
}
