namespace Ostrel.Game.Scenes;

/// <summary>Three rings at once where the player has tapped the water.</summary>
public sealed class WaterClickParticleEmitter(ParticleDefinition definition) : ParticleEmitter(definition)
{
    public double InitialScale { get; private set; }

    public double EndScale { get; private set; }

    protected override void SetUp(object owner)
    {
        var view = (WaterClickView)owner;
        (X, Y, InitialScale, EndScale) = (view.IsoX, view.IsoY, view.InitialScale, view.EndScale);
        Duration = 0.5;
        BurstDistribution = [0.01, 3];
    }
}
