namespace Ostrel.Game.App;

/// <summary>What the steps of one start hand on to each other.</summary>
public sealed class SequenceContext
{
    /// <summary>The parsed answer to the login.</summary>
    public const string LoginData = "login_data";

    private readonly Dictionary<string, object> _values = [];

    public void SetValue(string key, object value) => _values[key] = value;

    /// <summary>Null when no step has set it.</summary>
    public T? GetValue<T>(string key)
        where T : class => _values.GetValueOrDefault(key) as T;

    public void Clear() => _values.Clear();
}
