/*
 * Scales the wash to the steamer's size and leaves ParticleDistance at zero, so that it starts at
 * the ship's middle.
 */
namespace Ostrel.Game.Scenes;

/// <summary>The wash of a steamer's wheels.</summary>
public sealed class SteamshipTrailParticleEmitter(ParticleDefinition definition) : ShipTrailParticleEmitter(definition)
{
    protected override void Fit(double length, double width)
    {
        Duration = 3;
        InitialAlpha = 0.3;
        (InitialScaleX, EndScaleX) = (0.4 * length, 0.5 * length);
        (InitialScaleY, EndScaleY) = (width, 1.3 * width);
        Rate = new SteamShipTrailCurve(View);
    }
}
