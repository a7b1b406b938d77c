namespace Devari2D;

public enum TrackingAuthorizationStatus
{
    NotSupported = -2,
    Error = -1,
    NotDetermined = 0,
    Restricted = 1,
    Denied = 2,
    Authorized = 3,
}

public delegate void AdvertisingIdentifierCallback(string? advertisingIdentifier, bool trackingEnabled, TrackingAuthorizationStatus status, string? error);

/// <summary>A desktop has no advertising id, and nobody to ask for consent.</summary>
public class AdvertisingIdentifierManager
{
    /// <summary>A platform that has the service puts its own here.</summary>
    public static AdvertisingIdentifierManager Instance { get; set; } = new();

    public virtual bool ShouldRequestTrackingAuthorization => false;

    public virtual TrackingAuthorizationStatus TrackingAuthorizationStatus => TrackingAuthorizationStatus.NotSupported;

    public virtual void RequestTrackingAuthorization(Action<TrackingAuthorizationStatus> callback) => callback(TrackingAuthorizationStatus.NotSupported);

    /// <summary>Answers later, on the main thread.</summary>
    public void GetAdvertisingIdentifier(AdvertisingIdentifierCallback callback)
    {
        var mainThread = Engine.Instance.MainThread;
        Request((id, isLimited, error) => mainThread.Post(() => callback(id, !isLimited, TrackingAuthorizationStatus.NotSupported, error)));
    }

    /// <param name="onResponse">Takes the id, whether the user has limited tracking, and an error, on any thread.</param>
    protected virtual void Request(Action<string?, bool, string?> onResponse) => onResponse("", true, "No advertising id on this platform.");
}
