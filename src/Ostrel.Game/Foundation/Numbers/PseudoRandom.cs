namespace Ostrel.Game.Foundation;

/// <summary>
/// The one shared sequence of the main thread. Set the seed, draw, keep the seed for the next time, and call nothing
/// else in between: evaluating a formula sets the seed too.
/// </summary>
public static class PseudoRandom
{
    private static SeededRandom _shared = new(1);

    public static double Seed
    {
        get => _shared.Seed;
        set => _shared.Seed = value;
    }

    public static double NextInt() => _shared.NextInt();

    public static double NextDouble() => _shared.NextDouble();

    public static double NextIntRange(double min, double max) => _shared.NextIntRange(min, max);

    public static double NextDoubleRange(double min, double max) => _shared.NextDoubleRange(min, max);
}
