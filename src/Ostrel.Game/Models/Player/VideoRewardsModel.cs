/*
 * Counts watched videos per placement and decides whether another may be watched. Initialize fills
 * limits, counts and definitions at login, SetSeenFor adds to the counts, and Write puts out the
 * same keys that Initialize reads. The counts belong to a window that starts at _firstSeen and
 * lasts for _cooldown. IsAvailable checks that window and also empties it once it is over, so this
 * query changes state.
 */
using System.Text.Json;

namespace Ostrel.Game.Models;

/// <summary>How many videos the player may still watch. They are counted for a while from the first one on.</summary>
public sealed class VideoRewardsModel : ISavedModel
{
    private readonly Dictionary<string, int> _items = [];
    private readonly Dictionary<string, VideoRewardDefinition> _defs = [];
    private int _globalLimit;
    private int _cooldown;

    /// <summary>When the counting began; 0 while nothing is counted.</summary>
    private int _firstSeen;

    public bool IsEnabled { get; private set; }

    public void Initialize(JsonView login)
    {
        if (login.Object("video_rewards") is not { } data)
            return;
        IsEnabled = data.Flag("enabled");
        _cooldown = data.Int("cooldown");
        _globalLimit = data.Int("max_watchable_times");
        _firstSeen = data.Int("cooldown_time");
        // Definitions are read even when videos are disabled, so multipliers can be looked up
        // either way.
        foreach (var definition in GameContext.Definitions.GetAll<VideoRewardDefinition>(ObjectType.Videoreward))
        {
            if (definition.PlacementType is { } placement)
                _defs[placement] = definition;
        }
        if (!IsEnabled)
            return;
        foreach (var row in data.Array("placement"))
        {
            if (row.Text("type") is { } placement)
                _items[placement] = (int)row.Number("times_seen");
        }
    }

    public void Write(Utf8JsonWriter json)
    {
        if (!IsEnabled)
            return;
        json.WriteStartObject("video_rewards");
        json.WriteFlag("enabled", IsEnabled);
        json.WriteNumber("cooldown", _cooldown);
        json.WriteNumber("max_watchable_times", _globalLimit);
        json.WriteNumber("cooldown_time", _firstSeen);
        json.WriteStartArray("placement");
        foreach (var (placement, seen) in _items)
        {
            json.WriteStartObject();
            json.WriteString("type", placement);
            json.WriteNumber("times_seen", seen);
            json.WriteEndObject();
        }
        json.WriteEndArray();
        json.WriteEndObject();
    }

    public int GetSeen() => _items.Values.Sum();

    public int GetSeenFor(string placement) => _items.GetValueOrDefault(placement);

    /// <summary>
    /// Only the first video of a window sets its start; later ones do not prolong it.
    /// </summary>
    public void SetSeenFor(string placement)
    {
        if (_firstSeen == 0)
            _firstSeen = GameContext.SynchronizedTime.Timestamp;
        _items[placement] = GetSeenFor(placement) + 1;
    }

    public double GetRewardMultiplierFor(string placement) => _defs.GetValueOrDefault(placement)?.RewardMultiplier ?? 1;

    public bool IsAvailable(string placement)
    {
        if (!IsEnabled)
            return false;
        // With a start of 1000 and a cooldown of 600, the limits hold through 1599, and at 1600
        // the counts are dropped. The cast keeps the sum from overflowing int. Inside the window a
        // placement without a definition has a limit of 0.
        if (GameContext.SynchronizedTime.Timestamp < (long)_firstSeen + _cooldown)
            return GetSeen() < _globalLimit && GetSeenFor(placement) < (_defs.GetValueOrDefault(placement)?.MaxWatchableTimes ?? 0);
        if (_firstSeen != 0)
        {
            _firstSeen = 0;
            _items.Clear();
        }
        return true;
    }
}
