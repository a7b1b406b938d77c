/*
 * Holds the values that animations write and layers read; as a class, one instance is shared by
 * both, so nothing needs copying back.
 */
namespace Ostrel.Game.Scenes;

/// <summary>The state that an animation writes and a layer draws from.</summary>
public class AnimationViewStruct(double x = 0, double y = 0) : IAnimationView, IParticlesOwner
{
    private const double LongestOffset = 5;

    public double IsoX { get; set; } = x;

    public double IsoY { get; set; } = y;

    public double IsoZ { get; set; }

    public double RotationX { get; set; }

    public double RotationY { get; set; }

    public double RotationZ { get; set; }

    public double Scale { get; set; }

    public double TimeOffset { get; set; }

    /// <summary>
    /// Picks a new offset from 0 up to, but not including, 5 seconds at each call.
    /// </summary>
    public static AnimationViewStruct OutOfStep() => new() { TimeOffset = Random.Shared.NextDouble() * LongestOffset };
}
