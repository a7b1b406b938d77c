namespace Ostrel.Game.Platform;

/// <summary>The one link to the firm that brings videos and the offer wall.</summary>
public interface IIronSourceFacade : IDisposable
{
    /// <summary>For its events.</summary>
    AdMediation Sdk { get; }

    bool SupportsVideos { get; }

    bool SupportsOfferwall { get; }

    void Init(string? playerId);

    void OnApplicationPause(bool paused);

    bool IsRewardedVideoAvailable();

    void ShowRewardedVideo(string placement);

    bool IsOfferwallAvailable();

    void ShowOfferwall(string placement);
}
