/*
 * Adds up time and writes half a sine wave to the target's IsoY, then leaves it at 0.
 */
namespace Ostrel.Game.Scenes;

/// <summary>One hop of an arrow, after the arrow's own delay.</summary>
public sealed class FeedbackAnimation(IAnimationView target, double duration, double amplitude)
{
    private double _elapsed;

    public bool Completed { get; private set; }

    public void Update(double delta)
    {
        if (Completed)
            return;
        _elapsed += delta;
        // With duration 0.35, offset 0.2 and amplitude 5, IsoY is 0 until 0.2 s, -5 at 0.375 s and
        // 0 again after 0.55 s.
        if (_elapsed > duration + target.TimeOffset)
            Finish();
        else
            target.IsoY = -Math.Sin(Math.Max(0, _elapsed - target.TimeOffset) / duration * Math.PI) * amplitude;
    }

    public void Finish() => (target.IsoY, Completed) = (0, true);
}
