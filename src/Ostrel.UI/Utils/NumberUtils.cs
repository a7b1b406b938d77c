namespace Ostrel.UI;

public static class NumberUtils
{
    public const double MinValue = -999999999.0;
    public const double MaxValue = 999999999.0;

    /// <summary>Marks a number that was never set.</summary>
    public const double DefaultValue = MinValue;

    /// <summary>Rounds to the nearest whole number, halves up.</summary>
    public static double Round(double value) => Math.Floor(value + 0.5);

    /// <summary>Rounds to the nearest part of one: 100 keeps two decimals.</summary>
    public static double Correct(double value, double factor = 100) => Math.Floor((factor * value) + 0.5) / factor;

    /// <summary>Rounds up, but a difference below a ten-thousandth does not count.</summary>
    public static int Ceil(double value) => (int)Math.Ceiling(Correct(value, 10000));

    /// <summary>Rounds down, but a difference below a ten-thousandth does not count.</summary>
    public static int Floor(double value) => (int)Math.Floor(Correct(value, 10000));

    /// <summary>A comparator that drops the fraction of the difference: 1.9 and 1 are equal.</summary>
    public static int SortNumbers(double first, double second) => (int)(first - second);
}
