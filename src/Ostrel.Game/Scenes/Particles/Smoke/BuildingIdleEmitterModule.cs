/*
 * Draws each idle puff's drift, rise and scales once at birth; the inherited update then moves,
 * swells and fades the puff by them.
 */
namespace Ostrel.Game.Scenes;

/// <summary>Slow puffs that stay upright.</summary>
public sealed class BuildingIdleEmitterModule : BuildingEmitterModule
{
    private const double DispersionVariance = 15;
    private const double EnergyY = 15;
    private const double EnergyYVariance = 20;
    private const double InitialScale = 0.2;
    private const double EndScale = 0.4;

    protected override void Spawn(BuildingParticleEmitter emitter, GParticle particle, ParticleEmitterData data)
    {
        data.EnergyX = (emitter.Dispersion + RandomNumber(-DispersionVariance, DispersionVariance, Chance)) * 0.01;
        // The variance only adds here, so a puff rises 0.15 to 0.35 pixels a step.
        data.EnergyY = (EnergyY + RandomNumber(0, EnergyYVariance, Chance)) * 0.01;
        (data.InitialScale, data.EndScale) = (InitialScale, EndScale);
    }
}
