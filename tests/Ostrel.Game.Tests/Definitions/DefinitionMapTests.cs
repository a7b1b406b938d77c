/*
 * Checks the map that holds records by id: the order in which it lists them, and that lookups stay
 * right with many ids, negative ones and repeats.
 */
namespace Ostrel.Game.Tests.Definitions;

public sealed class DefinitionMapTests
{
    /// <summary>The server draws captains and berths in this order.</summary>
    [Theory]
    [InlineData(new[] { 100, 5, 21, 37, 12 }, new[] { 21, 37, 100, 5, 12 })]
    [InlineData(new[] { 1, 2, 3, 1001, 1002, 2001, 17, 33 }, new[] { 1, 2, 3, 2001, 1001, 1002, 17, 33 })]
    [InlineData(new[] { 8, 16, 24, 32, 40, 48, 56 }, new[] { 32, 16, 48, 8, 24, 40, 56 })]
    public void RecordsComeInTheOrderOfTheirSlots(int[] ids, int[] expected)
    {
        // Adding 100, 5, 21, 37, 12 must list 21, 37, 100, 5, 12. That is neither the order of
        // adding nor that of the numbers, so a sorted or insertion-ordered collection cannot take
        // its place.
        var map = new DefinitionMap<string>();
        foreach (var id in ids)
            map.Add(id, $"{id}");

        Assert.Equal(expected.Select(id => $"{id}"), map.Values);
    }

    [Fact]
    public void EveryRecordIsFoundAndARepeatedIdKeepsTheLaterOne()
    {
        var map = new DefinitionMap<string>();
        // The fixed seed gives the same ids at each run. They stop at 4999, so 5001 is surely
        // absent.
        var random = new Random(7);
        var ids = Enumerable.Range(0, 2000).Select(_ => random.Next(-500, 5000)).ToArray();
        foreach (var id in ids)
            map.Add(id, "earlier");
        foreach (var id in ids)
            map.Add(id, $"{id}");

        Assert.Equal(ids.Distinct().Count(), map.Count);
        Assert.All(ids, id => Assert.True(map.TryGetValue(id, out var value) && value == $"{id}"));
        Assert.False(map.TryGetValue(5001, out _));
    }
}
