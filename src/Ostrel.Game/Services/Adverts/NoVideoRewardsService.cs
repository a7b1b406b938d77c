/*
 * Answers every question about videos with no and ends each Play at once as not watched, yet still
 * gives the model's reward multipliers, for which Init has to come first.
 */
using Devari2D;
using Ostrel.Game.Models;

namespace Ostrel.Game.Services;

/// <summary>For a machine on which nobody advertises.</summary>
public sealed class NoVideoRewardsService : IVideoRewardsService
{
    private VideoRewardsModel? _model;

    public UISignal0 OnAvailabilityChanged { get; } = new();

    public void Init(string? playerId, VideoRewardsModel model, AppTrackingTransparencyModel attModel) => _model = model;

    public bool IsEnabled() => false;

    public bool IsAvailable(string placement) => false;

    public bool IsWatched(VideoRewardData data) => false;

    public void MarkWatched(VideoRewardData data)
    {
    }

    /// <summary>
    /// The callback runs before Play returns.
    /// </summary>
    public void Play(VideoRewardData data, Action<bool> callback) => callback(false);

    public void Abort(VideoRewardData data)
    {
    }

    /// <summary>
    /// Gives 1, which changes no reward, as long as Init has not set the model.
    /// </summary>
    public double GetRewardMultiplierFor(string placement) => _model?.GetRewardMultiplierFor(placement) ?? 1;

    public void Dispose() => OnAvailabilityChanged.RemoveAll();
}
