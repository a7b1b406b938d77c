/*
 * Runs the smoke of steamers in two stages: Spawn draws a puff's numbers and sets it at the
 * funnel's place on the flat picture, then Update moves it by them. One module serves all these
 * emitters, so it keeps nothing itself: a puff's numbers lie in its data, a ship's in the emitter.
 */
namespace Ostrel.Game.Scenes;

/// <summary>Puffs shoot out of the funnel, slow down, swell and drift off with the wind.</summary>
public sealed class SteamerSmokeParticleEmitterModule : ParticleEmitterModule<SteamSmokeParticleEmitter>
{
    // Drifts are in hundredths of a pixel in a sixtieth of a second: to the left, and upwards.
    private const double EnergyX = 20;
    private const double EnergyXVariance = 50;
    private const double EnergyY = 10;
    private const double EnergyYVariance = 10;

    private const double InitialScale = 0.1;
    private const double InitialScaleVariance = 0.05;
    private const double EndScale = 0.4;
    private const double EndScaleVariance = 0.3;
    private const double RotationVariance = Math.PI / 2;
    private const double Jitter = 2;

    protected override void Spawn(SteamSmokeParticleEmitter emitter, GParticle particle, ParticleEmitterData data)
    {
        data.EnergyX = (EnergyX + RandomNumber(-EnergyXVariance, EnergyXVariance, Chance)) * 0.01;
        data.EnergyY = (EnergyY + RandomNumber(-EnergyYVariance, EnergyYVariance, Chance)) * 0.01;
        // One draw sets both scales, so a puff born large ends large: 0.1 to 0.4 at size 0, 0.15
        // to 0.7 at size 1.
        var size = Chance;
        data.InitialScale = InitialScale + size * InitialScaleVariance;
        data.EndScale = EndScale + size * EndScaleVariance;
        // Needs the camera matrix, which the manager puts on the emitter when it creates it.
        var funnel = G3DScene.ProjectPoint(emitter.Offset3D, emitter.View.SceneMatrix, emitter.CameraMatrix!);
        var jitter = RandomNumber(-Jitter, Jitter, size);
        (particle.X, particle.Y) = (funnel.X + jitter, funnel.Y + jitter);
        particle.Rotation = RandomNumber(-RotationVariance, RotationVariance, Chance);
    }

    protected override void Update(SteamSmokeParticleEmitter emitter, GParticle particle, ParticleEmitterData data, double deltaTime)
    {
        var life = AgeBehind(emitter.View, particle, deltaTime, emitter.Duration);
        // Falls from 1 to 0, mostly early: at half of life about 0.03 is left.
        var push = EaseOutQuint(life, 1, -1);
        particle.X -= Utils.StepToDeltaTime(deltaTime, data.EnergyX);
        particle.Y -= Utils.StepToDeltaTime(deltaTime, push + data.EnergyY);
        particle.Alpha = EaseOutQuad(life, 1, -1) * emitter.View.Alpha;
        // The third argument is the change, not the end as in Lerp.
        particle.ScaleX = particle.ScaleY = EaseOutCubic(life, data.InitialScale, data.EndScale - data.InitialScale);
    }
}
