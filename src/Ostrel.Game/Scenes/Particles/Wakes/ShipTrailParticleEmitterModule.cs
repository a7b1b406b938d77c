/*
 * Sets each wave on the ship's line of travel at birth, then ages, fades and widens it. Sailing
 * ships and steamers share the module; what sets them apart comes from the Fit of their emitters.
 */
namespace Ostrel.Game.Scenes;

/// <summary>Waves stay where the ship made them, spread, and fade with the ship.</summary>
public sealed class ShipTrailParticleEmitterModule : ParticleEmitterModule<ShipTrailParticleEmitter>
{
    private const double Brightest = 0.3;

    protected override void Spawn(ShipTrailParticleEmitter emitter, GParticle particle, ParticleEmitterData data)
    {
        var ship = emitter.View;
        // Steamers leave ParticleDistance at zero, so theirs start at the middle.
        particle.X = ship.IsoX + ship.Direction.X * emitter.ParticleDistance;
        particle.Y = ship.IsoY + ship.Direction.Y * emitter.ParticleDistance;
        particle.Rotation = ship.ParticleRotation;
    }

    protected override void Update(ShipTrailParticleEmitter emitter, GParticle particle, ParticleEmitterData data, double deltaTime)
    {
        var life = AgeBehind(emitter.View, particle, deltaTime, emitter.Duration);
        particle.Alpha = FadeInAndOut(life, Brightest, emitter.InitialAlpha, 0) * emitter.View.Alpha;
        // Eased once for both axes: the wave spreads quickly at first and has done about 0.71 of
        // it at half of life.
        var spread = EaseOutSine(life, 0, 1);
        particle.ScaleX = Lerp(spread, emitter.InitialScaleX, emitter.EndScaleX);
        particle.ScaleY = Lerp(spread, emitter.InitialScaleY, emitter.EndScaleY);
    }
}
