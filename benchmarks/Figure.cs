namespace Ostrel.Benchmarks;

internal static class Figure
{
    /// <summary>One line of the result: name, ours, limit, and what part of the limit is used.</summary>
    public static void Report(string name, double ours, double limit) =>
        Console.WriteLine($"{name}\t{ours:0.###}\t{limit:0.###}\t{(limit == 0 ? ours : ours / limit):0.##}");
}
