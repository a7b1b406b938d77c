namespace Ostrel.UI;

/// <summary>Where layouts get their texts from.</summary>
public interface UIDataProvider
{
    string? GetValue(string key, IReadOnlyList<object?>? values = null);
}
