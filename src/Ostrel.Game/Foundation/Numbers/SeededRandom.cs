using System.Text;

namespace Ostrel.Game.Foundation;

/// <summary>
/// A sequence of random numbers that client and server draw alike: the order of the floating-point steps is part of
/// their agreement. The state is a plain value, so whoever draws keeps the seed for the next time.
/// </summary>
public struct SeededRandom(double seed)
{
    private const double Multiplier = 87981;
    private const double Modulus = 2147483647;

    /// <summary>The state, which is also the last number drawn. A seed of 0 yields 0 for ever.</summary>
    public double Seed { get; set; } = seed;

    /// <summary>The next raw value; a whole number whenever the seed is one.</summary>
    public double NextInt() => Seed = Seed * Multiplier % Modulus;

    /// <summary>From 0 up to, but not including, 1.</summary>
    public double NextDouble() => NextInt() / Modulus;

    /// <summary>A whole number from <paramref name="min"/> to <paramref name="max"/>, both included.</summary>
    public double NextIntRange(double min, double max)
    {
        var low = min + -0.4999;
        var high = max + 0.4999;
        var offset = (high - low) * NextDouble();
        var value = low + offset;
        return Math.Floor(value + 0.5);
    }

    public double NextDoubleRange(double min, double max) => (max - min) * NextDouble() + min;

    /// <summary>
    /// The seed made of the digits of several numbers, so that an amount differs from player to player but stays the
    /// same for one. It may be longer than an integer holds.
    /// </summary>
    public static double JoinSeed(params ReadOnlySpan<int> numbers)
    {
        var digits = new StringBuilder();
        foreach (var number in numbers)
            digits.Append(number);
        return Foundation.NumberText.ParseNumber(digits.ToString());
    }
}
