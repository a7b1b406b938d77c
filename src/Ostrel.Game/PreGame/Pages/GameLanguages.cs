namespace Ostrel.Game.PreGame;

/// <summary>The languages of the game in the order in which the player sees them, with the codes of their names.</summary>
public static class GameLanguages
{
    public static readonly IReadOnlyList<(string Code, string Name)> All =
    [
        ("EN", "SPL001"), ("SK", "SPL002"), ("DE", "SPL003"), ("ES", "SPL004"), ("FR", "SPL005"), ("IT", "SPL006"), ("NL", "SPL007"),
        ("DK", "SPL008"), ("PT", "SPL009"), ("RO", "SPL010"), ("HU", "SPL011"), ("PL", "SPL012"), ("SE", "SPL015"), ("NO", "SPL018"),
        ("BG", "SPL013"), ("CZ", "SPL014"), ("RU", "SPL016"), ("ID", "SPL017"), ("GR", "SPL019"), ("SI", "SPL023"), ("TR", "SPL022"),
    ];

    /// <summary>Those in which this game has texts.</summary>
    public static IReadOnlyList<(string Code, string Name)> Offered { get; set; } = All;

    /// <summary>The code of the language's name, null when there is no such language.</summary>
    public static string? Code2Language(string code) => All.FirstOrDefault(language => language.Code == code).Name;

    /// <summary>The name of the flag's picture.</summary>
    public static string GetFlag(string code) => "loca_" + code;
}
