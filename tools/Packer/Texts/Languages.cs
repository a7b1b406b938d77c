/*
 * Holds the fixed table that turns a language's column name into the short name used by the game.
 */
namespace Ostrel.Packer;

/// <summary>The game's short names of languages, by the column names of the text tables.</summary>
public static class Languages
{
    public const string Default = "EN";

    /// <summary>
    /// The names must match exactly, including their case. Several codes are those of countries,
    /// not the ISO codes of languages, such as DK for Danish and CZ for Czech, so they cannot be
    /// derived from a culture.
    /// </summary>
    public static IReadOnlyDictionary<string, string> Codes { get; } = new Dictionary<string, string>
    {
        ["English"] = "EN",
        ["Slovak"] = "SK",
        ["German"] = "DE",
        ["Spanish"] = "ES",
        ["French"] = "FR",
        ["Italian"] = "IT",
        ["Dutch"] = "NL",
        ["Danish"] = "DK",
        ["Portuguese"] = "PT",
        ["Romanian"] = "RO",
        ["Hungarian"] = "HU",
        ["Polish"] = "PL",
        ["Swedish"] = "SE",
        ["Norwegian"] = "NO",
        ["Bulgarian"] = "BG",
        ["Czech"] = "CZ",
        ["Russian"] = "RU",
        ["Indonesian"] = "ID",
        ["Greek"] = "GR",
        ["Slovenian"] = "SI",
        ["Turkish"] = "TR",
    };
}
