namespace Ostrel.Packer;

/// <summary>Which keys the game reads in each file of definitions, which it needs, and what their values name.</summary>
public sealed class RecordKeys
{
    private readonly Dictionary<(string File, string List), Dictionary<string, Key>> _lists = [];

    /// <param name="Names">
    /// "text" (and after a colon a word that may stand instead), "icon", the file of other records, "by:key" when a key beside it says which one, or the paths of packed
    /// files or of sources with "*" in place of the value.
    /// </param>
    /// <param name="OnlyFor">In pairs of "key" and "value", the keys whose value names something; written after an "@".</param>
    public sealed record Key(string Name, bool IsNeeded, string Names, string[]? OnlyFor = null)
    {
        public bool AppliesTo(DataNode holder) => OnlyFor?.Contains(holder["key"]?.Text) != false;
    }

    public RecordKeys(string file)
    {
        foreach (TableRow row in TableFile.Read(file))
        {
            string[] path = row["list"].Split('.', StringSplitOptions.RemoveEmptyEntries);
            // A list stands in an object of its own, "levels": {"level": [...]}: both are known without a row.
            if (path.Length > 0) Members(row["file"], path[..^2]).TryAdd(path[^2], new Key(path[^2], false, ""));
            Dictionary<string, Key> members = Members(row["file"], path);
            foreach (string word in row["keys"].Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                string[] parts = word.Split('=', '@');
                string name = parts[0].TrimEnd('!');
                members[name] = new Key(name, parts[0].EndsWith('!'), parts.ElementAtOrDefault(1) ?? "", parts.ElementAtOrDefault(2)?.Split(','));
            }
        }
    }

    /// <summary>The keys of the records of a file, or of the objects in one of their lists; null when the game reads no such list.</summary>
    public IReadOnlyDictionary<string, Key>? Of(string file, string list) => _lists.GetValueOrDefault((file, list));

    private Dictionary<string, Key> Members(string file, string[] path)
    {
        var place = (file, string.Join('.', path));
        if (!_lists.TryGetValue(place, out Dictionary<string, Key>? members)) _lists[place] = members = new(StringComparer.Ordinal);
        return members;
    }
}
