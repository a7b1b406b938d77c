using System.Text.RegularExpressions;

namespace Ostrel.Game.Foundation;

/// <summary>
/// Covers passwords and keys to an account in whatever is logged or shown. What is sent stays as it is.
/// </summary>
public static partial class Secrets
{
    private const string Cover = "***";

    /// <summary>The value of a request's parameter.</summary>
    public static string? Mask(string name, string? value) =>
        value is null ? null : SecretName().IsMatch(name) ? Cover : Mask(value);

    /// <summary>The values of secret keys in a JSON text.</summary>
    public static string Mask(string json) => SecretValue().Replace(json, "$1\"" + Cover + "\"");

    /// <summary>The game's own server answers only to whoever knows this part of its address.</summary>
    public static string MaskAddress(string text) => LocalSecret().Replace(text, Cover);

    [GeneratedRegex(@"(?<=http://127\.0\.0\.1:\d+/)[0-9a-f]{32}(?=/)")]
    private static partial Regex LocalSecret();

    [GeneratedRegex("^(credentials|identity|sig|.*session_id|.*token)$")]
    private static partial Regex SecretName();

    [GeneratedRegex("""("(?:credentials|identity|portal_email|sig|[^"]*session_id|[^"]*token)"\s*:\s*)(?:"(?:[^"\\]|\\.)*"?|-?\d+)""")]
    private static partial Regex SecretValue();
}
