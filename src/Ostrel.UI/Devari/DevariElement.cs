using Devari2D;

namespace Ostrel.UI;

/// <summary>What groups and single controls do alike with their elements.</summary>
internal static class DevariElement
{
    public const double DegreesToRadians = Math.PI / 180;

    private static readonly Logger Log = Logger.Of(typeof(DevariElement));

    /// <summary>An element that lets the pointer through until its control asks for it.</summary>
    public static GUIElement Create() => new() { MouseEnabled = false };

    public static void SetColor(this GUIElement element, int color)
    {
        element.Red = ColorUtils.Red(color);
        element.Green = ColorUtils.Green(color);
        element.Blue = ColorUtils.Blue(color);
    }

    public static void DrawAt(this GUIElement element, double x, double y, double scaleX, double scaleY)
    {
        (element.DrawnX, element.DrawnY) = (x, y);
        (element.DrawnScaleX, element.DrawnScaleY) = (scaleX, scaleY);
    }

    /// <summary>
    /// How a picture fills a side of its control, as its scale and the size to ask for: it stretches over a longer side and is
    /// scaled down to a shorter one. A trimmed one is always scaled, with the margin that was cut off.
    /// </summary>
    public static (double Scale, double PreferredSize) Fit(double size, double pictureSize, bool trimmed) =>
        size >= pictureSize && !trimmed ? (1, size) : (size / pictureSize, 0);

    /// <summary>Draws the first filter of the list that can be drawn; only pictures can have one.</summary>
    public static void ApplyFilter(this GUIElement element, IReadOnlyList<object>? filters)
    {
        var filter = filters?.OfType<GFilter>().FirstOrDefault();
        if (element.Skin is GUITextureSkin skin)
            skin.Filter = filter;
        else if (filter is not null && element.Skin is not null)
            Log.Warn("WARNING FILTER NOT POSSIBLE ON SKIN {0}", element.Skin);
    }

    public static GPoint ToGlobal(this GUIElement element, GPoint local) =>
        new(element.WorldLeft + local.X, element.WorldTop + local.Y);
}
