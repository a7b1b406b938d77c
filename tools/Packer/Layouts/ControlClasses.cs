using System.Text;

namespace Ostrel.Packer;

/// <summary>The classes that a layout may name, and the type of each property that it may set.</summary>
public sealed class ControlClasses
{
    private sealed record ControlClass(string? Parent, Dictionary<string, string> Properties);

    private readonly SortedDictionary<string, ControlClass> _classes = new(StringComparer.Ordinal);

    public ControlClasses(string file)
    {
        foreach (string line in File.ReadLines(file))
        {
            string[] parts = line.Split(':', 2), names = parts[0].Split(' ');
            _classes[names[0]] = new ControlClass(names.Length > 1 ? names[1] : null, parts[1]
                .Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                .Select(p => p.Split(' ')).ToDictionary(p => p[0], p => p[1]));
        }
    }

    public bool Contains(string name) => _classes.ContainsKey(name);

    public bool Is(string name, string ancestor)
    {
        for (string? at = name; at is not null; at = _classes.GetValueOrDefault(at)?.Parent)
        {
            if (at == ancestor) return true;
        }
        return false;
    }

    public string? PropertyType(string name, string property)
    {
        for (string? at = name; at is not null; at = _classes[at].Parent)
        {
            if (_classes[at].Properties.TryGetValue(property, out string? type)) return type;
        }
        return null;
    }

    /// <summary>The text that tells the game's reader of layouts the types: blocks of class name, then property and type on lines of their own.</summary>
    public byte[] ToPropertyMap()
    {
        IEnumerable<string> blocks = _classes.Keys.Select(name => string.Join('\n',
            AllProperties(name).OrderBy(p => p.Key, StringComparer.Ordinal).SelectMany(p => new[] { p.Key, p.Value }).Prepend(name)));
        return Encoding.UTF8.GetBytes(string.Join("\n\n", blocks));
    }

    private Dictionary<string, string> AllProperties(string name)
    {
        var all = new Dictionary<string, string>();
        for (string? at = name; at is not null; at = _classes[at].Parent)
        {
            foreach (var (property, type) in _classes[at].Properties) all.TryAdd(property, type);
        }
        return all;
    }
}
