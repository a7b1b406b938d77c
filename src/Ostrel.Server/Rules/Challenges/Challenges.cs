/*
 * Works on one page of the player's data, which holds the runs, the tutorial's flags, the last
 * group result and the ids still to be reported. Tasks join runs, claim rewards or add points, and
 * note the id of a run the game should hear of. Close then settles what has ended, fills empty
 * slots and sends the noted runs in one push. Login sends every run instead and discards the
 * notes. Runs are wrapped afresh on each call, but changes reach the page, since the wrappers
 * write into its JSON.
 */
using System.Text.Json.Nodes;
using Ostrel.Game.Definitions;
using Ostrel.Game.Server;
using static Ostrel.Server.ChallengeFigures;

namespace Ostrel.Server;

/// <summary>
/// Keeps every slot filled: the first challenge once, then personal and group challenges with a pause between two. One that has
/// ended is kept until its rewards are taken.
/// </summary>
internal sealed class Challenges : Rule
{
    private const string Feature = "challenges";
    private const string Started = "started_tutorial_challenge";
    private const string Finished = "finished_tutorial_challenge";
    private const string LastGroupPoints = "last_group_points";

    /// <summary>The ids of the runs that the game is to hear of.</summary>
    private const string News = "news";

    public override void OnTask(Turn turn, PlayerTask task)
    {
        var id = task.Data.Int("challenge_incremental_id");
        switch (task.Action)
        {
            case "join_player_challenge":
                // The run is announced even if it could not be joined, so the game learns how it
                // stands.
                Runs(turn).Find(run => run.Id == id)?.Join();
                Announce(turn, id);
                break;
            case "get_challenge_data" or "check_ended_challenge":
                Announce(turn, id);
                break;
            case "refresh_challenges":
                // This includes pauses that have yet to begin, as they are not over either.
                Runs(turn).FindAll(static run => !run.IsOver).ForEach(run => Announce(turn, run.Id));
                break;
            case "take_challenge_reward":
                Runs(turn).Find(run => run.Id == task.Data.Int("for_challenge_id"))?.Take(task.Data.Int("for_milestone_id"));
                EndTutorial(turn);
                break;
            default:
                // Tasks that deal with the challenges themselves do not get here and earn no
                // points.
                Count(turn, task);
                break;
        }
    }

    public override void Close(Turn turn)
    {
        // Settling comes first, and the notes are taken last, because both settling and filling
        // can add to them.
        Settle(turn);
        FillSlots(turn);
        var news = TakeNews(turn);
        if (news.Count == 0)
            return;
        // Read after settling and filling, so that new runs are found and removed ones are not.
        var runs = Runs(turn);
        // The game waits for an answer also about a run that is forgotten by now.
        Push(turn, news.Select(id => runs.Find(run => run.Id == id)?.Describe(isLogin: false) ?? new JsonObject { ["incremented_id"] = id }));
    }

    public override void Settle(Turn turn)
    {
        // Runs gives a list of its own, so removing from the page does not disturb the loop.
        foreach (var run in Runs(turn).Where(static run => run.IsOver))
        {
            if (!run.IsSettled)
                Conclude(turn, run);
            // A run that owes nothing goes in the same pass. One with rewards open stays, already
            // settled, until a pass after the last claim.
            if (!run.OwesAReward)
                Page(turn).List("runs").Remove(run.Json);
        }
    }

    public override void Login(Turn turn)
    {
        FillSlots(turn);
        TakeNews(turn);
        Push(turn, Runs(turn).Select(static run => run.Describe(isLogin: true)));
    }

    private static JsonObject Page(Turn turn) => turn.Owned.Part(TagName.ChallengeSystem);

    private static List<ChallengeRun> Runs(Turn turn) => [.. Page(turn).List("runs").OfType<JsonObject>().Select(json => new ChallengeRun(turn, json))];

    private static void Announce(Turn turn, int id) => Page(turn).List(News).Add(id);

    /// <summary>In the order in which the runs were made, so that a challenge comes before its pause.</summary>
    private static List<int> TakeNews(Turn turn) => Page(turn).Remove(News, out var news) ? [.. news!.AsArray().GetValues<int>().Distinct().Order()] : [];

    private static void Push(Turn turn, IEnumerable<JsonObject> records)
    {
        var system = turn.Push.Part(TagName.ChallengeSystem);
        system["challenges"] = records.ToJsonArray();
        // Never as false: the game knows of the last claim before the server does.
        foreach (var flag in new[] { Started, Finished }.Where(flag => Page(turn).Int(flag) == 1))
            system[flag] = true;
    }

    /// <summary>
    /// A run can exist before its slot is open to the player; until then Count passes it over.
    /// </summary>
    private static bool IsOpen(Turn turn, ChallengeRun run) => run.Type == ChallengeType.Tutorial
        || (turn.Definitions.GetDefinition<ChallengeSlotDefinition>(ObjectType.ChallengeSlot, run.SlotId, logMissingDefinition: false) is { } slot
            && slot.MeetsLevelRequirement(turn.Level) && slot.MeetsPrerequirements(Page(turn).Int(Started) == 1, Page(turn).Int(Finished) == 1));

    private static void Count(Turn turn, PlayerTask task)
    {
        // A condition worth 5 points met twice and one worth 10 met once make 20.
        var points = Tuned.Conditions.Sum(condition => new Goal(condition.Type).CountIn(turn, task, Feature) * condition.Points);
        // Each open run gets the full points, not a share. Pauses are never joined, so Add refuses
        // them.
        foreach (var run in points > 0 ? Runs(turn) : [])
        {
            if (IsOpen(turn, run) && run.Add(points))
                Announce(turn, run.Id);
        }
    }

    /// <summary>
    /// The tutorial has no end time, so Settle does not pick it up and it has to be removed here.
    /// The finished flag then counts towards the prerequisites of the other slots.
    /// </summary>
    private static void EndTutorial(Turn turn)
    {
        if (Runs(turn).Find(static run => run is { Type: ChallengeType.Tutorial, IsAllTaken: true }) is not { } tutorial)
            return;
        Page(turn)[Finished] = true;
        Page(turn).List("runs").Remove(tutorial.Json);
    }

    private static void Conclude(Turn turn, ChallengeRun run)
    {
        run.Settle();
        // A group without points leaves the earlier result standing. The next neighbours are set
        // by it, but not below a quarter of the tuned figure: a result of 50 against 400 gives
        // 100.
        if (run is { Type: ChallengeType.Everyone, Points: > 0 })
            Page(turn)[LastGroupPoints] = run.Points;
        // The run is settled by now, so its record names all its rewards again, including those
        // told before.
        if (run.OwesAReward)
            Announce(turn, run.Id);
    }

    private static void FillSlots(Turn turn)
    {
        if (!FeatureFlags.IsOn(turn, Feature))
            return;
        // A pause made beforehand counts as running, so its slot is taken until the pause is over
        // too.
        var running = Runs(turn).FindAll(static run => !run.IsOver);
        foreach (var slot in turn.Definitions.GetAll<ChallengeSlotDefinition>(ObjectType.ChallengeSlot).Where(slot => !running.Exists(run => run.SlotId == slot.DefId)))
        {
            // The flag becomes true just when a run was really made; otherwise the next filling
            // tries again. Once set, it keeps the emptied slot from starting a second tutorial.
            if (slot.Type == ChallengeType.Tutorial && Page(turn).Int(Started) == 0)
                Page(turn)[Started] = Begin(turn, slot, slot.Type, turn.Now, hours: 0, Tuned.Tutorial) is not null;
            else if (slot.Type == ChallengeType.Personal)
                BeginWithPause(turn, slot, Tuned.PersonalHours, Tuned.Personal);
            else if (slot.Type == ChallengeType.Everyone)
                BeginWithPause(turn, slot, Tuned.GroupHours, [])?.SetRivals(Standings.TypicalAfter(Page(turn).Int(LastGroupPoints), Tuned.GroupPoints));
        }
    }

    /// <summary>The game gets the pause beforehand, and moves on to it without asking.</summary>
    private static ChallengeRun? BeginWithPause(Turn turn, ChallengeSlotDefinition slot, int hours, Milestone[] milestones)
    {
        // With 24 hours and a pause of 2, the challenge ends 24 hours from now and the pause 26
        // hours from now. If no challenge can be made, there is no pause either.
        var run = Begin(turn, slot, slot.Type, turn.Now, hours, milestones);
        if (run is not null)
            Begin(turn, slot, ChallengeType.Cooldown, turn.Now + hours * ServerClock.SecondsPerHour, Tuned.PauseHours, []);
        return run;
    }

    /// <summary>Null when there is no challenge of that kind.</summary>
    /// <param name="hours">0 for no end.</param>
    private static ChallengeRun? Begin(Turn turn, ChallengeSlotDefinition slot, ChallengeType type, int start, int hours, Milestone[] milestones)
    {
        // The pattern matches a draw of exactly one, so an empty choice ends here.
        if (turn.Draw(turn.Definitions.GetAll<ChallengeDefinition>(ObjectType.Challenge).Where(challenge => challenge.Type == type), 1) is not [var drawn])
            return null;
        var run = ChallengeRun.Begin(turn, drawn, slot.DefId, start, hours > 0 ? start + hours * ServerClock.SecondsPerHour : 0, milestones);
        // From here on the page holds the JSON, and later changes to the returned run, such as its
        // rivals, are stored with it.
        Page(turn).List("runs").Add(run.Json);
        Announce(turn, run.Id);
        return run;
    }
}
