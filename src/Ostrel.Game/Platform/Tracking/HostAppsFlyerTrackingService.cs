/*
 * Reports attribution data, the advertising id and the last push message to the game's server.
 * InitAppsFlyer subscribes to the sources, and Queue puts their answers on a stack as loaders.
 * SendQueue starts these once there is session data, because SendLoader stamps each one with the
 * session's pid and id. Queue calls SendQueue itself, so an answer that comes during a session
 * leaves at once, and an earlier one stays until a later call. Dispose detaches from the shared
 * instances, which outlive this object.
 */
using System.Text.Json.Nodes;

namespace Ostrel.Game.Platform;

public sealed class HostAppsFlyerTrackingService : IAppsFlyerTrackingService
{
    private const int Tries = 6;

    private static readonly Logger Log = Logger.Of<HostAppsFlyerTrackingService>();

    private readonly Stack<RepeatLoader> _appsFlyerQueue = [];
    private HostAppsFlyer? _appsFlyer;
    private string? _messageId;

    /// <summary>
    /// Id "m1" at time 100 gives {"ref":null,"action":"start","messageId":"m1","actionTime":100}.
    /// </summary>
    public static string CreateMessageStruct(string messageId, int now) =>
        new JsonObject { ["ref"] = null, ["action"] = "start", ["messageId"] = messageId, ["actionTime"] = now }.ToJsonString();

    public void InitAppsFlyer(string? playerId)
    {
        FirebaseCallbacks.Instance.OnMessageReceived.Add(OnMessageReceived);
        _appsFlyer = HostAppsFlyer.Instance;
        _appsFlyer.Init(playerId);
        _appsFlyer.GetConversionData(data => SendData(data, "normal"));
        _appsFlyer.GetRetargetingData(data => SendData(data, "retargeting"));
        // This loader bypasses the queue, so the session data must already be there.
        SendLoader(new RepeatLoader(AppConfig.GetTrackingAppsFlyerIdObtainedURL()) { UrlVariables = { ["appsflyer_id"] = _appsFlyer.GetAppsFlyerUID() } });
        AdvertisingIdentifierManager.Instance.GetAdvertisingIdentifier(OnIDCompleted);
        // Picks up a message that came before the subscription above; the next SendQueue reports
        // it.
        _messageId = FirebaseCallbacks.Instance.LastMessageId;
    }

    public void SendQueue()
    {
        if (GameContext.SessionData is null)
            return;
        // The loader queued last leaves first.
        while (_appsFlyerQueue.TryPop(out var loader))
            SendLoader(loader);
        if (string.IsNullOrEmpty(_messageId))
            return;
        var action = CreateMessageStruct(_messageId, GameContext.SynchronizedTime.Timestamp);
        SendLoader(new RepeatLoader(AppConfig.GetTrackingNotificationActionURL()) { Fails = Tries, UrlVariables = { ["data"] = action } });
        // Cleared so that later calls, which follow each queued answer, do not report the same
        // message again.
        _messageId = null;
        Log.Debug("Sending notification_action payload: {0}", action);
    }

    public void Dispose()
    {
        FirebaseCallbacks.Instance.OnMessageReceived.Remove(OnMessageReceived);
        _appsFlyer?.Stop();
        _appsFlyer = null;
    }

    private static void SendLoader(RepeatLoader loader)
    {
        loader.UrlVariables["pid"] = Utils.NumberText(GameContext.SessionData.Pid);
        loader.UrlVariables["session_id"] = GameContext.SessionData.SessionId;
        loader.Start();
    }

    private void OnMessageReceived(string? messageId) => _messageId = messageId;

    private void SendData(string? data, string type)
    {
        // Null is how a failed conversion request arrives; nothing is sent for it.
        if (data is not null)
            Queue(AppConfig.GetTrackingAppsFlyerURL(), ("uid", _appsFlyer?.GetAppsFlyerUID()), ("data", data), ("type", type));
    }

    private void OnIDCompleted(string? advertisingId, bool trackingEnabled, TrackingAuthorizationStatus status, string? error)
    {
        // The id may come after Dispose has cleared the field; it is then dropped.
        if (_appsFlyer is null)
            return;
        if (string.IsNullOrEmpty(advertisingId))
        {
            // A desktop never has one, which is not worth a warning at every start.
            Log.Verbose(AppConfig.IsDesktop() ? LogLevel.Info : LogLevel.Warn, "onIDCompleted() - received empty data: {0}", parameters: [error]);
            return;
        }
        var type = AppConfig.IsAmazon() ? "AmazonAdID" : AppConfig.IsIos() ? "IDFA" : "AAID";
        // The flag is turned round: enabled tracking is sent as "0" under "disabled".
        Queue(AppConfig.GetTrackingAddIdObtainedURL(), ("id_type", type), ("device_ad_id", advertisingId), ("disabled", trackingEnabled ? "0" : "1"));
    }

    private void Queue(string url, params ReadOnlySpan<(string Name, string? Value)> fields)
    {
        var loader = new RepeatLoader(url) { Fails = Tries };
        foreach (var (name, value) in fields)
            loader.UrlVariables[name] = value;
        _appsFlyerQueue.Push(loader);
        SendQueue();
    }
}
