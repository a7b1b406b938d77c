/*
 * Fires spiral bursts one after the other around points above its owner. SetUp takes the owner's
 * position and resets the count; each Fire picks a middle, restarts the spiral, emits the sparks
 * and sets the trigger for the next burst. FireworkEmitterModule calls NextParticle for each spark
 * and then reads the place from here.
 */
namespace Ostrel.Game.Scenes;

/// <summary>Five spirals of sparks above their owner.</summary>
public sealed class FireworkParticleEmitter(ParticleDefinition definition) : FireworkShowEmitter(definition)
{
    private const int BurstsOfAShow = 5;
    private const int XOffsetVariance = 100;
    private const int YOffsetMin = 100;
    private const int YOffsetVariance = 100;
    private const int MinAmount = 25;
    private const int MaxAmount = 35;
    private const int FirstRadius = 10;

    // Milliseconds.
    private const int MinDelay = 300;
    private const int MaxDelay = 800;

    private int _bursts;

    /// <summary>The middle of the present burst, from the owner.</summary>
    public double XOffset { get; private set; }

    public double YOffset { get; private set; }

    /// <summary>Where on the spiral the next spark lies, in turns and in pixels.</summary>
    public double Angle { get; private set; }

    public int Radius { get; private set; }

    public void NextParticle()
    {
        // A step is 0.06 to 0.15 of a turn. What passes 1 is dropped, not carried over: 0.95 + 0.1
        // starts the next ring at 0.
        Angle += Utils.RandomNumber(6, 15) * 0.01;
        if (Angle <= 1)
            return;
        Angle = 0;
        Radius += Utils.RandomNumber(10, 20);
    }

    protected override void SetUp(object owner)
    {
        var view = (IParticlesOwner)owner;
        (X, Y) = (view.IsoX, view.IsoY);
        (Duration, DurationVariance) = (0.6, 0.2);
        UseWorldSpace = false;
        _bursts = BurstsOfAShow;
    }

    protected override void Fire()
    {
        XOffset = Utils.RandomNumber(-XOffsetVariance, XOffsetVariance);
        YOffset = -(YOffsetMin + Utils.RandomNumber(0, YOffsetVariance));
        var amount = Utils.RandomNumber(MinAmount, MaxAmount);
        (Angle, Radius) = (0, FirstRadius);
        GetTexture();
        Burst(amount);
        // Counts the burst just fired, so five bursts need four triggers and the fifth sets none.
        if (--_bursts > 0)
            FireAgainAfter(Utils.RandomNumber(MinDelay, MaxDelay) * 0.001);
    }
}
