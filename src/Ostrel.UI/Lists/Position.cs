namespace Ostrel.UI;

/// <summary>
/// The place of one item on a page of a list, or a plain rectangle. What is not set follows the item before or the
/// item's own size; sizes are always in percent of the list.
/// </summary>
public sealed class Position : IHaveUIProperties
{
    /// <summary>A coordinate or size that is not set.</summary>
    public const double DefaultValue = NumberUtils.DefaultValue;

    public static readonly UIClass Class = new(
        "Position",
        null,
        UIProperty.Float<Position>("x", p => p.X, (p, v) => p.X = v),
        UIProperty.Float<Position>("y", p => p.Y, (p, v) => p.Y = v),
        UIProperty.Float<Position>("width", p => p.Width, (p, v) => p.Width = v),
        UIProperty.Float<Position>("height", p => p.Height, (p, v) => p.Height = v),
        UIProperty.Bool<Position>("percentX", p => p.PercentX, (p, v) => p.PercentX = v),
        UIProperty.Bool<Position>("percentY", p => p.PercentY, (p, v) => p.PercentY = v),
        UIProperty.Bool<Position>("percent", p => p.PercentX && p.PercentY, (p, v) => p.PercentX = p.PercentY = v));

    public UIClass UIClass => Class;

    public double X { get; set; } = DefaultValue;

    public double Y { get; set; } = DefaultValue;

    public double Width { get; set; } = DefaultValue;

    public double Height { get; set; } = DefaultValue;

    public bool PercentX { get; set; } = true;

    public bool PercentY { get; set; } = true;

    /// <summary>0 is this page, 1 the next one.</summary>
    public int Offset { get; private init; }

    public static Position GetDefault() => new() { X = 0, Y = 0, Width = 0, Height = 0 };

    /// <summary>The same place on the next page.</summary>
    public Position CloneOffset() => new()
    {
        X = X,
        Y = Y,
        Width = Width,
        Height = Height,
        PercentX = PercentX,
        PercentY = PercentY,
        Offset = 1,
    };
}
