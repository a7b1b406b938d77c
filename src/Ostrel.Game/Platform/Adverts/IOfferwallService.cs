namespace Ostrel.Game.Platform;

/// <summary>A page of other firms' offers, through which the player earns gems. The gems come from the server.</summary>
public interface IOfferwallService : IDisposable
{
    /// <summary>For the testers' window; nothing changes it.</summary>
    bool InternalEnabled { get; }

    void Init(string? playerId);

    bool IsAvailable();

    /// <param name="callback">Learns whether the page could be shown, once it is gone.</param>
    void Open(VideoRewardData data, Action<bool>? callback = null);
}
