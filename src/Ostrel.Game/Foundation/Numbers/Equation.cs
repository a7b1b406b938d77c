/*
 * Turns a moment of an animation into a value: time / duration gives the progress, an engine curve
 * bends it, and the result scales change before begin is added. Time and duration must share a
 * unit, and duration must not be 0, since the division would then give NaN or infinity without an
 * exception. Change is a distance, not the end value: Linear from 10 by 20 is at 20 half way and
 * ends at 30.
 */
namespace Ostrel.Game.Foundation;

/// <summary>The engine's curves from a begin, by a change, in a duration.</summary>
public static class Equation
{
    public static double Linear(double time, double begin, double change, double duration) =>
        begin + change * GLinear.None(time / duration);

    public static double EaseInQuad(double time, double begin, double change, double duration) =>
        begin + change * GQuad.EaseIn(time / duration);

    public static double EaseOutQuad(double time, double begin, double change, double duration) =>
        begin + change * GQuad.EaseOut(time / duration);

    public static double EaseInOutQuad(double time, double begin, double change, double duration) =>
        begin + change * GQuad.EaseInOut(time / duration);

    public static double EaseInCubic(double time, double begin, double change, double duration) =>
        begin + change * GCubic.EaseIn(time / duration);

    public static double EaseOutCubic(double time, double begin, double change, double duration) =>
        begin + change * GCubic.EaseOut(time / duration);

    public static double EaseInOutSine(double time, double begin, double change, double duration) =>
        begin + change * GSine.EaseInOut(time / duration);
}
