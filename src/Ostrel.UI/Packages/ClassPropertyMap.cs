namespace Ostrel.UI;

/// <summary>
/// The property maps of all classes by the names that layouts use. As text: one block a class, its name first, then
/// property and type on alternating lines, and an empty line between the blocks.
/// </summary>
public sealed class ClassPropertyMap
{
    private const string BlockEnd = "\n\n";

    private readonly SortedDictionary<string, PropertyMap> _maps = new(StringComparer.Ordinal);

    public PropertyMap? Get(string className) => _maps.GetValueOrDefault(className);

    public void Set(string className, PropertyMap map) => _maps[className] = map;

    /// <summary>Reads the text; a class that was there before gets the new map instead.</summary>
    public void Merge(string text)
    {
        foreach (var block in text.Split(BlockEnd))
        {
            var lines = block.Split('\n');
            var map = new PropertyMap();
            for (var i = 1; i < lines.Length; i += 2)
                map.Set(lines[i], i + 1 < lines.Length ? lines[i + 1] : null);
            _maps[lines[0]] = map;
        }
    }

    public string Serialize() => string.Join(BlockEnd, _maps.Select(static pair =>
        pair.Value.Serialize() is { Length: > 0 } properties ? $"{pair.Key}\n{properties}" : pair.Key));
}
