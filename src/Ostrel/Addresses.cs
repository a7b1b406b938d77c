using Ostrel.Game.Foundation;
using Ostrel.Server;

namespace Ostrel;

/// <summary>The web pages that buttons of the game lead to. A button whose address is empty is hidden.</summary>
internal sealed record Addresses(string? Terms = null, string? Privacy = null, string? Store = null, string? Support = null, string? Maker = null, string? Manual = null)
{
    /// <param name="ownServer">It has pages of its own for the terms and for privacy.</param>
    public void Apply(StandInServer? ownServer)
    {
        AppConfig.EulaURL = Terms ?? ownServer?.TermsAddress;
        AppConfig.PrivacyURL = Privacy ?? ownServer?.PrivacyAddress;
        (AppConfig.StoreURL, AppConfig.SupportURL, AppConfig.MakerURL, AppConfig.ManualURL) = (Store, Support, Maker, Manual);
    }
}
