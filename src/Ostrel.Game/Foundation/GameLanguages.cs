namespace Ostrel.Game.Foundation;

/// <summary>The languages of the game in the order in which the player sees them.</summary>
public static class GameLanguages
{
    /// <summary>Every text is there in this one.</summary>
    public const string Default = "EN";

    public static readonly IReadOnlyList<GameLanguage> All =
    [
        new("EN", "English", "SPL001"),
        new("SK", "Slovak", "SPL002"),
        new("DE", "German", "SPL003"),
        new("ES", "Spanish", "SPL004"),
        new("FR", "French", "SPL005"),
        new("IT", "Italian", "SPL006"),
        new("NL", "Dutch", "SPL007"),
        new("DK", "Danish", "SPL008"),
        new("PT", "Portuguese", "SPL009"),
        new("RO", "Romanian", "SPL010"),
        new("HU", "Hungarian", "SPL011"),
        new("PL", "Polish", "SPL012"),
        new("SE", "Swedish", "SPL015"),
        new("NO", "Norwegian", "SPL018"),
        new("BG", "Bulgarian", "SPL013"),
        new("CZ", "Czech", "SPL014"),
        new("RU", "Russian", "SPL016"),
        new("ID", "Indonesian", "SPL017"),
        new("GR", "Greek", "SPL019"),
        new("SI", "Slovenian", "SPL023"),
        new("TR", "Turkish", "SPL022"),
    ];

    /// <summary>Those in which this game has texts.</summary>
    public static IReadOnlyList<GameLanguage> Offered { get; set; } = All;

    /// <summary>The code of the language's name, null when there is no such language.</summary>
    public static string? Code2Language(string code) =>
        All.FirstOrDefault(language => language.Code.StartsWith(code, StringComparison.Ordinal))?.NameCode;

    /// <summary>The name of the flag's picture.</summary>
    public static string GetFlag(string code) => "loca_" + code;
}

/// <summary>A language by its short name in the game, its English name, and the code of the name that the player reads.</summary>
public sealed record GameLanguage(string Code, string EnglishName, string NameCode);
