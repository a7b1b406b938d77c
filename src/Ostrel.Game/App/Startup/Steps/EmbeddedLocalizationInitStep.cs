using Devari2D;
using Ostrel.Game.Foundation;
using Ostrel.Game.PreGame;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.App;

/// <summary>Brings the texts of the pages before the game.</summary>
public sealed class EmbeddedLocalizationInitStep() : SequenceStep("embedded_localization")
{
    /// <summary>The game may start many times while the program runs.</summary>
    private static Dictionary<string, string>? _embeddedLocalization;
    private static string? _lang;

    public override void Start()
    {
        if (_embeddedLocalization is null || _lang != OuterUI.Language)
        {
            _embeddedLocalization = Localization.ParseData(LocalizationFor(OuterUI.Language));
            _lang = OuterUI.Language;
        }
        GameContext.Localization.LoadEmbedded(_embeddedLocalization);
        Success();
    }

    private static string LocalizationFor(string langCode)
    {
        var entries = ZipReader.GetEntries(GFileSystem.Read(Path.Combine(GFileSystem.ApplicationDirectory, "localizations.zip")));
        GameLanguages.Offered = [.. GameLanguages.All.Where(language => entries.ContainsKey(FileOf(language.Code)))];
        if (!entries.ContainsKey(FileOf(langCode)))
            OuterUI.Language = GameLanguages.Default;
        var entry = entries.GetValueOrDefault(FileOf(OuterUI.Language))
            ?? throw new GameError("OuterUI - could not load localization - not found zip entry");
        return Zip.GetString(entry);
    }

    private static string FileOf(string language) => $"{language.ToUpperInvariant()}/localization.csv";
}
