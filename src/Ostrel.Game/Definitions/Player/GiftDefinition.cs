/*
 * Describes a gift that players get within a span of time, from a given level on, after a wait.
 * InitBy reads the base part first and then the gift's own values; none of the limits is applied
 * here.
 */
namespace Ostrel.Game.Definitions;

/// <summary>A free gift that counts down on the main screen.</summary>
public sealed class GiftDefinition : Definition
{
    public string? TitleLoc { get; private set; }

    public string? HeaderLoc { get; private set; }

    public string? FlavourLoc { get; private set; }

    public string? Picture { get; private set; }

    public int PlayerLevel { get; private set; }

    public int StartTime { get; private set; }

    public int EndTime { get; private set; }

    /// <summary>Seconds from its start until it can be taken.</summary>
    public int Duration { get; private set; }

    public IReadOnlyList<RewardDefinition> Rewards { get; private set; } = [];

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        TitleLoc = data.Text("title_loc");
        HeaderLoc = data.Text("header_loc");
        FlavourLoc = data.Text("flavour_loc");
        Picture = data.Text("picture");
        PlayerLevel = data.Int("player_level");
        StartTime = data.Int("start_time");
        EndTime = data.Int("end_time");
        Duration = data.Int("duration");
        // Only the level keys are allowed, so a formula or rounding step in an entry counts as 0
        // and the amount is the fixed one, rounded up.
        Rewards = data.List("rewards", "reward", item => RewardDefinition.Read(item, Database, RewardKeys.Levels));
    }
}
