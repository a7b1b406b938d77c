/*
 * Holds one light record as the data give it; InitBy fills it and LightSettings turns it into
 * vectors. The two colours use different scales: LightSettings divides the ambient channels by 255
 * and takes the light's channels unchanged, so a change of either scale has to be made in both
 * classes.
 */
namespace Ostrel.Game.Definitions;

public sealed class LightSettingsDefinition : Definition
{
    /// <summary>Degrees, as the other two.</summary>
    public int RotationX { get; private set; }

    public int RotationY { get; private set; }

    public int RotationZ { get; private set; }

    /// <summary>0 to 255, as the other three.</summary>
    public int AmbientR { get; private set; }

    public int AmbientG { get; private set; }

    public int AmbientB { get; private set; }

    public int AmbientA { get; private set; }

    /// <summary>0 to 1, as the other three.</summary>
    public double ColorR { get; private set; }

    public double ColorG { get; private set; }

    public double ColorB { get; private set; }

    public double ColorA { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        RotationX = data.Int("rotation_x");
        RotationY = data.Int("rotation_y");
        RotationZ = data.Int("rotation_z");
        AmbientR = data.Int("ambient_r");
        AmbientG = data.Int("ambient_g");
        AmbientB = data.Int("ambient_b");
        AmbientA = data.Int("ambient_a");
        // Number and not Int, since these channels can be fractions such as 0.5.
        ColorR = data.Number("color_r");
        ColorG = data.Number("color_g");
        ColorB = data.Number("color_b");
        ColorA = data.Number("color_a");
    }
}
