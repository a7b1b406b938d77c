using Ostrel.Game.Foundation;
using Ostrel.Game.Services;

namespace Ostrel.Game.App;

/// <summary>What the game asks of other firms' services, as a computer answers it.</summary>
public static class DeviceServices
{
    public static void Register()
    {
        GameContext.SetValue(new HostAppTrackingTransparencyService());
        GameContext.SetValue(new HostSignInWithAppleService());
        GameContext.SetValue(new NoVideoRewardsService());
        GameContext.SetValue(new DefaultOfferwallService());
    }
}
