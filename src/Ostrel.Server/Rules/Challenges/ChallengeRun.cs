/*
 * Wraps the stored JSON of one run and keeps no state beside it: each property reads the JSON
 * anew, and each change is written straight into it. Begin makes the JSON with its milestones, and
 * the caller has to store it. Add raises the points and has Earn write down a reward for each
 * milestone reached, Take marks a reward as claimed, and Settle closes the run and adds the prize
 * for a group's place. Describe turns the whole into the record for the game and notes which
 * rewards it has named.
 */
using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;
using static Ostrel.Server.ChallengeFigures;

namespace Ostrel.Server;

/// <summary>One run of a challenge, or the pause after it, as the server keeps it.</summary>
internal sealed class ChallengeRun(Turn turn, JsonObject json)
{
    /// <summary>Set on a reward once the game has been sent it.</summary>
    private const string Told = "told";

    /// <summary>
    /// The stored node itself, not a copy, so that the list which holds it can find and remove it.
    /// </summary>
    public JsonObject Json => json;

    public int Id => json.Int("id");

    public int SlotId => json.Int("slot");

    public int Points => json.Int("points");

    /// <summary>
    /// None once the definition is gone; the run then still ends by its stored time.
    /// </summary>
    public ChallengeType Type => Definition?.Type ?? ChallengeType.None;

    /// <summary>
    /// The second of the end already counts as over. A run with end 0 stays open until it is
    /// removed.
    /// </summary>
    public bool IsOver => End != 0 && turn.Now >= End;

    /// <summary>It has ended, and all that it owes is written down.</summary>
    public bool IsSettled => json.Int("settled") == 1;

    public bool OwesAReward => Earned.Any(static reward => reward.Int("taken") == 0);

    /// <summary>
    /// With three milestones, two rewards earned and taken are not enough, because the counts must
    /// match as well.
    /// </summary>
    public bool IsAllTaken => Earned.Count() == Milestones.Count() && !OwesAReward;

    private int Start => json.Int("start");

    private int End => json.Int("end");

    /// <summary>
    /// The time from which a group can no longer be joined; 0 for the other types, which have no
    /// such limit.
    /// </summary>
    private int Sleep => Type == ChallengeType.Everyone ? End - Tuned.JoiningCloses * ServerClock.SecondsPerHour : 0;

    /// <summary>
    /// Stored as a boolean and read as 1, like the marks for settled, taken and told.
    /// </summary>
    private bool IsJoined => json.Int("joined") == 1;

    private ChallengeDefinition? Definition =>
        turn.Definitions.GetDefinition<ChallengeDefinition>(ObjectType.Challenge, json.Int("def_id"), logMissingDefinition: false);

    private IEnumerable<JsonObject> Milestones => json.List("milestones").OfType<JsonObject>();

    private IEnumerable<JsonObject> Earned => json.List("rewards").OfType<JsonObject>();

    /// <param name="end">0 for none.</param>
    public static ChallengeRun Begin(Turn turn, ChallengeDefinition challenge, int slotId, int start, int end, Milestone[] milestones) => new(turn, new JsonObject
    {
        ["id"] = turn.NextId("challenge"),
        ["def_id"] = challenge.DefId,
        ["slot"] = slotId,
        ["start"] = start,
        ["end"] = end,
        ["joined"] = challenge.Type is ChallengeType.Tutorial or ChallengeType.Personal,
        ["milestones"] = milestones.Select((milestone, index) => MilestoneRow(index + 1, milestone.Points, milestone.Draw(turn))).ToJsonArray(),
    });

    /// <param name="typical">What the neighbours will make, on the whole.</param>
    public void SetRivals(double typical) => json["typical"] = (int)typical;

    /// <summary>
    /// Tutorial and personal runs are joined from the beginning. A late call for a group changes
    /// nothing, and the player remains an onlooker.
    /// </summary>
    public void Join()
    {
        if (Type == ChallengeType.Everyone && turn.Now < Sleep)
            json["joined"] = true;
    }

    /// <summary>False when they do not count. After the last milestone nothing does.</summary>
    public bool Add(int points)
    {
        // Points stop at the last milestone: with 300 as the last, 250 and 100 more make 300, and
        // the next points change nothing. Groups have no milestones and so no such cap.
        var total = Math.Min(Points + points, Milestones.LastOrDefault()?.Int("required_total_progress") ?? int.MaxValue);
        if (!IsJoined || IsOver || total == Points)
            return false;
        // Written before the rewards, since Earn records the current points in each of them.
        json["points"] = total;
        // Milestones are reached in order and give one reward each, so the number of rewards tells
        // how many to skip. With milestones at 100, 200 and 300, one reward and a total of 250,
        // just the second is earned.
        foreach (var milestone in Milestones.Skip(Earned.Count()).Where(milestone => milestone.Int("required_total_progress") <= total).ToList())
            Earn(milestone.Int("id"), milestone.Text("reward_type"), milestone.Int("reward_id"), milestone.Int("reward_amount"));
        return true;
    }

    public void Take(int milestoneId) => Earned.FirstOrDefault(reward => reward.Int("for_milestone_id") == milestoneId)?["taken"] = true;

    /// <summary>A group pays for the place, but not for looking on.</summary>
    public void Settle()
    {
        // Set before the early returns, so that a run which owes nothing counts as settled too.
        json["settled"] = true;
        if (Type != ChallengeType.Everyone || Points == 0)
            return;
        // The standings include the player's own row whatever his points, so First finds it.
        var own = Ranking().First(static standing => standing.IsPlayer);
        if (Definition!.GetEveryoneMilestone(own.Place, own.TopPercents) is not { } tier)
            return;
        // The tier's id stands where a milestone's id would, and Take finds the reward by it.
        var reward = Earn(tier.DefId, ObjectType.Chest.ToString(), tier.RewardChestId, 1);
        (reward["for_rank"], reward["everyone_type_top_percents"]) = (own.Place, own.TopPercents);
    }

    /// <summary>
    /// The record for the game. While it runs, a reward is named only once: named again, it could undo a claim that is on its way.
    /// </summary>
    /// <param name="isLogin">The game knows nothing yet.</param>
    public JsonObject Describe(bool isLogin)
    {
        // Naming a reward marks it as told, so describing a run changes it. A second description
        // of a running challenge leaves out the rewards of the first; at login or after settling
        // all are named.
        var player = new JsonObject
        {
            ["progress"] = Points,
            ["milestones"] = json.List("milestones").DeepClone(),
            ["rewards"] = Earned.Where(reward => isLogin || IsSettled || reward.Int(Told) == 0).Select(Tell).ToJsonArray(),
        };
        var slot = turn.Definitions.GetDefinition<ChallengeSlotDefinition>(ObjectType.ChallengeSlot, SlotId, logMissingDefinition: false);
        // For the bracket below, false sorts before true, so the player's current one comes first.
        // If none is current the first key is used, and without a slot definition 0.
        var record = new JsonObject
        {
            ["incremented_id"] = Id,
            ["challenge_def_id"] = json.Int("def_id"),
            ["slot_id"] = SlotId,
            // The game leaves out what is meant for lower levels, so a run rises with the player.
            ["bracket_id"] = slot?.Brackets.Keys.OrderBy(bracket => !slot.IsCurrentBracket(turn.Level, bracket)).FirstOrDefault() ?? 0,
            ["joined"] = IsJoined,
            ["start_time"] = Start,
            ["end_time"] = End,
            ["sleep_time"] = Sleep,
            ["conditions"] = Tuned.Conditions.Where(_ => Type != ChallengeType.Cooldown)
                .Select(static condition => new JsonObject { ["progress_type"] = condition.Type, ["object_id"] = 0, ["points_per_each"] = condition.Points }).ToJsonArray(),
            ["player"] = player,
        };
        if (Type == ChallengeType.Everyone)
            DescribeGroup(record, player);
        return record;
    }

    /// <summary>
    /// The reward was drawn when the run began and is fixed here, so the game can show beforehand
    /// what Earn will later copy.
    /// </summary>
    private static JsonObject MilestoneRow(int id, int points, JsonObject reward) => new()
    {
        ["id"] = id,
        ["required_total_progress"] = points,
        ["reward_type"] = reward.Text("type"),
        ["reward_id"] = reward.Int("id"),
        ["reward_amount"] = reward.Int("amount"),
    };

    private static JsonObject RankRow(Standing standing) => new()
    {
        ["player_id"] = standing.Id,
        ["player_name"] = standing.Name,
        ["rank_id"] = standing.Place,
        ["progress"] = standing.Points,
        ["top_percents"] = standing.TopPercents,
    };

    /// <summary>
    /// The mark stays on the stored reward and is removed from the copy. The copy is needed anyway,
    /// because a JSON node can have but one parent.
    /// </summary>
    private static JsonObject Tell(JsonObject reward)
    {
        reward[Told] = true;
        var row = reward.DeepClone().AsObject();
        row.Remove(Told);
        return row;
    }

    private void DescribeGroup(JsonObject record, JsonObject player)
    {
        // Onlookers are told this too, but get no ranks.
        player["everyone_type_rewarded"] = IsSettled;
        if (!IsJoined)
            return;
        var ranking = Ranking();
        player["rank"] = RankRow(ranking.First(static standing => standing.IsPlayer));
        record["ranks"] = ranking.Select(RankRow).ToJsonArray();
    }

    /// <summary>
    /// The neighbours' luck is seeded by the start, and their progress stops at the end, so a
    /// finished run gives the same ranking whenever it is asked for.
    /// </summary>
    private List<Standing> Ranking() => new Standings(Start, End, json.Int("typical")).At(turn, Points);

    /// <summary>
    /// Returns the node that was stored, so Settle can still add the rank to it. A reward written
    /// down after the end is dated to the end.
    /// </summary>
    private JsonObject Earn(int milestoneId, string type, int id, int amount)
    {
        var reward = new JsonObject
        {
            ["reward_type"] = type,
            ["reward_id"] = id,
            ["reward_amount"] = amount,
            ["for_challenge_id"] = Id,
            ["for_challenge_def_id"] = json.Int("def_id"),
            ["for_milestone_id"] = milestoneId,
            ["for_progress"] = Points,
            ["from_challenge_type"] = ChallengesUtils.NameOf(Type),
            ["achieved_at"] = IsOver ? End : turn.Now,
            ["taken"] = false,
        };
        json.List("rewards").Add(reward);
        return reward;
    }
}
