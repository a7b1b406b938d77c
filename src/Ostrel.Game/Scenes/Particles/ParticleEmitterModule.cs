namespace Ostrel.Game.Scenes;

/// <summary>
/// What the modules of all effects reckon with. The easings take the time passed, the start value, the whole change and the
/// duration.
/// </summary>
public abstract class ParticleEmitterModule : GParticleEmitterModule
{
    protected ParticleEmitterModule() => SpawnParticleModule = UpdateParticleModule = true;

    protected static double Chance => Random.Shared.NextDouble();

    public static double Lerp(double life, double start, double end) => (1 - life) * start + life * end;

    /// <summary>From 0 up to the value and back.</summary>
    public static double Sine(double life, double value) => life is 0 or 1 ? 0 : Math.Sin(Math.PI * life) * value;

    /// <summary>The lowest value and a whole number more, by a draw from 0 to below 1.</summary>
    public static double RandomNumber(double min, double max, double chance) => min + Math.Floor((max - min + 1) * chance);

    public static double Linear(double t, double b, double c, double d = 1) => c * t / d + b;

    public static double EaseOutExpo(double t, double b, double c, double d = 1) => t == d ? b + c : c * (1 - Math.Pow(2, -10 * t / d)) + b;

    public static double EaseInExpo(double t, double b, double c, double d = 1) => t == 0 ? b : c * Math.Pow(2, 10 * (t / d - 1)) + b;

    public static double EaseOutSine(double t, double b, double c, double d = 1) => c * Math.Sin(t / d * Math.PI / 2) + b;

    public static double EaseInSine(double t, double b, double c, double d = 1) => -c * Math.Cos(t / d * Math.PI / 2) + c + b;

    public static double EaseInQuad(double t, double b, double c, double d = 1) => c * (t / d) * (t / d) + b;

    public static double EaseOutQuad(double t, double b, double c, double d = 1) => EaseOut(t / d, b, c, 2);

    public static double EaseOutCubic(double t, double b, double c, double d = 1) => EaseOut(t / d, b, c, 3);

    public static double EaseOutQuart(double t, double b, double c, double d = 1) => EaseOut(t / d, b, c, 4);

    public static double EaseOutQuint(double t, double b, double c, double d = 1) => EaseOut(t / d, b, c, 5);

    /// <summary>Lets the particle age by so many milliseconds, and answers the part of its life that is over. With all of it, it dies.</summary>
    protected static double Age(GParticle particle, double deltaTime, double seconds)
    {
        particle.AccumulatedTime += deltaTime * 0.001;
        var lifespan = Math.Min(1, particle.AccumulatedTime / seconds);
        particle.Die |= lifespan >= 1;
        return lifespan;
    }

    /// <summary>What a fast ship leaves behind is gone sooner, so that its trail does not grow longer.</summary>
    protected static double AgeBehind(IShipView ship, GParticle particle, double deltaTime, double seconds) =>
        Age(particle, ship.DistanceTraveled > 1 ? deltaTime * ship.DistanceTraveled / 1.2 : deltaTime, seconds);

    /// <summary>Up from 0 until the peak, a part of the life, and from there to the end value.</summary>
    protected static double FadeInAndOut(double life, double peak, double peakAlpha, double endAlpha) =>
        life <= peak ? Linear(life, 0, peakAlpha, peak) : Linear(life - peak, peakAlpha, endAlpha - peakAlpha, 1 - peak);

    private static double EaseOut(double life, double start, double change, int power)
    {
        var left = 1.0;
        for (var i = 0; i < power; i++)
            left *= 1 - life;
        return change * (1 - left) + start;
    }
}
