namespace Ostrel.Game.Scenes;

/// <summary>A hull that swings towards a heading: it gathers way, turns no faster than a ship can, and comes to rest softly.</summary>
internal struct HullTurn
{
    /// <summary>Degrees in a second.</summary>
    private const double Fastest = 75;

    /// <summary>Seconds by which the hull lags behind.</summary>
    private const double Lag = 0.6;

    /// <summary>Degrees, also in a second, that nobody sees.</summary>
    private const double Unseen = 0.1;

    /// <summary>
    /// For an about-turn the hull may go so many degrees the long way round: to this side bends the way in, and whoever turned
    /// the other way would stop in his swing and go back.
    /// </summary>
    private const double Preference = 90;

    private double _speed;

    /// <summary>In degrees, as the goal.</summary>
    public double Heading { get; private set; }

    public void Set(double heading) => (Heading, _speed) = (heading, 0);

    public void TurnTo(double goal, double seconds)
    {
        var left = Math.IEEERemainder(goal - Heading + Preference, 360) - Preference;
        if (Math.Abs(left) < Unseen && Math.Abs(_speed) < Unseen)
        {
            Set(goal);
            return;
        }
        // A critically damped spring, solved for the whole step, so that it holds at any rate of frames.
        var stiffness = 2 / Lag;
        var pull = Math.Clamp(left, -Fastest * Lag, Fastest * Lag);
        var decay = Math.Exp(-stiffness * seconds);
        var swing = (_speed - stiffness * pull) * seconds;
        _speed = (_speed - stiffness * swing) * decay;
        Heading += pull + (swing - pull) * decay;
    }
}
