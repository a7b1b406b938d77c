namespace Ostrel.Game.Definitions;

/// <summary>When an island of the treasure hunt is announced, open, over and gone, in seconds of the server's clock.</summary>
public sealed record TreasureHuntTimeWindow(int CountdownStartTime, int StartTime, int EndTime, int SummaryEndTime)
{
    /// <summary>It closes a little early, so that the last moves reach the server in time.</summary>
    public const int EndTimeOffset = 10;

    public static TreasureHuntTimeWindow CreateTimeWindow(TileMapDefinition map)
    {
        var running = map.EventId == 0
            ? null
            : map.Database.GetDefinition<EventDefinition>(ObjectType.Event, map.EventId);
        var start = Choose(map.StartType, map.CustomStartTime, running?.StartTime);
        var end = Choose(map.EndType, map.CustomEndTime, running?.EndTime) - EndTimeOffset;
        return new TreasureHuntTimeWindow(
            map.CountdownStartTime > 0 ? map.CountdownStartTime : start,
            start,
            end,
            map.SummaryEndTime > 0 ? map.SummaryEndTime : end);
    }

    public bool StartsBefore(TreasureHuntTimeWindow other) => StartTime < other.StartTime;

    public TileMapState CalculateState(int now)
    {
        if (now < CountdownStartTime)
            return TileMapState.HiddenFuture;
        if (now >= SummaryEndTime)
            return TileMapState.Hidden;
        if (now < StartTime)
            return TileMapState.Waiting;
        return now < EndTime ? TileMapState.Running : TileMapState.Cooldown;
    }

    private static int Choose(TileMapTimeType type, int custom, int? ofEvent) => type switch
    {
        TileMapTimeType.CustomTime => custom,
        TileMapTimeType.EventTime => ofEvent ?? 0,
        _ => 0,
    };
}
