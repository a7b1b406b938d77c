namespace Ostrel.Game.Platform;

/// <summary>Tells the server the token under which it can send this device a message, and every new one.</summary>
public sealed class HostPushNotificationService(string deviceId) : IDisposable
{
    private static readonly Logger Log = Logger.Of<HostPushNotificationService>();

    public void Initialize()
    {
        FirebaseCallbacks.Instance.OnTokenReceived.Add(OnTokenReceived);
        FirebaseCallbacks.Instance.ReceiveToken();
    }

    public void Dispose() => FirebaseCallbacks.Instance.OnTokenReceived.Remove(OnTokenReceived);

    private void OnTokenReceived(string? token)
    {
        if (string.IsNullOrEmpty(token))
        {
            Log.Warn("No push token could be had.");
            return;
        }
        Log.Info("A push token was received.");
        GameContext.CommunicationStack.AddTask(
            new SaveTokenTask { Platform = AppConfig.GetPlatformForVelmoraUrlLoader(), DeviceId = deviceId, Token = token });
    }
}
