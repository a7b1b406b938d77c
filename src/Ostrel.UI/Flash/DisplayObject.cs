namespace Ostrel.UI;

/// <summary>One object of a display list. The list holds values and their order; nothing in the game draws it.</summary>
public class DisplayObject
{
    public DisplayContainer? Parent { get; internal set; }

    public double X { get; set; }

    public double Y { get; set; }

    public double Width { get; set; }

    public double Height { get; set; }

    public double ScaleX { get; set; } = 1;

    public double ScaleY { get; set; } = 1;

    public double Alpha { get; set; } = 1;

    public double Rotation { get; set; }

    public bool Visible { get; set; } = true;

    public IReadOnlyList<object>? Filters { get; set; }

    internal void Place(double x, double y, double scaleX, double scaleY) => (X, Y, ScaleX, ScaleY) = (x, y, scaleX, scaleY);
}
