/*
 * Pure functions that bend the even progress of a tween; GTweenPrototype finds them by name, and a
 * step asks them only while progress is below 1.
 */
namespace Devari2D;

/// <summary>From 0..1 to a value that is 0 at 0 and 1 at 1.</summary>
public delegate double Ease(double progress);

public static class GLinear
{
    public static double None(double t) => t;
}

public static class GQuad
{
    public static double EaseIn(double t) => t * t;

    public static double EaseOut(double t) => 1 - (1 - t) * (1 - t);

    public static double EaseInOut(double t) => t < 0.5 ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t);
}

public static class GCubic
{
    public static double EaseIn(double t) => t * t * t;

    public static double EaseOut(double t) => 1 - Math.Pow(1 - t, 3);

    public static double EaseInOut(double t) => t < 0.5 ? 4 * t * t * t : 1 - 4 * Math.Pow(1 - t, 3);
}

public static class GSine
{
    public static double EaseIn(double t) => 1 - Math.Cos(t * Math.PI / 2);

    public static double EaseOut(double t) => Math.Sin(t * Math.PI / 2);

    public static double EaseInOut(double t) => (1 - Math.Cos(Math.PI * t)) / 2;
}

public static class GElastic
{
    private const double Period = 0.3;

    /// <summary>
    /// The shift by a quarter period makes the sine -1 at 0, so the swing begins at 0. At 1 the
    /// formula would leave about 1.0005, hence the guard.
    /// </summary>
    public static double EaseOut(double t) =>
        t <= 0 ? 0
        : t >= 1 ? 1
        : Math.Pow(2, -10 * t) * Math.Sin((t - Period / 4) * 2 * Math.PI / Period) + 1;
}

public static class GBack
{
    private const double Overshoot = 1.70158;

    /// <summary>
    /// Passes its goal: about 1.1 near t = 0.58, then back to 1.
    /// </summary>
    public static double EaseOut(double t) => (t - 1) * (t - 1) * ((Overshoot + 1) * (t - 1) + Overshoot) + 1;
}
