/*
 * Finds a login message by its key in one fixed table and returns the English or the German half
 * of the entry.
 */
namespace Ostrel.Server;

/// <summary>Messages that the login page shows as they come, in the language of the game.</summary>
internal static class AccountTexts
{
    /// <summary>
    /// The keys are what callers pass to Get, so renaming one here breaks the lookup there. Both
    /// languages sit in one entry, so neither can be left out.
    /// </summary>
    private static readonly Dictionary<string, (string English, string German)> Texts = new()
    {
        ["wrong"] = (
            "This e-mail address and password do not fit together.",
            "Diese E-Mail-Adresse und dieses Passwort gehören nicht zusammen."),
        ["taken"] = (
            "This e-mail address already belongs to a city.",
            "Diese E-Mail-Adresse gehört schon zu einer Stadt."),
        ["empty"] = (
            "Please enter an e-mail address and a password.",
            "Bitte gib eine E-Mail-Adresse und ein Passwort ein."),
        ["no_mail"] = (
            "Your city lives on this computer, which cannot send mail. Press Play to go on with it.",
            "Deine Stadt liegt auf diesem Rechner, und der kann keine Post verschicken. Drück auf Spielen, um weiterzumachen."),
        ["not_here"] = (
            "This way to log in is not available here.",
            "Diese Anmeldung gibt es hier nicht."),
        ["no_room"] = (
            "Your city cannot be saved. Please make some room on the disk.",
            "Deine Stadt lässt sich nicht speichern. Bitte schaff etwas Platz auf dem Laufwerk."),
        ["expired"] = (
            "Please log in again.",
            "Bitte melde dich neu an."),
    };

    /// <summary>
    /// Only the exact text "DE" gives German; "de" or any other value gives English. A name that is
    /// not in the table throws KeyNotFoundException.
    /// </summary>
    public static string Get(string name, string language) => language == "DE" ? Texts[name].German : Texts[name].English;
}
