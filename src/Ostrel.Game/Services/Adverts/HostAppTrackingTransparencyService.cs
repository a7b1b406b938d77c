namespace Ostrel.Game.Services;

/// <summary>A computer has no such question, and so nobody has the player's consent.</summary>
public sealed class HostAppTrackingTransparencyService : IAppTrackingTransparencyService
{
    public void Request(Action<bool> callback) => callback(false);
}
