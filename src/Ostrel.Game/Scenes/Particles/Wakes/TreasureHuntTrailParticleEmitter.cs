namespace Ostrel.Game.Scenes;

/// <summary>The foam behind the ship of the treasure hunt.</summary>
public sealed class TreasureHuntTrailParticleEmitter(ParticleDefinition definition) : BoatTrailParticleEmitter(definition)
{
    protected override void SetUp(object owner)
    {
        base.SetUp(owner);
        Duration = 1.25;
        (InitialAlpha, InitialScale, EndScale) = (0.8, 0.25, 0.55);
        Rate = new TrailCurve(View);
    }
}
