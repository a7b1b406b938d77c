/*
 * Holds the boat and the numbers that the foam module reads while its particles live.
 */
namespace Ostrel.Game.Scenes;

/// <summary>The foam behind a fishing boat.</summary>
public class BoatTrailParticleEmitter(ParticleDefinition definition) : ParticleEmitter(definition)
{
    public IShipView View { get; private set; } = null!;

    public double InitialAlpha { get; protected set; }

    public double InitialScale { get; protected set; }

    public double EndScale { get; protected set; }

    /// <summary>
    /// The treasure hunt's emitter calls this first and then replaces the numbers, so View must be
    /// set here.
    /// </summary>
    protected override void SetUp(object owner)
    {
        View = (IShipView)owner;
        Loop = true;
        Duration = 1.5;
        (InitialAlpha, InitialScale, EndScale) = (1, 0.5, 1.1);
        Rate = new BoatCurve(View);
    }
}
