using System.Globalization;

namespace Ostrel.Game.Definitions;

/// <summary>A tile of the treasure hunt. X grows towards the bottom right of the screen, Y towards the bottom left.</summary>
public readonly record struct IsoPoint(int X, int Y)
{
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"[{X}/{Y}]");
}
