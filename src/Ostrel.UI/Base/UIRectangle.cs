/*
 * Holds a rectangle as an immutable value compared by its four numbers, converts from GRectangle,
 * and prints alike in every culture.
 */
using System.Globalization;
using Devari2D;

namespace Ostrel.UI;

public readonly record struct UIRectangle(double X, double Y, double Width, double Height)
{
    public static implicit operator UIRectangle(GRectangle rectangle) => new(rectangle.X, rectangle.Y, rectangle.Width, rectangle.Height);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"[{X}, {Y}, {Width}, {Height}]");
}
