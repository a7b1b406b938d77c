namespace Ostrel.Game.Foundation;

/// <summary>Curves from a begin, by a change, in a duration.</summary>
public static class Equation
{
    public static double Linear(double time, double begin, double change, double duration) =>
        change * time / duration + begin;

    public static double EaseInQuad(double time, double begin, double change, double duration)
    {
        var part = time / duration;
        return change * part * part + begin;
    }

    public static double EaseOutQuad(double time, double begin, double change, double duration)
    {
        var part = time / duration;
        return -change * part * (part - 2) + begin;
    }

    public static double EaseInOutQuad(double time, double begin, double change, double duration)
    {
        var part = time / (duration / 2);
        return part < 1
            ? change / 2 * part * part + begin
            : -change / 2 * ((part - 1) * (part - 3) - 1) + begin;
    }

    public static double EaseInCubic(double time, double begin, double change, double duration)
    {
        var part = time / duration;
        return change * part * part * part + begin;
    }

    public static double EaseOutCubic(double time, double begin, double change, double duration)
    {
        var part = time / duration - 1;
        return change * (part * part * part + 1) + begin;
    }

    public static double EaseInOutSine(double time, double begin, double change, double duration) =>
        -change / 2 * (Math.Cos(Math.PI * time / duration) - 1) + begin;
}
