namespace Ostrel.Game.App;

/// <summary>What the game asks of other firms' services. A computer has none of them; a tester gets some to practise with.</summary>
public static class DeviceServices
{
    public static void Register()
    {
        var consent = new HostAppTrackingTransparencyService();
        var adverts = new HostIronSourceFacade(AppConfig.Practice ? new PracticeAdMediation() : new AdMediation());
        GameContext.SetValue(consent);
        GameContext.SetValue(adverts);
        GameContext.SetValue(AppConfig.Practice ? new DummyVideoRewardsService() : new HostVideoRewardsService(adverts, consent));
        GameContext.SetValue(new HostOfferwallService(adverts));
        GameContext.SetValue(new HostSignInWithAppleService());
        GameContext.SetValue(new HostWebViewService());
        GameContext.SetValue(new HostAppsFlyerTrackingService());
    }
}
