namespace Ostrel.UI;

/// <summary>Number lists as layouts describe them.</summary>
internal static class Floats
{
    public static double[]? From(IReadOnlyList<object>? items) =>
        items is null ? null : [.. items.Select(static item => Convert.ToDouble(item))];
}
