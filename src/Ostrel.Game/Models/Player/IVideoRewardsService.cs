namespace Ostrel.Game.Models;

/// <summary>Shows the videos for which the player gets a reward.</summary>
public interface IVideoRewardsService : IDisposable
{
    UISignal0 OnAvailabilityChanged { get; }

    /// <summary>For the testers' window; nothing changes it.</summary>
    bool InternalEnabled { get; }

    void Init(string? playerId, VideoRewardsModel model, AppTrackingTransparencyModel attModel);

    /// <summary>Some video is on, whoever asked for it.</summary>
    bool IsPlaying { get; }

    bool IsEnabled();

    bool IsAvailable(string placement);

    bool IsWatched(VideoRewardData data);

    void MarkWatched(VideoRewardData data);

    /// <param name="callback">Learns whether the video was watched to its end.</param>
    void Play(VideoRewardData data, Action<bool> callback);

    void Abort(VideoRewardData data);

    /// <summary>What a hosting web page says of its videos.</summary>
    void OnVideoRewardEvent(string eventName);

    double GetRewardMultiplierFor(string placement);
}
