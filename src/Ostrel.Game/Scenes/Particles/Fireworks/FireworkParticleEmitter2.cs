/*
 * Fires stars at random places inside the rectangle of its FireworkParticleData. Each Fire emits
 * one star and, while Count is above 0, takes one off and sets the next trigger, so a Count of 5
 * left alone gives six stars. SpawnSpark passes place and velocity through the emitter's own
 * properties to FireworkEmitterModule2.
 */
namespace Ostrel.Game.Scenes;

/// <summary>Stars of sparks over the whole screen, one after the other.</summary>
public sealed class FireworkParticleEmitter2(ParticleDefinition definition) : FireworkShowEmitter(definition)
{
    private const double StarRadius = 80;
    private const int SparksOfALine = 10;
    private const int SparksOfACircle = 100;

    private FireworkParticleData _fireworkData = null!;

    /// <summary>Of the next spark, in pixels in a thirtieth of a second.</summary>
    public double VelX { get; private set; }

    public double VelY { get; private set; }

    /// <summary>A spark that falls below it is gone.</summary>
    public int KillY => _fireworkData.KillY;

    /// <summary>A ring of sparks from one point.</summary>
    public void SpawnCircle()
    {
        GetTexture();
        var center = DrawCenter();
        for (var spark = SparksOfACircle - 1; spark >= 0; spark--)
            SpawnSpark(center.X, center.Y, Math.Tau * spark / SparksOfACircle, 8 + 8 * Random.Shared.NextDouble());
    }

    /// <summary>
    /// Init stores the data before it calls this. The same object is kept, so a Count raised by
    /// EffectsScreen is seen at the next Fire.
    /// </summary>
    protected override void SetUp(object owner) => _fireworkData = (FireworkParticleData)ParticleData!;

    protected override void Fire()
    {
        SpawnStar();
        if (_fireworkData.Count <= 0)
            return;
        _fireworkData.Count--;
        FireAgainAfter(Utils.RandomNumber(5, 8) / 10.0);
    }

    private void SpawnStar()
    {
        GetTexture();
        var (x, y) = DrawCenter();
        var (points, jump) = FireworkParticleData.GetRandomPreset();
        // Drawn once for the whole star, so that its lines keep together as it spreads.
        var speed = 6 - 3 * Random.Shared.NextDouble();
        var turn = Math.Tau * Random.Shared.NextDouble();
        var corner = 0;
        do
        {
            // The end is not wrapped, so the angle runs forwards: from corner 8 of 11 with a jump
            // of 6 it goes to 14/11 of a turn, not back to 3/11.
            var (from, to) = (Math.Tau * corner / points - turn, Math.Tau * (corner + jump) / points - turn);
            // Stops at 0.9 of the line, as the next line starts on its end corner.
            for (var spark = 0.0; spark < SparksOfALine; spark++)
            {
                var way = spark / SparksOfALine;
                SpawnSpark(
                    x + StarRadius * double.Lerp(Math.Cos(from), Math.Cos(to), way),
                    y + StarRadius * double.Lerp(Math.Sin(from), Math.Sin(to), way),
                    double.Lerp(from, to, way),
                    speed);
            }
            corner = (corner + jump) % points;
        }
        while (corner != 0);
    }

    private (int X, int Y) DrawCenter() =>
        (Utils.RandomNumber(_fireworkData.Left, _fireworkData.Right), Utils.RandomNumber(_fireworkData.Top, _fireworkData.Bottom));

    private void SpawnSpark(double x, double y, double angle, double speed)
    {
        (X, Y, VelX, VelY) = (x, y, speed * Math.Cos(angle), speed * Math.Sin(angle));
        // One spark at a time, because the next call overwrites the velocity.
        Burst(1);
    }
}
