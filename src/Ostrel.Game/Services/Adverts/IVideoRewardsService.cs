using Devari2D;
using Ostrel.Game.Models;

namespace Ostrel.Game.Services;

/// <summary>Shows the videos for which the player gets a reward.</summary>
public interface IVideoRewardsService : IDisposable
{
    UISignal0 OnAvailabilityChanged { get; }

    void Init(string? playerId, VideoRewardsModel model, AppTrackingTransparencyModel attModel);

    bool IsEnabled();

    bool IsAvailable(string placement);

    bool IsWatched(VideoRewardData data);

    void MarkWatched(VideoRewardData data);

    /// <param name="callback">Learns whether the video was watched to its end.</param>
    void Play(VideoRewardData data, Action<bool> callback);

    void Abort(VideoRewardData data);

    double GetRewardMultiplierFor(string placement);
}
