/*
 * Pins the exact numbers SeededRandom draws for given seeds, so a change to its arithmetic shows
 * at once. Each test builds its own generator and needs no other set-up.
 */
namespace Ostrel.Game.Tests;

/// <summary>The server draws the same numbers.</summary>
public sealed class SeededRandomTests
{
    [Theory]
    [InlineData(1.0, 87981.0, 1298205420.0, 1345807678.0, 1846957126.0)]
    [InlineData(12345.0, 1086125445.0)]
    [InlineData(1234512345678.0, 230942651.0)]
    [InlineData(2147483647.0, 0.0, 0.0)]
    public void RawValuesAreThoseOfTheServer(double seed, params double[] expected)
    {
        var random = new SeededRandom(seed);
        Assert.Equal(expected, expected.Select(_ => random.NextInt()));
    }

    [Fact]
    public void RangesIncludeBothEnds()
    {
        var random = new SeededRandom(1);
        // Both 1 and 6 turn up among the draws, and equal bounds leave just that value.
        Assert.Equal([1, 4, 4, 6, 4, 2, 3, 2], Enumerable.Range(0, 8).Select(_ => random.NextIntRange(1, 6)));
        Assert.Equal(5, random.NextIntRange(5, 5));
    }
}
