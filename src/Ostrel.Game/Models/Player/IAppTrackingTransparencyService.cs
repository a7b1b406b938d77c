namespace Ostrel.Game.Models;

/// <summary>The system's own question whether advertisers may track the player.</summary>
public interface IAppTrackingTransparencyService : IDisposable
{
    /// <summary>The server wants it asked.</summary>
    bool ShouldRequest();

    /// <summary>The system would ask it.</summary>
    bool CanRequest();

    /// <summary>Why it would not, in the words of the reports.</summary>
    string CurrentStatusAsState();

    /// <param name="callback">Learns whether they may.</param>
    void Request(Action<bool> callback);
}
