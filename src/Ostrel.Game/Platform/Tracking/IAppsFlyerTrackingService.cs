namespace Ostrel.Game.Platform;

/// <summary>Tells the server where an install came from, and what has brought the player back.</summary>
public interface IAppsFlyerTrackingService : IDisposable
{
    void InitAppsFlyer(string? playerId);

    /// <summary>Sends what had to wait for a session.</summary>
    void SendQueue();
}

/// <summary>For a build that does not want to know.</summary>
public sealed class DummyAppsFlyerTrackingService : IAppsFlyerTrackingService
{
    public void InitAppsFlyer(string? playerId)
    {
    }

    public void SendQueue()
    {
    }

    public void Dispose()
    {
    }
}
