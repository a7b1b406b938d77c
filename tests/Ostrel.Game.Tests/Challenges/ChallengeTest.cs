namespace Ostrel.Game.Tests;

/// <summary>For tests that hand the game records of challenges, as the server would.</summary>
public abstract class ChallengeTest : WorldTest
{
    /// <summary>The numbers of the definitions, and of the first three also of their slots.</summary>
    protected const int Tutorial = 1, Personal = 2, Group = 3, Pause = 4;

    protected static ChallengesModel Model => GameContext.Challenges;

    protected void StartAtLevel(int level) => Start($$$"""{"level":{{{level}}},"features":{"challenges":1,"leaderboard":1}}""");

    protected static void PushRuns(params string[] records) => Push($$$"""{"challenge_system":{"challenges":[{{{string.Join(',', records)}}}]}}""");

    protected static string Reward(int run, int milestone, bool taken = false, string from = "personal") =>
        $$"""
        {"reward_type":"material","reward_id":1,"reward_amount":{{100 * milestone}},"for_challenge_id":{{run}},"for_milestone_id":{{milestone}},
         "from_challenge_type":"{{from}}","taken":{{(taken ? 1 : 0)}}}
        """;

    /// <summary>A record with milestones at 100, 200 and 300 points.</summary>
    /// <param name="start">Like the other times, seconds from now.</param>
    protected string Run(
        int id, int kind, int start = -10, int end = 1000, bool joined = true, int points = 0, string rewards = "", int bracket = 1, int? slot = null,
        int sleep = 900, bool settled = false)
    {
        var milestones = Enumerable.Range(1, 3).Select(static step =>
            $$"""{"id":{{step}},"required_total_progress":{{100 * step}},"reward_type":"material","reward_id":1,"reward_amount":{{100 * step}}}""");
        return $$$"""
            {"incremented_id":{{{id}}},"challenge_def_id":{{{kind}}},"slot_id":{{{slot ?? kind}}},"bracket_id":{{{bracket}}},"joined":{{{(joined ? 1 : 0)}}},
             "start_time":{{{Now + start}}},"end_time":{{{Now + end}}},"sleep_time":{{{Now + sleep}}},
             "player":{"progress":{{{points}}},"everyone_type_rewarded":{{{(settled ? 1 : 0)}}},"rewards":[{{{rewards}}}],"milestones":[{{{string.Join(',', milestones)}}}]}}
            """;
    }
}
