/*
 * Scales the bow wave to the sailing ship and moves its start forward.
 */
namespace Ostrel.Game.Scenes;

/// <summary>The wave at the bow of a sailing ship.</summary>
public sealed class WindshipTrailParticleEmitter(ParticleDefinition definition) : ShipTrailParticleEmitter(definition)
{
    protected override void Fit(double length, double width)
    {
        Duration = 2;
        InitialAlpha = 1;
        (InitialScaleX, EndScaleX) = (0.8 * length, length);
        (InitialScaleY, EndScaleY) = (0.4 * width, width);
        // MaxBounds.Y is half the length, so 100 puts the start 80 ahead of the middle.
        ParticleDistance = 0.8 * View.MaxBounds.Y;
        Rate = new WindShipCurve(View);
    }
}
