/*
 * Runs the cycle of the video barrel, sharing the clock, the free spots and the spawn code of the
 * plain ones. InitVideoRewardBarrel starts a repeated look for a video; once one is available,
 * SpawnVideoRewardBarrel stops looking, launches the barrel if the cycle still allows it and
 * schedules the next cycle. PlayVideo leads to OnVideoComplete, which announces the result and
 * sinks the barrel. Init must have read the saved start time and seen flag before
 * InitVideoRewardBarrel goes on without a time.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>The barrel that opens after a video. It comes once in every cycle, near its beginning.</summary>
public sealed partial class BarrelsModel
{
    public const int DefaultVideoBarrelDefId = 1;

    /// <summary>Seconds until the first look for a video, and between looks while there is none.</summary>
    public const int VideoBarrelFirstTimeOffset = 15;

    /// <summary>It does not come up any more in the last seconds of its time.</summary>
    public const int VideoBarrelBeforeLifespan = 60;

    private const string VideoBarrelKey = "videoreward_barrels";

    private readonly SavedList _savedVideoBarrel = new(VideoBarrelKey);
    private VideoRewardBarrelDefinition? _videoBarrelDefinition;
    private int _videoBarrelStartTime;
    /// <summary>
    /// Set when a video ends, not when the barrel comes up, so an unused barrel can come again
    /// after a new login within the same cycle.
    /// </summary>
    private bool _videoBarrelSeen;
    private BarrelModel? _videoBarrel;
    private VideoRewardWrapper? _videoReward;

    public int VideoBarrelDefId { get; private set; } = DefaultVideoBarrelDefId;

    public bool IsVideoRewardBarrelActive => _videoBarrelDefinition is not null;

    /// <param name="time">When a fresh cycle begins; 0 goes on with the saved one.</param>
    public void InitVideoRewardBarrel(VideoRewardBarrelDefinition barrelDef, int time = 0)
    {
        if (_videoBarrelDefinition == barrelDef)
            return;
        _videoBarrelDefinition = barrelDef;
        if (time != 0)
            (_videoBarrelStartTime, _videoBarrelSeen) = (time, false);
        // With the next cycle already scheduled, a new definition waits for that trigger instead
        // of starting a second search.
        if (!_time.HasTrigger(OnNextVideoCycle))
            LookForVideos();
    }

    public void PlayVideo(int objectId)
    {
        // Asking again for the barrel whose video is playing changes nothing, so the video does
        // not start over.
        if (GetBarrel(objectId) is not { IsSpent: false, Definition: VideoRewardBarrelDefinition } barrel || barrel == _videoBarrel)
            return;
        EndVideo();
        _videoBarrel = barrel;
        _videoReward = new VideoRewardWrapper(VideoRewardPlacement.Barrel);
        _videoReward.Complete.Add(OnVideoComplete);
        _videoReward.Play(0);
    }

    /// <summary>The video is not over yet, or its reward still to be given.</summary>
    public bool IsShowingVideo(BarrelModel barrel) => barrel == _videoBarrel;

    public void EndVideo()
    {
        _videoReward?.Dispose();
        (_videoReward, _videoBarrel) = (null, null);
    }

    private void OnVideoComplete(bool result)
    {
        // Kept in a local because a listener may call EndVideo, which clears the field.
        var barrel = _videoBarrel!;
        // Whatever the result, the cycle is used up.
        _videoBarrelSeen = true;
        DispatchEvent(new BarrelsModelEvent(BarrelsModelEvent.VideoCompleted) { Barrels = [barrel], Watched = result });
        barrel.SetClicked();
        EndVideo();
    }

    private void SpawnVideoRewardBarrel()
    {
        var (definition, now) = (_videoBarrelDefinition!, _time.Timestamp);
        var cooldown = definition.Cooldown;
        // Skips missed cycles but keeps their rhythm: with a cooldown of 3600, a start of 1000 and
        // now 9000, 8000 % 3600 = 800 gives a new start of 8200, and the next cycle comes in 2800
        // seconds. A cooldown below 1 means a single cycle.
        if (cooldown >= 1 && now - _videoBarrelStartTime >= cooldown)
            (_videoBarrelStartTime, _videoBarrelSeen) = (now - (now - _videoBarrelStartTime) % cooldown, false);
        if (!GameContext.VideoService.IsEnabled() || !GameContext.VideoService.IsAvailable(VideoRewardPlacement.Barrel))
            return;
        _time.RemoveTrigger(SpawnVideoRewardBarrel);
        if (!_videoBarrelSeen && _videoBarrelStartTime + definition.Lifespan - now > VideoBarrelBeforeLifespan)
            SpawnAtFreeSpot(definition);
        if (cooldown >= 1)
            _time.AddTrigger(OnNextVideoCycle, _videoBarrelStartTime + cooldown - now);
    }

    private void OnNextVideoCycle()
    {
        // Must come before the spawn attempt, which removes this repeating trigger if a video is
        // available; the other way round, the search would go on after a success.
        LookForVideos();
        SpawnVideoRewardBarrel();
    }

    private void LookForVideos() => _time.AddTrigger(SpawnVideoRewardBarrel, VideoBarrelFirstTimeOffset, repeat: true);

    private void ReadVideoBarrel(JsonView login)
    {
        if (login.Object(VideoBarrelKey)?.Array("item").Count() > 1)
            Log.Warn("more than one video reward barrel");
        _savedVideoBarrel.Read(login, row =>
        {
            (VideoBarrelDefId, _videoBarrelStartTime, _videoBarrelSeen) = (row.SavedInt("def_id"), row.SavedInt("start_time"), row.Flag("seen"));
            return true;
        });
    }

    private void WriteVideoBarrel(Utf8JsonWriter json)
    {
        using var list = _savedVideoBarrel.Write(json);
        json.WriteStartObject();
        json.WriteNumber("def_id", VideoBarrelDefId);
        json.WriteNumber("start_time", _videoBarrelStartTime);
        json.WriteFlag("seen", _videoBarrelSeen);
        json.WriteEndObject();
    }
}
