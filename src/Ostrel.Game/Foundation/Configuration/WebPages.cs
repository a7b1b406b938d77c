namespace Ostrel.Game.Foundation;

/// <summary>Leads from buttons to pages in the browser. Their addresses are settings, and may be missing.</summary>
public static class WebPages
{
    /// <summary>Stands in an address for the player's language, in lower case.</summary>
    public const string LanguageMark = "{lang}";

    /// <summary>The game's manual, in that language.</summary>
    public static string? Manual(string? language) => string.IsNullOrEmpty(AppConfig.ManualURL)
        ? null
        : $"{AppConfig.ManualURL.TrimEnd('/')}/public/?a=index.manual&game_lang={Known(language)}";

    /// <summary>The button opens the page for as long as it exists; without an address it is hidden.</summary>
    public static void Link(IBaseControl? button, string? address, string? language)
    {
        button?.Visible = !string.IsNullOrEmpty(address);
        if (button is IHaveInteraction { OnTriggered: var pressed } && !string.IsNullOrEmpty(address))
            pressed.Add(() => Open(address, language));
    }

    public static void Open(string? address, string? language) =>
        Utils.OpenURL(address?.Replace(LanguageMark, Known(language).ToLowerInvariant(), StringComparison.Ordinal));

    /// <summary>The language may come from a server, which must not shape the address with it.</summary>
    private static string Known(string? language) => GameLanguages.All.Any(known => known.Code == language) ? language! : GameLanguages.Default;
}
