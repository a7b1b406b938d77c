namespace Ostrel.Game.Foundation;

/// <summary>What the server switches on before the login. Everything is off until it has answered.</summary>
public sealed class RemoteConfig
{
    public bool SignInWithAppleEnabled { get; private set; }

    /// <summary>Players are asked for their consent to the processing of their data.</summary>
    public bool GdprEnabled { get; private set; }

    /// <summary>They may decide later.</summary>
    public bool GdprLaterEnabled { get; private set; }

    /// <summary>A refusal has to be confirmed.</summary>
    public bool GdprConfirmationEnabled { get; private set; }

    /// <summary>The texts of that page by their codes.</summary>
    public Dictionary<string, string> GdprLoca { get; } = [];

    public void Initialize(JsonView data, string language)
    {
        SignInWithAppleEnabled = IsOn(data.Object("sign_in_with_apple"), "enabled");
        if (data.Object("gdpr") is not { } gdpr)
            return;
        GdprEnabled = IsOn(gdpr, "enabled");
        GdprLaterEnabled = IsOn(gdpr, "later_enabled");
        GdprConfirmationEnabled = IsOn(gdpr, "confirmation_enabled");
        var texts = gdpr.Object("localization");
        if ((texts?.Object(language) ?? texts?.Object(GameLanguages.Default)) is not { } chosen)
            return;
        foreach (var text in chosen.Element.EnumerateObject())
            GdprLoca[text.Name] = text.Value.ToString();
    }

    private static bool IsOn(JsonView? data, string key) => data?.Element.GetBoolField(key, mandatory: false) == true;
}
