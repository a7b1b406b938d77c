/*
 * Shapes the sparks of a spiral burst. Spawn moves the emitter on to its next place and draws the
 * spark's life and look once into its data; Update derives speed, turn, alpha and size from the
 * part of life passed.
 */
namespace Ostrel.Game.Scenes;

/// <summary>The sparks of a spiral gather speed outwards and downwards. Speeds are those at the end of life, in a sixtieth of a second.</summary>
public sealed class FireworkEmitterModule : ParticleEmitterModule<FireworkParticleEmitter>
{
    private const double Gravity = 10;
    private const double Velocity = 7;
    private const double VelocityVariance = 4;
    private const double InitialAlpha = 0.8;
    private const double InitialAlphaVariance = 0.2;
    private const double EndAlpha = 0.2;
    private const double InitialScale = 0.6;
    private const double InitialScaleVariance = 0.4;
    private const double EndScale = 0.3;

    protected override void Spawn(FireworkParticleEmitter emitter, GParticle particle, ParticleEmitterData data)
    {
        // One draw serves all values, so a spark that lives longer is also faster, brighter and
        // larger: 0.5 gives velocity 9, alpha 0.9 and scale 0.8.
        var strength = Chance;
        // Must come before Angle and Radius are read, or sparks would share places.
        emitter.NextParticle();
        data.Duration = emitter.Duration + strength * emitter.DurationVariance;
        data.Angle = emitter.Angle * Math.Tau;
        data.Velocity = Velocity + strength * VelocityVariance;
        data.InitialAlpha = InitialAlpha + strength * InitialAlphaVariance;
        data.InitialScale = InitialScale + strength * InitialScaleVariance;
        particle.X = Math.Cos(data.Angle) * emitter.Radius + emitter.XOffset;
        particle.Y = Math.Sin(data.Angle) * emitter.Radius + emitter.YOffset;
        particle.Texture = emitter.BurstTexture;
    }

    protected override void Update(FireworkParticleEmitter emitter, GParticle particle, ParticleEmitterData data, double deltaTime)
    {
        var life = Age(particle, deltaTime, data.Duration);
        var speed = EaseOutQuint(life, 0, data.Velocity);
        // Y grows downwards, so the pull is added: a spark sent straight up with velocity 7 ends
        // at -7 + 10 = 3, falling.
        var (right, down) = (speed * Math.Cos(data.Angle), EaseInSine(life, 0, Gravity) + speed * Math.Sin(data.Angle));
        particle.X += Utils.StepToDeltaTime(deltaTime, right);
        particle.Y += Utils.StepToDeltaTime(deltaTime, down);
        particle.Rotation = Math.Atan2(down, right);
        // The easing takes a change, not an end value: from 0.8 to 0.2 it is -0.6.
        particle.Alpha = EaseInQuad(life, data.InitialAlpha, EndAlpha - data.InitialAlpha);
        particle.ScaleX = EaseInQuad(life, data.InitialScale, EndScale - data.InitialScale);
        particle.ScaleY = particle.ScaleX * 0.5;
    }
}
