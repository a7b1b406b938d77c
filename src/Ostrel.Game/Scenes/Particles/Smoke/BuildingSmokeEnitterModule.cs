/*
 * Gives each puff over a working building its drift, rise, tilt and scales at birth; the inherited
 * update works from the stored numbers and leaves the tilt alone.
 */
namespace Ostrel.Game.Scenes;

/// <summary>Smoke leans the way that it drifts.</summary>
public sealed class BuildingSmokeEnitterModule : BuildingEmitterModule
{
    private const double DispersionVariance = 10;
    private const double EnergyY = 50;
    private const double EnergyYVariance = 20;
    private const double InitialRotationVariance = Math.PI / 2;
    private const double InitialScale = 0.05;
    private const double EndScale = 0.4;
    private const double EndScaleVariance = 0.3;

    protected override void Spawn(BuildingParticleEmitter emitter, GParticle particle, ParticleEmitterData data)
    {
        data.EnergyX = (emitter.Dispersion + RandomNumber(-DispersionVariance, DispersionVariance, Chance)) * 0.01;
        data.EnergyY = (EnergyY + RandomNumber(-EnergyYVariance, EnergyYVariance, Chance)) * 0.01;
        // Sign and size follow the drift: 0.1 to the right gives a quarter turn, none leaves the
        // puff upright.
        particle.Rotation = InitialRotationVariance * data.EnergyX * 10;
        (data.InitialScale, data.EndScale) = (InitialScale, EndScale + Chance * EndScaleVariance);
    }
}
