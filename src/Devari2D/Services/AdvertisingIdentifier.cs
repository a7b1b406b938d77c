/*
 * Answers both requests with fixed values, an empty id and NotSupported, by posting the callback
 * to the engine's main thread; the request methods themselves return nothing, so callers must
 * carry on inside the callback.
 */
namespace Devari2D;

public enum TrackingConsent
{
    NotDetermined,
    Restricted,
    Denied,
    Authorized,
    NotSupported,
}

/// <summary>A desktop has no advertising id, and nobody to ask for consent.</summary>
public sealed class AdvertisingIdentifier
{
    public delegate void Answer(string id, bool trackingEnabled, TrackingConsent status, string error);

    public TrackingConsent Status => TrackingConsent.NotSupported;

    public void Request(Answer onComplete) => Engine.Instance.MainThread.Post(
        () => onComplete("", false, TrackingConsent.NotSupported, "No advertising id on this platform."));

    public void RequestTrackingAuthorization(Action<TrackingConsent> onComplete) =>
        Engine.Instance.MainThread.Post(() => onComplete(TrackingConsent.NotSupported));
}
