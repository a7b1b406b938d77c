/*
 * Describes a timed competition: when it is shown, what its goal is, and which rewards belong to
 * which range of places. InitBy fills the record and builds the placements and, inside them, the
 * rewards from nested lists. The time checks take the current time and the state of the event as
 * arguments and store nothing, so equal input gives an equal answer. A start time is included in
 * its period and an end time is not.
 */
namespace Ostrel.Game.Definitions;

/// <summary>A competition for a time. Without a goal it is endless.</summary>
public sealed class LeaderBoardDefinition : Definition
{
    /// <summary>The goal of materials that ships bring home.</summary>
    public const string MaterialGoal = "material";

    public int EventId { get; private set; }

    public string? Image { get; private set; }

    public int StartTime { get; private set; }

    public int EndTime { get; private set; }

    /// <summary>0 when it is shown with its scoring.</summary>
    public int StartShowTime { get; private set; }

    public int EndShowTime { get; private set; }

    public int PlayerLevelLimit { get; private set; }

    public string? TitleLoc { get; private set; }

    public string? InfoTitleLoc { get; private set; }

    public string? InfoTextLoc { get; private set; }

    public string? EndLoc { get; private set; }

    public string? GoalType { get; private set; }

    public int GoalObjectId { get; private set; }

    public string? GoalLoca { get; private set; }

    public double GoalAmount { get; private set; }

    public IReadOnlyList<LeaderBoardPlacementDefinition> Placements { get; private set; } = [];

    /// <summary>Rewards of the first place, when it has a range of its own.</summary>
    public IReadOnlyList<LeaderBoardRewardDefinition>? FirstPlaceRewards =>
        Placements.LastOrDefault(placement => placement.PlacementFrom > 0 && placement.PlacementTo <= 1)?.Rewards;

    public bool IsEndless => GoalAmount == 0;

    /// <summary>
    /// Falls back on StartTime: with a StartShowTime of 0 and a StartTime of 1000 this is 1000.
    /// </summary>
    public int ShownFrom => StartShowTime != 0 ? StartShowTime : StartTime;

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        EventId = data.Int("event_id");
        Image = data.Text("picture");
        StartTime = data.Int("start_time");
        EndTime = data.Int("end_time");
        StartShowTime = data.Int("start_show_time");
        EndShowTime = data.Int("end_show_time");
        PlayerLevelLimit = data.Int("player_level");
        TitleLoc = data.Text("title_loc");
        InfoTitleLoc = data.Text("info_title_loc");
        InfoTextLoc = data.Text("info_text_loc");
        EndLoc = data.Text("end_loc");
        GoalType = data.Text("goal_type");
        GoalObjectId = data.Int("goal_object_id");
        GoalLoca = data.Text("goal_loca");
        GoalAmount = data.Number("goal_amount");
        Placements = data.List("placements", "placement", static item => new LeaderBoardPlacementDefinition(item));
    }

    public bool IsInShowTimePeriod(int now, bool eventActive)
    {
        if (StartShowTime != 0 && now < StartShowTime)
            return false;
        // Once an end of showing is set, the event's state and EndTime no longer count. With
        // ShownFrom 1000 and EndShowTime 2000, 1000 is in and 2000 is out.
        if (EndShowTime != 0)
            return now >= ShownFrom && now < EndShowTime;
        // A StartShowTime that is set has been reached by now, or the first check would have
        // returned.
        var started = StartShowTime != 0 || now >= StartTime;
        // An active event is enough, whatever StartTime and EndTime say; without one the period
        // ends at EndTime.
        return eventActive || (started && now < EndTime);
    }

    /// <summary>The same, where one that belongs to an event goes with it. Game and server must agree on this, or a prize is paid by both.</summary>
    public bool IsShown(int now, bool eventActive) => (EventId == 0 || eventActive) && IsInShowTimePeriod(now, eventActive);

    /// <summary>
    /// False also once the competition is over, so false alone does not mean that it is running.
    /// </summary>
    public bool IsInFuturePeriod(int now) => now < ShownFrom;

    /// <summary>The ranges that hold a place, from 1.</summary>
    public IEnumerable<LeaderBoardPlacementDefinition> GetPlacements(int place) =>
        Placements.Where(band => band.PlacementFrom <= place && place <= band.PlacementTo);
}

public sealed class LeaderBoardPlacementDefinition(JsonView data)
{
    public int RewardsCount { get; } = data.Int("rewards_count");

    /// <summary>
    /// Both ends belong to the range: 2 to 5 holds four places.
    /// </summary>
    public int PlacementFrom { get; } = data.Int("placement_from");

    public int PlacementTo { get; } = data.Int("placement_to");

    public int UiChestDefId { get; } = data.Element.GetIntField("ui_chest_def_id", mandatory: false);

    public IReadOnlyList<LeaderBoardRewardDefinition> Rewards { get; } =
        data.List("rewards", "reward", static item => new LeaderBoardRewardDefinition(item));
}

public sealed class LeaderBoardRewardDefinition(JsonView data) : IReward
{
    public int DefId { get; set; } = data.Int("object_def_id");

    /// <summary>
    /// Null when the name is missing or is none that ObjectType knows.
    /// </summary>
    public ObjectType? ObjectType { get; set; } = data.ObjectType("object_type");

    public double Amount { get; set; } = data.Number("amount");

    public int MinLevel { get; } = data.Int("min_level");

    /// <summary>-1 for no upper end.</summary>
    public int MaxLevel { get; } = data.Int("max_level");

    /// <summary>
    /// Not read from the data: 0 until someone sets it, and the value then stays on this object for
    /// later readers.
    /// </summary>
    public int BonusAmount { get; set; }

    public string? SourceType { get; set; }

    /// <summary>
    /// Both ends count: 10 to 20 takes in 10 and 20, and 10 to -1 takes every level from 10 up.
    /// </summary>
    public bool FitsLevel(int level) => MinLevel <= level && (MaxLevel == -1 || MaxLevel >= level);
}
