namespace Ostrel.Game.Scenes;

/// <summary>Which picture each slot is to show, and which of these have yet to be loaded.</summary>
public sealed class DecorationsLayerAtlasData
{
    /// <summary>Of a page with room for the pictures of all slots.</summary>
    public const int Width = 2048, Height = 2048;

    private const int Cell = 512;

    private readonly OrderedDictionary<string, string?> _keyToTextureNameMap = [];
    private readonly List<string> _changes = [];

    /// <summary>In the order in which they were first given a name.</summary>
    public IReadOnlyList<string> Keys => _keyToTextureNameMap.Keys;

    public IReadOnlyList<string> Changes => _changes;

    /// <summary>A slot's room on that page.</summary>
    public static GRectangle? GetTextureRect(string key) => DecorationsLayerTextureName.All.ToList().IndexOf(key) is >= 0 and var index
        ? new GRectangle(index * Cell % Width, index * Cell / Width * Cell, Cell, Cell)
        : null;

    public string? GetTextureName(string key) => _keyToTextureNameMap.GetValueOrDefault(key);

    public void SetTextureName(string key, string? name)
    {
        if (_keyToTextureNameMap.TryGetValue(key, out var known) && known == name)
            return;
        _keyToTextureNameMap[key] = name;
        if (!_changes.Contains(key))
            _changes.Add(key);
    }

    public void ClearChange(string key) => _changes.Remove(key);
}
