namespace Ostrel.Game.Windows;

/// <summary>The buttons of a window that lead to the terms, the privacy page, the makers and their support.</summary>
public sealed class LegalButtonsTrait : BaseViewController
{
    [Component] private Button? btnTerms, btnPrivacy, btnVelmora, btnSupport;

    /// <summary>A server may name a page of its own for each player.</summary>
    public static string? SupportURL => GameContext.PlayerModel?.FreshdeskUrl is { Length: > 0 } own ? own : AppConfig.SupportURL;

    public override void Start()
    {
        base.Start();
        var language = GameContext.SessionData.LocalizationCode;
        WebPages.Link(btnTerms, AppConfig.EulaURL, language);
        WebPages.Link(btnPrivacy, AppConfig.PrivacyURL, language);
        WebPages.Link(btnVelmora, AppConfig.MakerURL, language);
        WebPages.Link(btnSupport, SupportURL, language);
    }
}
