/*
 * Turns the distance that a ship has travelled into the emission rate of its wake or smoke: each
 * curve multiplies it by a factor, caps the result and ignores the time it is given.
 */
namespace Ostrel.Game.Scenes;

/// <summary>Particles a second by the speed of a ship: none at rest.</summary>
public abstract class ShipCurve(IShipView view) : GCurve(0)
{
    protected double Distance => view.DistanceTraveled;

    public sealed override bool IsConstant() => false;
}

public sealed class SteamShipTrailCurve(IShipView view) : ShipCurve(view)
{
    public override double Calculate(double t) => Math.Min(3 * Distance, 7);
}

public sealed class WindShipCurve(IShipView view) : ShipCurve(view)
{
    public override double Calculate(double t) => Math.Min(2 * Distance, 7);
}

/// <summary>A boat that only drifts leaves no foam.</summary>
public sealed class BoatCurve(IShipView view) : ShipCurve(view)
{
    /// <summary>
    /// Rates below 1 become 0: a distance of 0.1 gives 0.8, hence none; 0.5 gives 4.
    /// </summary>
    public override double Calculate(double t) => Math.Min(8 * Distance, 10) is >= 1 and var rate ? rate : 0;
}

public sealed class TrailCurve(IShipView view) : ShipCurve(view)
{
    public override double Calculate(double t) => Math.Min(4 * Distance, 5);
}

public sealed class SteamShipSmokeCurve(IShipView view) : ShipCurve(view)
{
    /// <summary>
    /// The factor is drawn at each call; from a distance of 3 on the cap hides it.
    /// </summary>
    public override double Calculate(double t) => Math.Min((10 + 5 * Random.Shared.NextDouble()) * Distance, 30);
}
