namespace Devari2D;

/// <summary>A platform's link to the service that knows where an install came from. A desktop has none.</summary>
public abstract class AppsFlyerTrackerCallbacks
{
    /// <summary>The service's name for this device.</summary>
    public abstract string Uid { get; }

    /// <summary>Gets the service's answers, on the main thread.</summary>
    protected IAppsFlyerReceiver? Receiver { get; private set; }

    public void Setup(string devKey, string appleId, string? playerId, IAppsFlyerReceiver receiver)
    {
        Receiver = receiver;
        Start(devKey, appleId, playerId);
    }

    protected abstract void Start(string devKey, string appleId, string? playerId);
}

public interface IAppsFlyerReceiver
{
    /// <summary>How the install came about.</summary>
    void DidReceiveConversionData(string data);

    void DidReceiveConversionDataWithError(string message);

    /// <summary>What has brought a player back.</summary>
    void OnAppOpenAttribution(string data);
}
