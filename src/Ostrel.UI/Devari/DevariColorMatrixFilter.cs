/*
 * Wraps the engine's colour matrix filter so that a layout can set its matrix as a list of
 * numbers.
 */
using Devari2D;

namespace Ostrel.UI;

/// <summary>A colour matrix that layouts can describe.</summary>
public sealed class DevariColorMatrixFilter : GColorMatrixFilter, IHaveUIProperties
{
    public static readonly UIClass Class = new(
        "ColorMatrixFilter",
        null,
        UIProperty.Of<DevariColorMatrixFilter, IReadOnlyList<object>>("matrix", "Array<GFloat>", null, (f, v) => f.Matrix = Floats.From(v) ?? []));

    public UIClass UIClass => Class;

    /// <summary>
    /// The initial empty list goes straight to the backing field, so SetMatrix first runs on an
    /// assignment.
    /// </summary>
    public IReadOnlyList<double> Matrix
    {
        get;
        set
        {
            field = value;
            SetMatrix([.. value.Select(static number => (float)number)]);
        }
    } = [];
}
