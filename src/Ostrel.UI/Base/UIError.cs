using System.Globalization;

namespace Ostrel.UI;

/// <summary>The one error of the UI: thrown for misuse and broken layouts, handed to callbacks when a package fails to load.</summary>
public sealed class UIError(string message, int id = 0, Exception? cause = null) : Exception(message, cause)
{
    public int Id { get; } = id;

    /// <summary>The line of the layout file that is wrong, 0 when the error concerns no line.</summary>
    public int Line { get; init; }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Id} {Message}");
}
