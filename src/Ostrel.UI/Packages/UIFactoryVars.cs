namespace Ostrel.UI;

/// <summary>Variables that choose between the style files of a package, such as the language.</summary>
public sealed class UIFactoryVars
{
    private readonly Dictionary<string, string> _values = [];

    /// <summary>An empty value removes the variable.</summary>
    public void SetValue(string key, string? value)
    {
        if (string.IsNullOrEmpty(value))
            _values.Remove(key);
        else
            _values[key] = value;
    }

    public bool IsValid(string key, IEnumerable<string> declaredValues) =>
        _values.TryGetValue(key, out var value) && declaredValues.Contains(value);
}
