using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <summary>A spark of a trail stays where it was born, flares up and shrinks away.</summary>
public sealed class UITrailParticleEmitterModule : ParticleEmitterModule<UITrailParticleEmitter>
{
    /// <summary>The life of a spark as a part of the time for which the trail emits.</summary>
    private const double Life = 0.1;
    private const double EndAlpha = 0.1;
    private const double InitialScale = 1.4;
    private const double EndScale = 0.3;

    protected override void Spawn(UITrailParticleEmitter emitter, GParticle particle, ParticleEmitterData data) =>
        (particle.X, particle.Y) = (emitter.Data.X, emitter.Data.Y);

    protected override void Update(UITrailParticleEmitter emitter, GParticle particle, ParticleEmitterData data, double deltaTime)
    {
        var life = Age(particle, deltaTime, emitter.Duration * Life);
        particle.Alpha = FadeInAndOut(life, 0.5, 1, EndAlpha);
        particle.ScaleX = particle.ScaleY = EaseOutSine(life, InitialScale, EndScale - InitialScale);
    }
}
