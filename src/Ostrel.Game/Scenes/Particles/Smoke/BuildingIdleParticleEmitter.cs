namespace Ostrel.Game.Scenes;

/// <summary>Three puffs every few seconds over a workshop that has nothing to do.</summary>
public sealed class BuildingIdleParticleEmitter(ParticleDefinition definition) : BuildingParticleEmitter(definition)
{
    protected override void SetUp(object owner)
    {
        base.SetUp(owner);
        Duration = Math.Ceiling((3 * Random.Shared.NextDouble() + 3) * 10) / 10;
        BurstDistribution = [0, 3];
        Dispersion = -15 + 30 * Random.Shared.NextDouble();
    }
}
