/*
 * Stores filter settings that generic code reads and writes by name through the property table in
 * Class. Each value is kept exactly as given, without a range check, and no setter touches another
 * value. Numbers start at 0 and flags at false.
 */
namespace Ostrel.UI;

/// <summary>Holds the settings of a filter that is not drawn. On a label any filter asks for a font with an outline.</summary>
public sealed class FakeFilter : IHaveUIProperties
{
    /// <summary>
    /// The null stands where controls pass their base class, so this list is the whole set. A new
    /// setting needs an entry here besides its property, or it cannot be reached by name.
    /// </summary>
    public static readonly UIClass Class = new(
        "FakeFilter",
        null,
        UIProperty.Float<FakeFilter>("alpha", f => f.Alpha, (f, v) => f.Alpha = v),
        UIProperty.Float<FakeFilter>("angle", f => f.Angle, (f, v) => f.Angle = v),
        UIProperty.Float<FakeFilter>("blurX", f => f.BlurX, (f, v) => f.BlurX = v),
        UIProperty.Float<FakeFilter>("blurY", f => f.BlurY, (f, v) => f.BlurY = v),
        UIProperty.Float<FakeFilter>("distance", f => f.Distance, (f, v) => f.Distance = v),
        UIProperty.Float<FakeFilter>("strength", f => f.Strength, (f, v) => f.Strength = v),
        UIProperty.Bool<FakeFilter>("hideObject", f => f.HideObject, (f, v) => f.HideObject = v),
        UIProperty.Bool<FakeFilter>("inner", f => f.Inner, (f, v) => f.Inner = v),
        UIProperty.Bool<FakeFilter>("knockout", f => f.Knockout, (f, v) => f.Knockout = v),
        UIProperty.Int<FakeFilter>("quality", f => f.Quality, (f, v) => f.Quality = v),
        UIProperty.Int<FakeFilter>("color", f => f.Color, (f, v) => f.Color = v));

    public UIClass UIClass => Class;

    /// <summary>
    /// Starts at 0, whereas the alpha of a display object starts at 1.
    /// </summary>
    public double Alpha { get; set; }

    public double Angle { get; set; }

    public double BlurX { get; set; }

    public double BlurY { get; set; }

    public double Distance { get; set; }

    public double Strength { get; set; }

    public bool HideObject { get; set; }

    public bool Inner { get; set; }

    public bool Knockout { get; set; }

    public int Quality { get; set; }

    public int Color { get; set; }
}
