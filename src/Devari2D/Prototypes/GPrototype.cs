namespace Devari2D;

/// <summary>An object as names and values: one level for its own class, then one for each base.</summary>
public sealed class GPrototype
{
    public OrderedDictionary<string, Dictionary<string, object?>> Levels { get; } = [];
}
