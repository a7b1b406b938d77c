namespace Ostrel.Game.Services;

/// <summary>The system's own question whether advertisers may track the player.</summary>
public interface IAppTrackingTransparencyService
{
    /// <param name="callback">Learns whether they may.</param>
    void Request(Action<bool> callback);
}
