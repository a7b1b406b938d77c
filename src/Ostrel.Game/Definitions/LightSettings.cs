/*
 * Turns the light record with id 1 into vectors at construction: ambient channels are scaled and
 * three angles become one direction. Without the record the direction keeps its initial value and
 * the colours are left unset.
 */
namespace Ostrel.Game.Definitions;

/// <summary>The light that falls on ships and boats, in every scene and window.</summary>
public sealed class LightSettings
{
    public LightSettings(DefinitionsDatabase definitions)
    {
        if (definitions.GetDefinition<LightSettingsDefinition>(ObjectType.LightSettings, 1) is not { } light)
            return;
        // Dividing by 255.0 keeps the fraction: 51 becomes 0.2, where whole-number division would
        // give 0.
        AmbientColor = new GVector3D(
            light.AmbientR / 255.0, light.AmbientG / 255.0, light.AmbientB / 255.0, light.AmbientA / 255.0);
        LightColor = new GVector3D(light.ColorR, light.ColorG, light.ColorB, light.ColorA);
        // Turned about X, then Y, then Z; another order can give another direction.
        var turn = new GMatrix3D()
            .AppendRotation(light.RotationX, new GVector3D(1, 0, 0))
            .AppendRotation(light.RotationY, new GVector3D(0, 1, 0))
            .AppendRotation(light.RotationZ, new GVector3D(0, 0, 1));
        Direction = turn.TransformVector(new GVector3D(1, 1, 1)) with { W = 1 };
    }

    public GVector3D AmbientColor { get; }

    public GVector3D LightColor { get; }

    public GVector3D Direction { get; } = new(1, 1, 1, 1);
}
