namespace Ostrel.Packer;

/// <summary>All styles of a package. Conditions of a file (a language, say) are left to the game: the first file counts here.</summary>
public sealed class StyleSheet(IEnumerable<LayoutNode> files)
{
    private readonly Dictionary<string, LayoutNode> _styles = files
        .OrderBy(f => f.Attributes.Count)
        .SelectMany(f => f.Children)
        .GroupBy(s => s["id"] ?? "")
        .ToDictionary(g => g.Key, g => g.First());

    public bool Contains(string id) => _styles.ContainsKey(id);

    /// <summary>The value that the node itself gives, or else the first of its styles.</summary>
    public string? Value(LayoutNode node, string attribute) => node[attribute]
        ?? node["style"]?.Split(',').Select(id => _styles.GetValueOrDefault(id)?[attribute]).FirstOrDefault(v => v is not null);
}
