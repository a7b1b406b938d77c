using System.Globalization;

namespace Ostrel.UI;

public readonly record struct UIRectangle(double X, double Y, double Width, double Height)
{
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"[{X}, {Y}, {Width}, {Height}]");
}
