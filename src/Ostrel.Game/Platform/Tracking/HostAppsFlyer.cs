namespace Ostrel.Game.Platform;

/// <summary>Holds what the attribution service has said. It outlives every session, so each start reports it anew.</summary>
/// <param name="sdk">Null on a platform without that service.</param>
public sealed class HostAppsFlyer(AppsFlyerTrackerCallbacks? sdk) : IAppsFlyerReceiver
{
    private readonly Answer _conversion = new();
    private readonly Answer _retargeting = new();

    /// <summary>A platform that has the service puts its own here.</summary>
    public static HostAppsFlyer Instance { get; set; } = new(null);

    /// <summary>The game's key with that service. A build for a phone sets it; it is never logged.</summary>
    public static string DevKey { get; set; } = "";

    public void Init(string? playerId) => sdk?.Setup(DevKey, MobileStoreUtil.AppleId, playerId, this);

    public string? GetAppsFlyerUID() => sdk?.Uid;

    public void GetConversionData(Action<string?> callback) => _conversion.Ask(callback);

    public void GetRetargetingData(Action<string?> callback) => _retargeting.Ask(callback);

    public void DidReceiveConversionData(string data) => _conversion.Give(data);

    public void DidReceiveConversionDataWithError(string message) => _conversion.Give(null);

    public void OnAppOpenAttribution(string data) => _retargeting.Give(data);

    /// <summary>Nobody waits any more; what is known stays.</summary>
    public void Stop() => _conversion.Waiting = _retargeting.Waiting = null;

    private sealed class Answer
    {
        private string? _data;

        public Action<string?>? Waiting { get; set; }

        public void Ask(Action<string?> callback)
        {
            if (_data is null)
                Waiting = callback;
            else
                callback(_data);
        }

        public void Give(string? data)
        {
            var waiting = Waiting;
            (_data, Waiting) = (data, null);
            waiting?.Invoke(data);
        }
    }
}
