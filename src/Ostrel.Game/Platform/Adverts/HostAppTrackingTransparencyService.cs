/*
 * Asks for permission to track the player through the platform's AdvertisingIdentifierManager.
 * ShouldRequest is what the game's model wants, CanRequest what the platform allows; Request
 * checks only the second.
 */
namespace Ostrel.Game.Platform;

public sealed class HostAppTrackingTransparencyService : IAppTrackingTransparencyService
{
    private Action<bool>? _callback;

    private static AdvertisingIdentifierManager Platform => AdvertisingIdentifierManager.Instance;

    public bool ShouldRequest() => GameContext.AppTrackingTransparencyModel.ShouldRequest;

    public bool CanRequest() => Platform.ShouldRequestTrackingAuthorization;

    public string CurrentStatusAsState() => Platform.TrackingAuthorizationStatus switch
    {
        TrackingAuthorizationStatus.Denied or TrackingAuthorizationStatus.Authorized => AppTrackingTransparencyState.AlreadyDetermined,
        TrackingAuthorizationStatus.Restricted => AppTrackingTransparencyState.Restricted,
        _ => AppTrackingTransparencyState.Error,
    };

    public void Request(Action<bool> callback)
    {
        // Answers false at once when the platform will not ask, so false need not mean that the
        // player refused.
        if (!CanRequest())
        {
            callback(false);
            return;
        }
        _callback = callback;
        // The field is read when the answer comes, so after Dispose the answer goes nowhere.
        Platform.RequestTrackingAuthorization(status => _callback?.Invoke(status == TrackingAuthorizationStatus.Authorized));
    }

    public void Dispose() => _callback = null;
}
