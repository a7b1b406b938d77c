/*
 * Reads one language's texts from localizations.zip beside the program and hands them to
 * GameContext.Localization. The parsed texts and their language are kept in static fields, so a
 * later start in the same language does not open the archive again. Start goes through Load and
 * TextsFor to LocalizationFor, which also sets the languages on offer.
 */
using Ostrel.Game.PreGame;

namespace Ostrel.Game.App;

/// <summary>Brings the texts of the pages before the game.</summary>
public sealed class EmbeddedLocalizationInitStep() : SequenceStep("embedded_localization")
{
    /// <summary>The game may start many times while the program runs.</summary>
    private static Dictionary<string, string>? _embeddedLocalization;
    private static string? _lang;

    public override void Start()
    {
        try
        {
            if (_embeddedLocalization is null || _lang != OuterUI.Language)
                Load(OuterUI.Language);
        }
        finally
        {
            // After a failure the texts of the last language at least serve the page that says so.
            if (_embeddedLocalization is not null)
                GameContext.Localization.LoadEmbedded(_embeddedLocalization);
        }
        Success();
    }

    public static Dictionary<string, string> TextsFor(string language) => LocalizationFor(language) is { Length: > 0 } text
        ? Localization.ParseData(text)
        : throw new GameError("Load localization is empty for " + language);

    private static void Load(string language)
    {
        // TextsFor throws before either field is set, so texts and language stay a pair, and the
        // next start tries the failed language again.
        _embeddedLocalization = TextsFor(language);
        _lang = language;
    }

    private static string LocalizationFor(string langCode)
    {
        var archive = GFileSystem.Read(Path.Combine(GFileSystem.ApplicationDirectory, "localizations.zip"));
        var entries = archive.Length > 0 ? ZipReader.GetEntries(archive) : throw new GameError("Localizations.zip empty.");
        // Only languages with a file in the archive are offered. This comes before the lookup, so
        // it holds even if that one throws.
        GameLanguages.Offered = [.. GameLanguages.All.Where(language => entries.ContainsKey(FileOf(language.Code)))];
        // Without a file for the language asked for, the default one serves. Load still notes the
        // language asked for, so the cache counts as a hit next time.
        var entry = entries.GetValueOrDefault(FileOf(langCode))
            ?? entries.GetValueOrDefault(FileOf(GameLanguages.Default))
            ?? throw new GameError("OuterUI - could not load localization - not found zip entry");
        return Zip.GetString(entry);
    }

    private static string FileOf(string language) => $"{language.ToUpperInvariant()}/localization.csv";
}
