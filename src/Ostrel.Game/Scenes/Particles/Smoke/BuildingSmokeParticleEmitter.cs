/*
 * Emits ten puffs a second, each living three seconds, in one wind drawn anew at each start.
 */
namespace Ostrel.Game.Scenes;

/// <summary>The smoke of a workshop at work.</summary>
public sealed class BuildingSmokeParticleEmitter(ParticleDefinition definition) : BuildingParticleEmitter(definition)
{
    protected override void SetUp(object owner)
    {
        base.SetUp(owner);
        Duration = 3;
        Rate = new GCurve(10);
        Dispersion = -20 + 40 * Random.Shared.NextDouble();
    }
}
